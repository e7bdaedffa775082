// The ground of the platform component: its platform object, and what it passes on to that unchanged.
#pragma once

#include <memory>

#include "platform/bridge/vyr_platform_interface.h"

namespace VyrFramework::Runtime {

class PlatformLink : public engine::Thing {
public:
    /// Made on first use. If that fails, the next use tries again.
    VyrPlatformInterface& Platform();

    void HideLogo() { Platform().HideLogo(); }
    void CheckVersion() { Platform().CheckVersion(); }
    void ExitGame() { Platform().ExitGame(); }
    void OnLoginOut() { Platform().OnLoginOut(); }
    void Vibrate(int time) { Platform().Vibrate(time); }
    void Rate(int star) { Platform().Rate(star); }
    void ToShare(Text title, Text content, Text url) { Platform().ToShare(title, content, url); }
    void CopyToClipboard(Text input) { Platform().CopyToClipboard(input); }
    void DownloadApp(Text url) { Platform().DownloadApp(url); }
    void OpenPrivateService(Text typeStr) { Platform().OpenPrivateService(typeStr); }
    void PushRemoteConfigData(Text valueJson) { Platform().PushRemoteConfigData(valueJson); }

    bool IsIphoneX() { return Platform().IsIphoneX(); }
    bool IsVisitor() { return Platform().IsVisitor(); }
    std::string GetChannel() { return Platform().GetChannel(); }
    std::string GetVersionName() { return Platform().GetVersionName(); }
    int GetVersionCode() { return Platform().GetVersionCode(); }
    std::string PackageName() { return Platform().PackageName(); }
    std::string UniqueIdentifier() { return Platform().UniqueIdentifier(); }
    std::string DataTowerId() { return Platform().DataTowerId(); }
    std::string IDFA() { return Platform().IDFA(); }
    std::string IDFV() { return Platform().IDFV(); }

    void OnEventUserProperty(Text eventName, Text param) { Platform().OnEventUserProperty(eventName, param); }
    void OnUserProperty(Text eventName, Text param) { Platform().OnUserProperty(eventName, param); }
    void OnProcessAction(Text status, Text p1, Text p2, Text p3, float score) {
        Platform().OnProcessAction(status, p1, p2, p3, score);
    }
    void OnResourceAction(int resourceType, Text cy, float amount, Text itemType, Text itemId) {
        Platform().OnResourceAction(resourceType, cy, amount, itemType, itemId);
    }

protected:
    /// The Java bridge, with the two class names of the configuration. A build without a Java side makes another.
    virtual std::unique_ptr<VyrPlatformInterface> InitPlatform();

private:
    std::unique_ptr<VyrPlatformInterface> mPlatform;
};

}  // namespace VyrFramework::Runtime
