// The one place that asks for rewarded videos and interstitials. With the no-ads state each request succeeds at once.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "platform/ads/ad_config.h"
#include "platform/ads/interstitial_ad_display_conditions.h"
#include "platform/records/enums.h"

namespace Ad {

struct AdRewardEventArgs {
    std::string placementId;
};

/// Told whether the interstitial was shown. It may run long after the request: capture Refs, never `this`.
using InterstitialCallback = std::function<void(bool)>;

class AdManagerMax {
public:
    static AdManagerMax& getInstance();
    static AdManagerMax& adMgr() { return getInstance(); }

    /// Raised for every video, whoever asked for it: subscribe before asking, and leave both when one is raised.
    engine::Event<const AdRewardEventArgs&> onAdRewarded;
    engine::Event<const AdRewardEventArgs&> onAdRewardFail;
    /// Made by `init`.
    std::optional<InterstitialAdDisplayConditions> interstitialAdDisplayCondition;

    void init();

    /// False if no video is ready; then neither event is raised.
    bool showRewardVideo(const std::string& adId, const std::string& scene = {});
    /// False if no interstitial is ready; then `action` has been told so already. It may be empty.
    bool shownFullScreenVideo(const std::string& adId, InterstitialCallback action, const std::string& scene = {});

    bool IsRewardVideoLoaded(const std::string& adId) const;
    bool IsInterstitialLoaded(const std::string& adID, const std::string& scene = {}) const;
    bool CheckAd(AdsType type, const std::string& placeId) const;

    /// Completes every request that still waits, the newest first.
    void OnInterstitialCallback(bool isShow);

    // The phone's side loads ads by itself, and needs no notice of the scene.
    void LoadRewardedAd(const std::string& /*id*/ = {}) {}
    void LoadInterstitial(const std::string& /*id*/ = {}) {}
    /// The scene's placement, if it has one.
    std::string_view EnterAdScenario(const std::string& scene) const { return AdConfig::AdSceneId(scene); }

private:
    void onRewardResult(CallBackStatus status, const std::string& placementId);

    std::vector<InterstitialCallback> _interstitialCallbacks;
    bool _isDebug = false;
};

using AdManager = AdManagerMax;

}  // namespace Ad
