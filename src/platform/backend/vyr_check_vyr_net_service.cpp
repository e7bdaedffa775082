/*
 * Tests the connection by requesting the configured addresses one after another through the
 * command service. A failure either repeats the request or moves on to the next address, until one
 * answers or none is left. Each verdict goes through finish, which resets the state and then calls
 * back.
 */
#include "platform/backend/vyr_check_vyr_net_service.h"

#include "framework/log/vyr_debug.h"
#include "platform/backend/vyr_command_service.h"
#include "platform/config/configuration.h"
#include "platform/reachability.h"

namespace VyrFramework::Runtime {

constexpr int triesPerAddress = 3;

VyrCheckVyrNetService& VyrCheckVyrNetService::Instance() { return engine::the<VyrCheckVyrNetService>(); }

VyrCheckVyrNetService::VyrCheckVyrNetService() {
    // The order here is the order of trying; an empty text is left out of the list.
    for (const char* key : {"CheckNetUrl", "CheckNetUrl2"})
        if (std::string url = platform::configuration().CustomStr(key); !url.empty()) CheckUrls.push_back(url);
}

void VyrCheckVyrNetService::StartDoCheckNet(std::function<void(bool)> callBack) {
    if (mDoChecking) return;
    VyrDebug::Log("The system starts checking the network status");
    mDoChecking = true;
    mCallBack = std::move(callBack);
    mCheckCount = 0;
    // DoAddCommand needs at least one address. Without any, the callback runs before this method
    // returns.
    if (CheckUrls.empty()) return finish(engine::the<platform::Reachability>().isOnline());
    DoAddCommand();
}

void VyrCheckVyrNetService::StopCheckNet() {
    mCallBack = nullptr;
    mDoChecking = false;
    mCheckCount = 0;
}

void VyrCheckVyrNetService::DoAddCommand() {
    const auto onResult = [this](CallBackStatus status, const VyrNetData&) {
        if (status != CallBackStatus::CALL_SUCCESS) return onFailure();
        VyrDebug::Log("Checking the network connection succeeded!");
        finish(true);
    };
    const auto request = std::make_shared<VyrNetData>("CheckConnectService", engine::Json(), onResult);
    request->UrlStr = CheckUrls.at(mUrlIndex);
    // Makes Serialize give the bare payload, here "{}", instead of the backend's envelope with its
    // player and device ids.
    request->ThirdPartyUrl = true;
    VyrCommandService::Instance().AddExecuteCommand(request);
}

void VyrCheckVyrNetService::onFailure() {
    VyrDebug::Log("Failed to check the network connection!");
    if (++mCheckCount >= triesPerAddress) {
        VyrDebug::Log("After three consecutive failures, switch the URL check");
        mCheckCount = 0;
        // With two addresses, the third failure moves the index from 0 to 1 and the sixth from 1
        // to 2, which ends the check as unreachable.
        if (++mUrlIndex >= CheckUrls.size()) return finish(false);
    }
    DoAddCommand();
}

void VyrCheckVyrNetService::finish(bool isReachable) {
    // Copied because StopCheckNet clears the member. Calling it last lets the callback start a new
    // check at once.
    const std::function<void(bool)> callBack = mCallBack;
    StopCheckNet();
    mUrlIndex = 0;
    if (callBack) callBack(isReachable);
}

}  // namespace VyrFramework::Runtime
