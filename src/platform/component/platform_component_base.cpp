/*
 * Joins the ad, action and account parts into one component and dispatches incoming platform
 * callbacks to them. Receive picks the handler by method name, and the remaining methods forward
 * to the platform, shaping parameters or remembering state on the way, such as the debug answer,
 * the SDKs already started and the waiting login callback.
 */
#include "platform/component/platform_component_base.h"

#include "framework/log/vyr_debug.h"
#include "framework/start/game_entry.h"
#include "platform/account/vyr_gp_save_game_service.h"
#include "platform/bridge/handset.h"

namespace VyrFramework::Runtime {

PlatformComponentBase& PlatformComponentBase::Instance() { return engine::the<PlatformComponentBase>(); }

// The names must match the sender's text exactly. Handlers that are virtual run in their
// overridden form, and a name without a handler only leaves a warning.
void PlatformComponentBase::Receive(std::string_view method, Text text) {
    if (method == "AdStatusListen") return AdStatusListen(text);
    if (method == "OnVideoAdReward") return OnVideoAdReward(text);
    if (method == "LoginData") return LoginData(text);
    if (method == "DoCustomCallBack") return DoCustomCallBack(text);
    if (method == "PlatformCallBack") return PlatformCallBack(text);
    if (method == "FireBaseRemoteConfigData") return FireBaseRemoteConfigData(text);
    if (method == "OnGetSnapshot") return OnGetSnapshot(text);
    if (method == "OnGetMultipleSnapshots") return OnGetMultipleSnapshots(text);
    if (method == "SimulateBackgroundAction") return SimulateBackgroundAction(text);
    if (method == "OnDeepLinkData") return OnDeepLinkData(text);
    if (method == "OnAttributionData") return OnAttributionData(text);
    Common::CorvelLogger::LogWarning(engine::format("The platform component has no callback {0}", method));
}

bool PlatformComponentBase::IsDebug() {
    if (!mIsDebug) {
        mIsDebug = false;  // whatever is logged while asking must not ask again
        mIsDebug = Platform().IsDebug();
    }
    // Runs on each call and not just the first, so asking again reopens a debug window that was
    // closed.
    if (*mIsDebug) VyrGameEntryBase::Debugger().ActiveWindow = true;
    return *mIsDebug;
}

bool PlatformComponentBase::IsIpad() const {
    return platform::normalised(engine::the<platform::Handset>().model()).starts_with("ipa");
}

void PlatformComponentBase::InitSdk(int type) {
    // The type is recorded before the platform is called, so a repeated request, even one made
    // during that call, does nothing.
    if (mInitialisedSdks.insert(type).second) Platform().InitSdk(type);
}

void PlatformComponentBase::Track(Text eventName, VyrAnalyticsData* param, TrackType trackType) {
    // Writes into the caller's object, which keeps the extra value afterwards. Without a param the
    // track type is not sent.
    if (param) param->SetValue("TrackType", int(trackType));
    Platform().OnTrack(eventName, param ? param->ToString() : "");
}

void PlatformComponentBase::TrackTimer(Text eventName, const VyrAnalyticsData* param) {
    Platform().OnTrackTimer(eventName, param && param->Count() > 0 ? param->ToString() : "");
}

void PlatformComponentBase::SendEvent(Text eventName, std::optional<ParamDic> param, bool isShuShu) {
    // Changes only this method's own copy. An empty dictionary with the flag set is sent as a
    // single ShuShu entry, while no dictionary at all sends an empty text either way.
    if (param && isShuShu) param->emplace_back("ShuShu", "true");
    SendEvent(eventName, param && !param->empty() ? ToJson(*param) : "");
}

void PlatformComponentBase::Login(LoginCallBack callBack, int type) {
    // While a login is pending the first callback is kept and a later one is dropped, though the
    // platform is asked each time.
    if (!mLoginCallBack) mLoginCallBack = std::move(callBack);
    Platform().Login(type);
}

// Empty data means no login, and the callback gets null. Data that cannot be parsed returns early
// and leaves both IsGPLogin and the waiting callback as they were.
void PlatformComponentBase::LoginData(Text data) {
    std::optional<VyrNetLoginData> login;
    if (!data.empty()) {
        login = VyrModelBase::Create<VyrNetLoginData>(data);
        if (!login) return;
        login->mState = CallBackStatus::CALL_SUCCESS;
    }
    IsGPLogin = login.has_value();
    // Taken out before it runs, so that it can ask again.
    if (const LoginCallBack callBack = std::exchange(mLoginCallBack, nullptr)) callBack(login ? &*login : nullptr);
}

void PlatformComponentBase::LocalUserAuthenticate(std::function<void()> callback) {
    auto& handset = engine::the<platform::Handset>();
    // On other devices the callback is never called, and on this one it hears only of success, so
    // callers must not wait for it.
    if (!handset.isIPhonePlayer()) return;
    try {
        // Who has signed in stays out of the log.
        handset.authenticateLocalUser([callback](bool success) {
            VyrDebug::Log(success ? "game center Authentication successful" : "game center Authentication failed");
            if (success && callback) callback();
        });
    } catch (const std::exception&) {
        VyrDebug::Log("game center Authentication error");
    }
}

void PlatformComponentBase::RecordCustomException(Text name, Text reason, Text stackTraceString) {
    VyrDebug::LogEST(stackTraceString, "{0}-{1}", name, reason);
    // The stack trace goes to the platform twice: as a plain log line here, and with the name and
    // reason in the exception record below.
    LogNormal(stackTraceString);
    Platform().RecordCustomException(name, reason, stackTraceString);
}

void PlatformComponentBase::OnGetSnapshot(Text json) { VyrGPSaveGameService::Instance().OnGetSnapshot(json); }

void PlatformComponentBase::OnGetMultipleSnapshots(Text json) {
    VyrGPSaveGameService::Instance().OnGetMultipleSnapshots(json);
}

void PlatformComponentBase::SimulateBackgroundAction(Text dataStr) {
    // Only the exact text "1" pauses; anything else, including an empty text, resumes.
    if (dataStr == "1") VyrGameEntryBase::Base().PauseGame();
    else VyrGameEntryBase::Base().ResumeGame();
}

}  // namespace VyrFramework::Runtime
