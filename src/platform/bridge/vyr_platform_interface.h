// The platform object behind the platform component. Its own bodies are a platform without a Java side.
#pragma once

#include <optional>
#include <string>

#include "platform/bridge/simulated_ads.h"

namespace VyrFramework::Runtime {

using Text = const std::string&;

class VyrPlatformInterface {
public:
    virtual ~VyrPlatformInterface() = default;

    virtual bool IsDebug();
    virtual void InitSdk(int /*type*/) { ads_.setUp(); }
    virtual void HideLogo() {}
    virtual void Vibrate(int /*time*/) {}
    virtual void CheckVersion() {}
    virtual bool IsIphoneX() { return false; }
    virtual std::string GetChannel();
    virtual void Login(int type);
    virtual bool IsVisitor() { return false; }

    virtual bool CheckAd(AdsType type, Text /*placeId*/) { return ads_.CheckAdByEdit(type); }
    virtual void ShowAd(AdsType type, Text placeId, int /*px*/, int /*py*/) { ads_.show(type, placeId); }
    virtual void CloseAd(AdsType type) { ads_.CloseAdAdByEdit(type); }
    virtual bool CheckConfigAd(const AdParam& param) { return ads_.CheckAdByEdit(param.mType); }
    virtual void LoadConfigAd(const AdParam& param) { ads_.CloseAdAdByEdit(param.mType); }
    virtual void ShowConfigAd(const AdParam& param) { ads_.show(param.mType, param.mCpPlaceId); }
    virtual void CloseConfigAd(const AdParam& param) { ads_.CloseAdAdByEdit(param.mType); }

    virtual void ToShare(Text /*title*/, Text /*content*/, Text /*url*/) {}
    virtual void OnEventCount(Text /*eventName*/, Text /*paramJson*/) {}
    virtual void OnTrack(Text /*eventName*/, Text /*paramJson*/) {}
    virtual void OnTrackTimer(Text /*eventName*/, Text /*paramJson*/) {}
    virtual void OnEventUserProperty(Text /*eventName*/, Text /*param*/) {}
    virtual void OnUserProperty(Text /*eventName*/, Text /*param*/) {}
    virtual void Rate(int /*star*/) {}
    virtual void CopyToClipboard(Text /*input*/) {}
    virtual void OpenPrivateService(Text /*typeStr*/) {}
    virtual void DownloadApp(Text /*url*/) {}

    virtual std::string GetVersionName() { return "1.0.0"; }
    virtual std::string PackageName() { return {}; }
    virtual int GetVersionCode() { return 0; }
    virtual void ExitGame() {}
    virtual void OnLoginOut() {}
    virtual std::string UniqueIdentifier();
    virtual std::string IDFA() { return VyrPlatformInterface::UniqueIdentifier(); }
    virtual std::string IDFV() { return VyrPlatformInterface::UniqueIdentifier(); }
    virtual std::string DataTowerId() { return {}; }

    virtual void CustomMethod(Text /*eventName*/, const std::optional<std::string>& /*param*/) {}
    virtual std::string CustomMethodByString(Text /*eventName*/, Text /*param*/) { return {}; }
    virtual void RecordCustomException(Text /*name*/, Text /*reason*/, Text /*stackTraceString*/) {}
    virtual void OnProcessAction(Text /*status*/, Text /*p1*/, Text /*p2*/, Text /*p3*/, float /*score*/) {}
    virtual void OnResourceAction(int /*resourceType*/, Text /*cy*/, float /*amount*/, Text /*itemType*/,
                                  Text /*itemId*/) {}
    virtual void PushRemoteConfigData(Text /*valueJson*/) {}

private:
    SimulatedAds ads_;
};

}  // namespace VyrFramework::Runtime
