/*
 * Handles two separate sets of remote values. Entries pushed by the Java side land in mConfigData,
 * where the GetConfig methods look them up. A version request brings a Base64 text holding a JSON
 * object instead: its "allowed" list is searched for this device, its "config" members go into the
 * framework's configuration, the switches found are passed on to the Java side, and only then does
 * the callback get its value.
 */
#include "platform/component/remote_settings.h"

#include "engine/services/parse.h"
#include "framework/log/vyr_debug.h"
#include "framework/util/vyr_string.h"
#include "platform/backend/vyr_net_service.h"
#include "platform/config/configuration.h"
#include "platform/records/vyr_value.h"

using engine::Json;

namespace VyrFramework::Runtime {
namespace {

// With 3, a first request that keeps failing is sent four times: once, then again at RetryTime 0,
// 1 and 2. The fourth failure finds RetryTime at 3 and reaches the callback.
constexpr int MaxRetryTime = 3;

// None stands for a missing key as well as for a value of another kind, so the text "true" or the
// number 1 does not count as a switch.
std::optional<bool> flagOf(const Json& entry, std::string_view key) {
    const Json* const value = entry.find(key);
    return value && value->isBool() ? std::optional(value->boolean()) : std::nullopt;
}

// None for a kind of value that the configuration cannot hold.
std::optional<VyrGroup> groupOf(Text key, const Json& value) {
    using Type = VyrGroup::DataType;
    if (value.isBool()) return VyrGroup{.m_Name = key, .mType = Type::Bool, .mBoolValue = value.boolean()};
    // The range check keeps the cast from changing the value: 3000000000 does not fit an int,
    // fails the remaining test too and ends as none.
    if (value.isWhole() && std::in_range<int>(value.whole()))
        return VyrGroup{.m_Name = key, .mType = Type::Int, .mIntValue = int(value.whole())};
    if (value.isText() || value.isObject())
        return VyrGroup{.m_Name = key, .mType = Type::String, .mStrValue = platform::textOf(&value)};
    return std::nullopt;
}

}  // namespace

void RemoteSettings::FireBaseRemoteConfigData(Text dataStr) {
    VyrDebug::LogI("{0}-{1}", "RemoteConfig", dataStr);
    const auto entries = VyrModelBase::Create<VyrArray<std::optional<VyrFBCData>>>(dataStr);
    if (!entries) return;
    // Entries that are null or have no key are skipped. A repeated key takes the later entry, and
    // keys absent from this push keep their earlier values.
    for (const std::optional<VyrFBCData>& entry : entries->mValue)
        if (entry && entry->mKey) mConfigData[*entry->mKey] = *entry;
}

VyrFBCData* RemoteSettings::GetVyrFBCData(Text key) {
    const auto found = mConfigData.find(key);
    // The pointer leads into the map, where adding other keys does not move it; a later push of
    // the same key overwrites the entry behind it.
    return found == mConfigData.end() ? nullptr : &found->second;
}

int RemoteSettings::GetConfigInt(Text key) {
    VyrFBCData* const entry = GetVyrFBCData(key);
    return entry ? entry->Int() : 0;
}

std::int64_t RemoteSettings::GetConfigLong(Text key) {
    VyrFBCData* const entry = GetVyrFBCData(key);
    return entry ? entry->Long() : 0;
}

// Parses the stored text here, whereas GetConfigLong leaves the conversion to the entry; a missing
// key gives the empty text.
std::int64_t RemoteSettings::GetConfigOldLong(Text key) { return engine::parseInt(GetConfigStr(key)).value_or(0); }

double RemoteSettings::GetConfigDouble(Text key) {
    VyrFBCData* const entry = GetVyrFBCData(key);
    return entry ? entry->Double() : 0;
}

bool RemoteSettings::GetConfigBool(Text key) {
    VyrFBCData* const entry = GetVyrFBCData(key);
    return entry && entry->Bool();
}

std::string RemoteSettings::GetConfigStr(Text key) {
    const VyrFBCData* const entry = GetVyrFBCData(key);
    return entry ? entry->mValue.value_or("") : "";
}

void RemoteSettings::RequestConfigVersionInfo(Text urlStr, VersionCallBack callBack) {
    VyrDebug::Log(urlStr);
    if (!callBack) callBack = [](CallBackStatus, const Json*) {};
    // Both handlers keep this, so the component must outlive the request.
    const auto onSucceed = [this, callBack](const WebRequestSuccessEventArgs& reply) {
        onVersionReply(reply.Bytes, callBack);
    };
    const auto onFail = [this, urlStr, callBack](const WebRequestFailureEventArgs&) {
        if (RetryTime == MaxRetryTime) return callBack(CallBackStatus::CALL_FALIED, nullptr);
        ++RetryTime;
        RequestConfigVersionInfo(urlStr, callBack);
    };
    VyrNetService::Instance().CustomRequest({urlStr, onSucceed, onFail});
}

void RemoteSettings::onVersionReply(Text body, const VersionCallBack& callBack) {
    const std::optional<Json> reply = platform::parseJson(VyrString::Base64Decode(body));
    if (!reply || !reply->isObject()) return callBack(CallBackStatus::CALL_FALIED, nullptr);

    VyrConfigComponent& config = platform::configuration();
    const Json* const allowed = reply->find("allowed");
    // This search also collects the device's switches in tempPushData, so it has to come before
    // PushData.
    const Json* const own = allowed ? ContainsGaid(*allowed, config.DeviceUniqueIdentifier()) : nullptr;
    if (own) config.Isallowed = true;
    if (const Json* const values = reply->find("config")) ParseConfig(*values);
    PushData();
    const bool isDebug = own && flagOf(*own, "debug_res").value_or(false);
    // The value points into the local reply, so a callback that needs it later must copy it.
    // Success with no value means that the chosen member is missing.
    callBack(CallBackStatus::CALL_SUCCESS, reply->find(isDebug ? "debug" : "release"));
}

const Json* RemoteSettings::ContainsGaid(const Json& list, Text targetGaid) {
    if (!list.isList()) return nullptr;
    const Json* found = nullptr;
    for (const Json& entry : list.items()) {
        const Json* const gaid = entry.find("gaid");
        if (!gaid || platform::textOf(gaid) != targetGaid) continue;
        ParsePushConfig(entry);
        found = &entry;
    }
    return found;
}

void RemoteSettings::ParsePushConfig(const Json& entry) {
    ParsePushData(entry, "gm_filter_track");
    ParsePushData(entry, "gm_debug");
}

void RemoteSettings::ParsePushData(const Json& entry, Text key) {
    if (const std::optional<bool> flag = flagOf(entry, key)) {
        // The configuration gets the switch at once; the copy in tempPushData waits for the next
        // PushData.
        platform::configuration().AddCustomData(key, *flag);
        tempPushData.set(key, *flag);
    }
}

// The exchange leaves a fresh empty object behind, so a switch goes out once and the next reply
// has an object to write into.
void RemoteSettings::PushData() { PushRemoteConfigData(std::exchange(tempPushData, Json::object()).dump()); }

void RemoteSettings::ParseConfig(const Json& config) {
    if (!config.isObject()) return VyrDebug::LogError("The 'config' value is not an object.");
    for (const auto& [key, value] : config.members()) {
        if (const std::optional<VyrGroup> group = groupOf(key, value))
            platform::configuration().AddRemoteConfigDic(key, *group);
        else VyrDebug::LogWarning("Config key '" + key + "' has a non-boolean value and will be ignored.");
    }
}

}  // namespace VyrFramework::Runtime
