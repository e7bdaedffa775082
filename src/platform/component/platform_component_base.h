// The game's one gateway to the phone's side: `PlatformComponentBase::Instance().GotoReview(5)`.
// Each of its bases holds one subject.
#pragma once

#include <set>

#include "platform/analytics/vyr_analytics.h"
#include "platform/component/banner_stack.h"
#include "platform/component/custom_actions.h"
#include "platform/component/network_watch.h"
#include "platform/component/remote_settings.h"
#include "platform/component/user_attribution.h"
#include "platform/records/user_records.h"

namespace VyrFramework::Runtime {

class PlatformComponentBase : public BannerStack,
                              public CustomActions,
                              public RemoteSettings,
                              public UserAttribution,
                              public NetworkWatch {
public:
    /// Gets no record if nobody has signed in.
    using LoginCallBack = std::function<void(const VyrNetLoginData*)>;

    /// The device's component, which in this game is a Tolvaner::PlatformComponent.
    static PlatformComponentBase& Instance();

    /// Whether the last login answer carried data.
    bool IsGPLogin = false;

    /// Where the Java side calls a method by name. An unknown name is logged and ignored.
    virtual void Receive(std::string_view method, Text text);

    bool IsDebug();
    bool IsIpad() const;
    /// Once for each type.
    void InitSdk(int type);

    /// The record may be none; one that is given gets the member "TrackType".
    void Track(Text eventName, VyrAnalyticsData* param, TrackType trackType);
    void TrackTimer(Text eventName, const VyrAnalyticsData* param);
    void SendEvent(Text eventName, Text Jsonparam) { Platform().OnEventCount(eventName, Jsonparam); }
    void SendEvent(Text eventName, std::optional<ParamDic> param, bool isShuShu);

    /// While an answer is due, the first callback stays.
    void Login(LoginCallBack callBack, int type);
    /// Only an iPhone has this sign-in; elsewhere the callback is never called.
    void LocalUserAuthenticate(std::function<void()> callback);

    void RecordCustomException(Text name, Text reason, Text stackTraceString);
    /// The game has no mail settings, and sends nothing.
    void SendEmail(Text /*title*/, Text /*content*/, Text /*customTags*/, Text /*playerEmail*/) {}

    // From the Java side.
    void LoginData(Text data);
    void OnGetSnapshot(Text json);
    void OnGetMultipleSnapshots(Text json);
    /// "1" pauses the game; any other text lets it go on.
    void SimulateBackgroundAction(Text dataStr);

private:
    LoginCallBack mLoginCallBack;
    std::set<int> mInitialisedSdks;
    std::optional<bool> mIsDebug;
};

}  // namespace VyrFramework::Runtime
