/*
 * Sends backend commands and custom GETs as web requests, and files a record of each under the
 * serial id that the web request component gives back. The two event handlers look the id up in
 * both maps and take the record out as they do so, which keeps one request from being answered
 * twice. A command's reply is unpacked and queued as text with the command service, while
 * third-party replies and failures get an answer made up here in the same responseMsg form.
 */
#include "platform/backend/vyr_net_service.h"

#include "framework/log/vyr_debug.h"
#include "platform/backend/vyr_command_service.h"
#include "platform/backend/vyr_string_utils.h"
#include "platform/config/configuration.h"

using engine::Json;

namespace VyrFramework::Runtime {
namespace {

constexpr const char* compressionTag = "gzip";

template <class... Values>
void logNet(std::string_view format, const Values&... values) {
    if (platform::configuration().IsShowNetLog) VyrDebug::LogD(format, values...);
}

// Returns the serial id under which the caller files the request. The command "login" on a server
// "S/" goes to "S/login.action".
int postCommand(const std::string& server, VyrNetData& nd) {
    const std::string address = engine::format("{0}{1}.action", server, nd.Command);
    const std::string raw = nd.Serialize();
    // The backend reads the Base64 text as it stands, not as an escaped form value.
    const std::string body = "requestMsg=" + VyrStringUtils::CompressString(raw);
    logNet("Raw data = {0}", raw);
    logNet("{0}?{1}={2}", address, "requestMsg", raw);
    logNet("data base64 = {0}", body);
    logNet("postData={0}", body);
    return VyrGameEntryBase::WebRequest().AddWebRequest(address, body, {}, {{"lib-encoding", compressionTag}});
}

}  // namespace

VyrNetService& VyrNetService::Instance() { return engine::the<VyrNetService>(); }

VyrNetService::VyrNetService() {
    VyrGameEntryBase::WebRequest().Success.add(this, &VyrNetService::OnWebRequestSuccess);
    VyrGameEntryBase::WebRequest().Failure.add(this, &VyrNetService::OnWebRequestFailure);
}

void VyrNetService::HttpUrl(VyrNetData& nd) {
    const std::string& server = nd.UrlStr.empty() ? mServerUrl : nd.UrlStr;
    const int serialId =
        nd.ThirdPartyUrl ? VyrGameEntryBase::WebRequest().AddWebRequest(server) : postCommand(server, nd);
    // The serial id exists only once the request has been added, so a reply can be matched only
    // from here on.
    mNetRequestDict[serialId] = {nd.Command, nd.Index, nd.ThirdPartyUrl};
}

void VyrNetService::CustomRequest(VyrCustomWebRequest request) {
    const int serialId = VyrGameEntryBase::WebRequest().AddWebRequest(request.URL);
    mVyrCustomWebRequestDict[serialId] = std::move(request);
}

void VyrNetService::OnWebRequestSuccess(const WebRequestSuccessEventArgs& reply) {
    // An unknown id gives an empty handle. The record is already out of the map when the handler
    // runs, so the handler may start another custom request.
    if (const auto custom = mVyrCustomWebRequestDict.extract(reply.SerialId); custom && custom.mapped().OnSucceed)
        custom.mapped().OnSucceed(reply);
    const auto entry = mNetRequestDict.extract(reply.SerialId);
    if (!entry || reply.Bytes.empty()) return;
    // The body of a third-party reply is not passed on; the answer only tells that the request
    // went through.
    if (entry.mapped().isThirdParty) return answer(entry.mapped(), Json().set("mValue", ""));

    const std::optional<std::string> text = VyrStringUtils::DecompressString(reply.Bytes);
    if (!text) return fail(entry.mapped(), ": the answer cannot be unpacked, or is too large");
    logNet("responseJson：{0}", *text);
    // A bare {"a":1} becomes {"responseMsg":{"a":1}}.
    const bool isWrapped = text->find("responseMsg") != std::string::npos;
    VyrCommandService::Instance().AddExecuteCommand(isWrapped ? *text : R"({"responseMsg":)" + *text + "}");
}

void VyrNetService::OnWebRequestFailure(const WebRequestFailureEventArgs& failure) {
    if (const auto custom = mVyrCustomWebRequestDict.extract(failure.SerialId); custom && custom.mapped().OnFail)
        custom.mapped().OnFail(failure);
    if (const auto entry = mNetRequestDict.extract(failure.SerialId)) fail(entry.mapped(), failure.ErrorMessage);
}

// The sequence number goes into mTimestamp as text, so index 7 is sent as "7".
void VyrNetService::answer(const Sent& sent, Json data) {
    Json message;
    message.set("mCommand", sent.command).set("mTimestamp", std::to_string(sent.index)).set("mData", std::move(data));
    VyrCommandService::Instance().AddExecuteCommand(Json().set("responseMsg", std::move(message)).dump());
}

// The reason goes to the log alone; the command service sees just the error code.
void VyrNetService::fail(const Sent& sent, const std::string& why) {
    answer(sent, Json().set("mError", VyrNetData::noAnswer));
    VyrDebug::Log("Request failed" + why);
}

}  // namespace VyrFramework::Runtime
