/*
 * Asks the platform component for rewarded videos and interstitials and brings the results back to
 * the game. A video's result is raised as an event for all subscribers, while an interstitial's
 * goes to the callbacks queued until then. The saved no-ads state is checked first and answers a
 * request as a success without any ad. Successful videos also update the display record, which
 * exists only after `init`.
 */
#include "platform/ads/ad_manager_max.h"

#include <ranges>

#include "engine/core/device.h"
#include "framework/log/vyr_debug.h"
#include "platform/analytics/stat_util.h"
#include "platform/component/platform_component_base.h"
#include "platform/game/saved_state.h"

using VyrFramework::Runtime::PlatformComponentBase;
using VyrFramework::Runtime::VyrAdData;

namespace Ad {
namespace {

bool adsAreBanned() { return engine::the<platform::SavedState>().banAds(); }

}  // namespace

AdManagerMax& AdManagerMax::getInstance() { return engine::the<AdManager>(); }

void AdManagerMax::init() {
    // Debug lines are on only when the log prints warnings.
    _isDebug = engine::the<engine::Log>().printFrom <= engine::LogLevel::warning;
    interstitialAdDisplayCondition.emplace();
}

bool AdManagerMax::showRewardVideo(const std::string& adId, const std::string& /*scene*/) {
    if (adsAreBanned()) {
        // Raised before the return, so a subscriber hears of the reward while the caller is still
        // inside this call.
        onAdRewarded({adId});
        return true;
    }
    if (!IsRewardVideoLoaded(adId)) return false;
    if (_isDebug) Common::CorvelLogger::LogWarning("Max try to show video....");
    Common::StatUtil::onEvent("gt_ad_showreward", {{"ad_type", "banner"}});
    const auto onResult = [this](const VyrAdData& result) { onRewardResult(result.mStatus, result.mPlaceId); };
    PlatformComponentBase::Instance().ShowConfigAd(AdsType::AT_RewardVideo, adId, onResult);
    return true;
}

void AdManagerMax::onRewardResult(CallBackStatus status, const std::string& placementId) {
    if (status != CallBackStatus::CALL_SUCCESS) return onAdRewardFail({placementId});
    onAdRewarded({placementId});
    // Empty until `init` has run. A rewarded video counts as an interstitial too, so both times
    // move forward together.
    if (interstitialAdDisplayCondition) {
        interstitialAdDisplayCondition->RewardedVideoDisplayed(false);
        interstitialAdDisplayCondition->InterstitialDisplayed();
    }
}

bool AdManagerMax::shownFullScreenVideo(const std::string& adId, InterstitialCallback action,
                                        const std::string& /*scene*/) {
    // With ads banned, `action` hears true and the call returns true, without asking whether an ad
    // is loaded. With none loaded, both are false.
    if (const bool isBanned = adsAreBanned(); isBanned || !IsInterstitialLoaded(adId)) {
        if (action) action(isBanned);
        return isBanned;
    }
    // Queued before the ad is requested, so that a result arriving at once still finds it. An
    // empty action is queued as well and skipped later.
    _interstitialCallbacks.push_back(std::move(action));
    Common::StatUtil::onEvent("hp_sdk_ad_toshow", {{"ad_type", "fullScreenVideo"}});
    const auto onResult = [this](const VyrAdData& result) {
        // One result completes the whole queue: if two requests wait, both are told the same
        // value.
        OnInterstitialCallback(result.mStatus == CallBackStatus::CALL_SUCCESS);
    };
    PlatformComponentBase::Instance().ShowConfigAd(AdsType::AT_Interstitial, adId, onResult);
    return true;
}

void AdManagerMax::OnInterstitialCallback(bool isShow) {
    // All are taken out first: one that asks again waits for its own ad. One that fails does not silence the others.
    const std::vector<InterstitialCallback> waiting = std::exchange(_interstitialCallbacks, {});
    for (const InterstitialCallback& callback : std::views::reverse(waiting))
        if (callback) engine::guarded(nullptr, "OnInterstitialCallback", [&] { callback(isShow); });
}

bool AdManagerMax::IsRewardVideoLoaded(const std::string& adId) const { return CheckAd(AdsType::AT_RewardVideo, adId); }

bool AdManagerMax::IsInterstitialLoaded(const std::string& adID, const std::string& /*scene*/) const {
    return CheckAd(AdsType::AT_Interstitial, adID);
}

bool AdManagerMax::CheckAd(AdsType type, const std::string& placeId) const {
    return PlatformComponentBase::Instance().CheckConfigAd(type, placeId);
}

}  // namespace Ad
