/*
 * Keeps a stack of the forms' banner wishes and makes the screen follow the entry on top. A show
 * request picks a kind, swaps the banner only if the kind changes, and pushes an entry; a
 * no-banner request closes what is up and pushes an entry without a kind. Closing the top form
 * pops its entry and hands the screen to the one below. Status reports keep the shown flags
 * current and catch a banner that appears after a no-banner form has taken the top.
 */
#include "platform/component/banner_stack.h"

#include "framework/log/vyr_debug.h"

using enum AdsType;

namespace VyrFramework::Runtime {

void BannerStack::SetChangeBannerCpPlaceId(Text bannerId, Text nativeId) {
    BannerPlaceId = bannerId;
    NativeBannerPlaceId = nativeId;
}

std::string BannerStack::GetBannerCpPlaceId(AdsType adType) const {
    if (adType == AT_NativeBanner) return NativeBannerPlaceId;
    return adType == AT_Banner_Bottom ? BannerPlaceId : "";
}

void BannerStack::ShowBottomBanner(int uiFormId, AdsType adType, Text sceneId, int gameCount, int roundCount,
                                   int stage) {
    VyrShowBannerData entry{uiFormId, adType, None, sceneId, gameCount, roundCount, stage};
    // An empty list and a no-banner entry on top both give None, which choose never returns, so a
    // show is then sent.
    const AdsType onScreen = ShowBannerFormList.empty() ? None : ShowBannerFormList.back().ShowAdsType;
    entry.ShowAdsType = choose(entry);
    // If the top shows AT_NativeBanner and only that kind is ready, a form asking for
    // AT_Banner_Bottom gets its entry pushed and no new request goes out.
    if (entry.ShowAdsType != onScreen) {
        close(onScreen);
        (entry.ShowAdsType == AT_NativeBanner ? DoShowNativeBanner : DoShowBanner) = true;
        Platform().ShowConfigAd(requestFor(entry.ShowAdsType, entry));
    }
    ShowBannerFormList.push_back(std::move(entry));
}

void BannerStack::NotShowBanner(int uiFormId) {
    if (!ShowBannerFormList.empty()) close(ShowBannerFormList.back().ShowAdsType);
    // The flags are checked as well, since a banner reported as shown need not be the one in the
    // top entry.
    if (NativeBannerIsShowed) closeUnwanted(AT_NativeBanner);
    if (BannerIsShowed) closeUnwanted(AT_Banner_Bottom);
    ShowBannerFormList.push_back({.UIFormId = uiFormId, .NotShowBanner = true});
}

void BannerStack::CloseBottomBanner(int uiFormId) {
    if (ShowBannerFormList.empty()) return VyrDebug::LogDR("Not had show banner list");
    // A copy, because pop_back destroys the element while its kind is still needed.
    const VyrShowBannerData top = ShowBannerFormList.back();
    if (top.UIFormId != uiFormId)
        return VyrDebug::LogDR("last Formid is not same lastData.UIFormId: {0}  uiFormId: {1}", top.UIFormId, uiFormId);
    ShowBannerFormList.pop_back();
    if (ShowBannerFormList.empty() || ShowBannerFormList.back().NotShowBanner) close(top.ShowAdsType);
    else handOver(top, ShowBannerFormList.back());
}

void BannerStack::AdStatusListen(Text dataStr) {
    const std::optional<VyrAdData> data = VyrModelBase::Create<VyrAdData>(dataStr);
    if (!data || (data->mType != AT_Banner_Bottom && data->mType != AT_NativeBanner)) return;
    const bool isShown = data->mStatus == CallBackStatus::CALL_AD_SHOW;
    if (!isShown && data->mStatus != CallBackStatus::CALL_CLOSE) return;

    const bool isNative = data->mType == AT_NativeBanner;
    (isNative ? DoShowNativeBanner : DoShowBanner) = false;
    (isNative ? NativeBannerIsShowed : BannerIsShowed) = isShown;
    if (isShown && !ShowBannerFormList.empty() && ShowBannerFormList.back().NotShowBanner) closeUnwanted(data->mType);
}

AdParam BannerStack::requestFor(AdsType kind, const VyrShowBannerData& entry) const {
    AdParam param = AdParam::CreateParam(kind, GetBannerCpPlaceId(kind));
    param.mGameCount = entry.GameCount;
    param.mRoundCount = entry.RoundCount;
    param.mStage = entry.Stage;
    return param;
}

AdsType BannerStack::choose(const VyrShowBannerData& entry) {
    const bool isBottomReady = CheckConfigAd(requestFor(AT_Banner_Bottom, entry));
    const bool isNativeReady = CheckConfigAd(requestFor(AT_NativeBanner, entry));
    // Readiness outweighs the wish. With both kinds ready, or neither, the wish decides, and
    // anything but AT_NativeBanner then means the bottom banner.
    if (isBottomReady != isNativeReady) return isNativeReady ? AT_NativeBanner : AT_Banner_Bottom;
    return entry.TargetAdsType == AT_NativeBanner ? AT_NativeBanner : AT_Banner_Bottom;
}

// The form below wants a banner. It keeps the one on the screen while its own kind is not ready.
void BannerStack::handOver(const VyrShowBannerData& top, VyrShowBannerData& below) {
    // Set first, so that both early returns leave the entry matching what stays on the screen.
    below.ShowAdsType = top.ShowAdsType;
    if (top.ShowAdsType == below.TargetAdsType) return;
    const AdParam wanted = requestFor(below.TargetAdsType, below);
    // After a no-banner form there is nothing to keep, so the request goes out even if the check
    // fails.
    if (!CheckConfigAd(wanted) && !top.NotShowBanner) return;
    close(top.ShowAdsType);
    Platform().ShowConfigAd(wanted);
    below.ShowAdsType = below.TargetAdsType;
}

void BannerStack::close(AdsType kind) {
    if (kind != None) CloseConfigAd(kind, GetBannerCpPlaceId(kind));
}

void BannerStack::closeUnwanted(AdsType kind) {
    VyrDebug::Log("Close banner by is not show banner");
    close(kind);
}

}  // namespace VyrFramework::Runtime
