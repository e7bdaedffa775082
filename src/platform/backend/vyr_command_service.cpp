/*
 * Sends requests, keeps the HTTP ones in a list until they are answered, and completes them on a
 * timer. Answer texts are only stored when they arrive; the tick parses each one, finds its
 * request by key and calls back. The same tick then looks for a request that has waited too long.
 * Answered or overdue, a request ends in complete, which takes it off the list before its callback
 * runs.
 */
#include "platform/backend/vyr_command_service.h"

#include <algorithm>

#include "engine/services/parse.h"
#include "framework/log/vyr_debug.h"
#include "framework/start/game_entry.h"
#include "framework/util/dates.h"
#include "platform/backend/vyr_command_delegate.h"
#include "platform/backend/vyr_net_service.h"

using engine::Json;
using platform::textOf;

namespace VyrFramework::Runtime {
namespace {

constexpr float tickSeconds = 1.f / 60;
constexpr std::int64_t duplicateMilliseconds = 5001;

// Has to build the same key as GetKey, or the answer finds no request. The request's Index travels
// as "mTimestamp": command "findMail" with "7" gives "findMail_7" on both sides.
std::string keyOfAnswer(const Json& message) {
    const std::string command = textOf(message.find("mCommand"));
    const std::string sequence = textOf(message.find("mTimestamp"));
    return sequence.empty() ? command : command + "_" + sequence;
}

// An error that cannot be read is an error all the same.
int errorCodeOf(const Json& data) {
    // An answer without "mError" counts as a success, with code 0.
    const Json* const error = data.find("mError");
    return error ? engine::parseInt(textOf(error)).value_or(VyrNetData::noAnswer) : 0;
}

std::int64_t ageOf(const VyrNetData& nd) { return VyrTimeUtils::CurrentTimeMillis() - nd.Time; }

}  // namespace

VyrCommandService& VyrCommandService::Instance() { return engine::the<VyrCommandService>(); }

VyrCommandService::VyrCommandService() {
    engine::the<engine::Schedule>().call(this, {tickSeconds, tickSeconds}, [this] { ExecuteCommand(); });
}

void VyrCommandService::AddExecuteCommand(const NetRequest& nd) {
    // The order of the tests matters: CheckCommand records the request as it answers, so a queued
    // one must be turned away before it.
    if (nd->Queue || !CheckCommand(nd) || nd->RequestStatus != ERequestStatus::RS_MYDATA) return;
    if (nd->RequestConnectType == ERequestConnectType::RCT_Http) VyrNetService::Instance().HttpUrl(*nd);
    else if (nd->RequestConnectType == ERequestConnectType::RCT_WSocket && VyrSocketInterface::Delegate())
        VyrSocketInterface::Delegate()->SendMsg(nd);
}

std::string VyrCommandService::GetKey(const VyrNetData& nd) {
    // The command "time" is keyed without its index, so two such requests share one key.
    return nd.Index == 0 || nd.Command == "time" ? nd.Command : engine::format("{0}_{1}", nd.Command, nd.Index);
}

bool VyrCommandService::CheckCommand(const NetRequest& nd) {
    // Socket requests are not recorded, so no answer is matched to them here and they do not time
    // out.
    if (nd->RequestConnectType == ERequestConnectType::RCT_WSocket) return true;
    if (const NetRequest pending = pendingUnder(GetKey(*nd))) {
        if (ageOf(*nd) < duplicateMilliseconds) {
            if (!nd->Asyn) pending->Asyn = false;
            return false;
        }
        RemoveCommand(pending);
    }
    mCommandList.push_back(nd);
    return true;
}

NetRequest VyrCommandService::GetNetDateFromList(const std::string& rootData) {
    const std::optional<Json> root = platform::parseJson(rootData);
    const Json* const message = root ? root->find("responseMsg") : nullptr;
    const Json* const data = message ? message->find("mData") : nullptr;
    const NetRequest nd = data ? pendingUnder(keyOfAnswer(*message)) : nullptr;
    // Text that is not JSON, a missing "responseMsg" or "mData", or a key that no pending request
    // has: each ends here, and the answer is dropped.
    if (!nd) return nullptr;

    nd->ErrorCode = errorCodeOf(*data);
    // With an error code the data is not read into a record; the code alone tells complete that
    // the request failed.
    if (nd->ErrorCode != 0) return nd;
    if (const auto& delegate = VyrCommandDelegate::Delegate()) delegate->ExecuteCommand(*nd, data->dump());
    else VyrDebug::Log("VyrCommandDelegate.Delegate is null");
    return nd;
}

void VyrCommandService::ExecuteCommand() {
    // Takes the whole list out first. An answer added by a callback lands in the emptied member
    // and waits for the next tick, instead of changing the list under this loop.
    for (const std::string& answer : std::exchange(mCommands, {}))
        if (NetRequest nd = answer.empty() ? nullptr : GetNetDateFromList(answer)) complete(std::move(nd));
    CommandCheckAll();
}

void VyrCommandService::CommandCheckAll() {
    // Takes one request per tick, because completing it erases from the list and its callback may
    // add to it, which would break a running loop. The timeout is given in seconds and the age in
    // milliseconds: 10 becomes 10000.
    const auto overdue = std::ranges::find_if(mCommandList, [](const NetRequest& nd) {
        const double timeout = VyrGameEntryBase::WebRequest().Timeout * 1000.0;
        return nd->RequestStatus != ERequestStatus::RS_NONE && double(ageOf(*nd)) > timeout;
    });
    if (overdue == mCommandList.end()) return;
    (*overdue)->ErrorCode = VyrNetData::noAnswer;
    complete(*overdue);
}

NetRequest VyrCommandService::pendingUnder(const std::string& key) const {
    const auto found = std::ranges::find(mCommandList, key, [](const NetRequest& nd) { return GetKey(*nd); });
    return found == mCommandList.end() ? nullptr : *found;
}

// Takes the pointer by value, so the request stays alive through its callback after the list has
// let go of it.
void VyrCommandService::complete(NetRequest nd) {
    RemoveCommand(nd);  // first, so that its callback can ask again under the same key
    const bool hasFailed = nd->ErrorCode != 0;
    const CallBackStatus status = hasFailed ? CallBackStatus::CALL_FALIED : CallBackStatus::CALL_SUCCESS;
    if (nd->CallBackFc) engine::guarded(this, "CallBackFc", [&] { nd->CallBackFc(status, *nd); });
    if (hasFailed && VyrCommandDelegate::Delegate()) VyrCommandDelegate::Delegate()->ErrorCommand(*nd);
}

}  // namespace VyrFramework::Runtime
