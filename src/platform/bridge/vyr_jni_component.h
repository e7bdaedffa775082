// The Java bridge: turns each platform operation into a static method of one of two Java classes.
#pragma once

#include "platform/bridge/vyr_platform_interface.h"

namespace VyrFramework::Runtime {

/// A failing Java call reaches the caller as a JavaError, in construction too. Only the exception report never fails.
class VyrJniComponent : public VyrPlatformInterface {
public:
    // Takes the names of the two Java classes with dots between their parts, and constructs both
    // classes at once, in the order given.
    VyrJniComponent(std::string className, std::string baseClassName);

    // Java's null reads as false, here and in the other yes-or-no questions.
    bool IsDebug() override;
    void InitSdk(int type) override;
    void HideLogo() override;
    // The time is multiplied by a fixed factor before it is sent.
    void Vibrate(int time) override;
    bool IsIphoneX() override;
    // Not remembered: each call goes to Java.
    std::string GetChannel() override;
    void Login(int type) override;
    bool IsVisitor() override;
    bool CheckAd(AdsType type, Text placeId) override;
    void ShowAd(AdsType type, Text placeId, int px, int py) override;
    void CloseAd(AdsType type) override;
    bool CheckConfigAd(const AdParam& param) override;
    void LoadConfigAd(const AdParam& param) override;
    void ShowConfigAd(const AdParam& param) override;
    void CloseConfigAd(const AdParam& param) override;
    void ToShare(Text title, Text content, Text url) override;
    void OnEventCount(Text eventName, Text paramJson) override;
    void OnTrack(Text eventName, Text paramJson) override;
    void OnTrackTimer(Text eventName, Text paramJson) override;
    void OnEventUserProperty(Text eventName, Text param) override;
    void OnUserProperty(Text eventName, Text param) override;
    void Rate(int star) override;
    void CopyToClipboard(Text input) override;
    void DownloadApp(Text url) override;
    // Asks Java until it gives a text that is not empty, then answers from the member.
    std::string GetVersionName() override;
    std::string PackageName() override;
    int GetVersionCode() override;
    void ExitGame() override;
    void OnLoginOut() override;
    // IDFA and IDFV are not overridden, and the base class answers them with the handset's id, not
    // with this one.
    std::string UniqueIdentifier() override;
    std::string DataTowerId() override;
    // An absent param reaches Java as null, an empty one as an empty text.
    void CustomMethod(Text eventName, const std::optional<std::string>& param) override;
    std::string CustomMethodByString(Text eventName, Text param) override;
    // Expects a stack trace whose frames each have a line number; otherwise only a warning is
    // logged.
    void RecordCustomException(Text name, Text reason, Text stackTraceString) override;
    void OnProcessAction(Text status, Text p1, Text p2, Text p3, float score) override;
    void OnResourceAction(int resourceType, Text cy, float amount, Text itemType, Text itemId) override;
    void PushRemoteConfigData(Text valueJson) override;

private:
    // Set in construction and only read afterwards, as every call looks its class up by one of
    // these names.
    std::string mClassName;
    std::string mBaseClassName;

    // Answers remembered from Java; an empty text or a 0 means that none has come yet.
    std::string mVersionName;
    std::string mPackageName;
    std::string mUniqueIdentifier;
    int mVersionCode = 0;
};

}  // namespace VyrFramework::Runtime
