/*
 * Builds requests and writes the text they are sent as. The constructor numbers each request from
 * a shared counter and stamps its time; Serialize then gives the bare payload for a third-party
 * address or wraps it in the backend's envelope. The player and area ids are shared by all
 * requests and read only while the envelope is written.
 */
#include "platform/backend/vyr_net_data.h"

#include "engine/services/format.h"
#include "framework/global.h"
#include "framework/util/dates.h"
#include "platform/component/platform_component_base.h"
#include "platform/config/configuration.h"

namespace VyrFramework::Runtime {
namespace {

// The counter starts at 1, as GetKey takes an index of 0 to mean no index.
struct Sender {
    std::string playerId;
    int areaId = 0;
    int currentIndex = 1;
};

// With its quotation marks, and escaped: no text can end its own member.
std::string jsonString(const engine::FormatValue& value) { return engine::Json(engine::toText(value)).dump(); }

}  // namespace

std::string& VyrNetData::PlayerId() { return engine::the<Sender>().playerId; }

int& VyrNetData::AreaId() { return engine::the<Sender>().areaId; }

VyrNetData::VyrNetData(std::string command, engine::Json data, CallBack callBackFc, bool queue, bool asyn,
                       bool isToJson)
    : Command(std::move(command)),
      RequestData(std::move(data)),
      CallBackFc(std::move(callBackFc)),
      Queue(queue),
      Asyn(asyn),
      IsToJson(isToJson),
      Index(engine::the<Sender>().currentIndex++),
      Time(VyrTimeUtils::CurrentTimeMillis()),
      ChannelId(PlatformComponentBase::Instance().GetChannel()) {}

std::string VyrNetData::Serialize() {
    // A text set beforehand is sent as it is, and the time is then left alone.
    if (!SerializedStr.empty()) return SerializedStr;
    if (Queue) return {};
    // Stamped again, so that the age of the request counts from here and not from its
    // construction.
    Time = VyrTimeUtils::CurrentTimeMillis();
    return ThirdPartyUrl ? payload() : envelope();
}

std::string VyrNetData::payload() const {
    // Keeps the envelope valid JSON when there is no data.
    if (RequestData.isNull()) return "{}";
    // Without IsToJson the text goes out unquoted, so inside an envelope it must itself be valid
    // JSON.
    return IsToJson ? RequestData.dump() : platform::textOf(&RequestData);
}

std::string VyrNetData::envelope() const {
    const VyrConfigComponent& config = platform::configuration();
    // Doubled braces stand for single ones. The payload and the game id go in without quotation
    // marks, the other values as JSON strings: index 7 is written as "7". The request's own game
    // id wins unless it is 0.
    return engine::format(R"({{"mCommand":{0},"mTimestamp":{1},"mChannelId":{2},"mData":{3},"mDeviceId":{4},)"
                          R"("mPlayerId":{5},"mAreaId":{6},"mVersion":{7},"mGameId":{8}}})",
                          jsonString(Command), jsonString(Index), jsonString(ChannelId), payload(),
                          jsonString(config.DeviceUniqueIdentifier()), jsonString(PlayerId()), jsonString(AreaId()),
                          jsonString(Global::VER_NAME), GameId != 0 ? GameId : config.GameId);
}

}  // namespace VyrFramework::Runtime
