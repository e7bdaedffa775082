// The platform component's banners: each open form asks for one or for none, and closing it restores the one below.
// No form asks at present.
#pragma once

#include <vector>

#include "platform/component/platform_ads.h"

namespace VyrFramework::Runtime {

struct VyrShowBannerData {
    int UIFormId = 0;
    AdsType TargetAdsType = AdsType::None;  // what the form asked for
    AdsType ShowAdsType = AdsType::None;    // what is on the screen while it is on top
    std::string SceneId;
    int GameCount = 0;
    int RoundCount = 0;
    int Stage = 0;
    bool NotShowBanner = false;
};

/// The bottom banner and the native banner compete for one place; either stands in for the other.
class BannerStack : public PlatformAds {
public:
    std::vector<VyrShowBannerData> ShowBannerFormList;
    // A show was sent, and its status has not come yet.
    bool DoShowBanner = false;
    bool DoShowNativeBanner = false;
    // Reported as shown, and not yet as closed.
    bool BannerIsShowed = false;
    bool NativeBannerIsShowed = false;

    void SetChangeBannerCpPlaceId(Text bannerId, Text nativeId);
    std::string GetBannerCpPlaceId(AdsType adType) const;

    void ShowBottomBanner(int uiFormId, AdsType adType, Text sceneId, int gameCount, int roundCount, int stage);
    void NotShowBanner(int uiFormId);
    /// Only the form on top can close.
    void CloseBottomBanner(int uiFormId);

    /// From the Java side: a VyrAdData.
    virtual void AdStatusListen(Text dataStr);

private:
    AdParam requestFor(AdsType kind, const VyrShowBannerData& entry) const;
    AdsType choose(const VyrShowBannerData& entry);
    void handOver(const VyrShowBannerData& top, VyrShowBannerData& below);
    void close(AdsType kind);
    void closeUnwanted(AdsType kind);

    std::string BannerPlaceId;
    std::string NativeBannerPlaceId;
};

}  // namespace VyrFramework::Runtime
