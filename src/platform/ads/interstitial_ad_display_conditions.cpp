/*
 * Keeps the times of the last interstitial and rewarded video in memory, and two marks in the
 * preferences that outlive the run. The constructor reads the marks and the remote cool-down, so
 * preferences and remote configuration must be ready before it runs.
 */
#include "platform/ads/interstitial_ad_display_conditions.h"

#include "engine/core/device.h"
#include "engine/services/format.h"
#include "engine/storage/preferences.h"
#include "framework/util/dates.h"
#include "platform/config/remote_config_manager.h"

namespace Ad {
namespace {

// Only the presence of these two matters.
constexpr const char* launchedKey = "FirstinterAdsCd";
constexpr const char* displayedKey = "Tolvaner.Interstitial.FirstAppLaunch";

engine::Preferences& preferences() { return engine::the<engine::Preferences>(); }

std::int64_t now() { return Common::DateUtil::GetTimeStamp(true); }

}  // namespace

// Both times start at the moment of construction, so before any ad they tell when this record was
// made.
InterstitialAdDisplayConditions::InterstitialAdDisplayConditions(int maxGamesBetweenInterstitialAds)
    : _delayInSecondsBetweenInterstitialAds(Common::RemoteConfigManager::GetInstance().GetIntAdsCd()),
      _maxGamesPlayedBetweenInterstitials(maxGamesBetweenInterstitialAds),
      _firstInterstitialDisplayed(preferences().has(displayedKey)),
      _lastInterstitialTime(now()),
      _lastRewardedVideoTime(now()) {
    // Without the mark the first delay stays 0 and the mark is written for later runs. With a
    // cool-down of 30 and the default of 3 games, `ToString` ends in "0/30/3" the first time and
    // in "30/30/3" afterwards.
    if (preferences().has(launchedKey))
        _delayInSecondsBeforeFirstInterstitialAd = _delayInSecondsBetweenInterstitialAds;
    else preferences().setInt(launchedKey, 0);
}

void InterstitialAdDisplayConditions::RewardedVideoDisplayed(bool /*completed*/) { _lastRewardedVideoTime = now(); }

void InterstitialAdDisplayConditions::InterstitialDisplayed() {
    // The exchange yields the old flag, so the mark is written only for the first interstitial.
    if (!std::exchange(_firstInterstitialDisplayed, true)) preferences().setInt(displayedKey, 0);
    _lastInterstitialTime = now();
}

std::string InterstitialAdDisplayConditions::ToString() const {
    return engine::format("Ads conditions set to: {0}/{1}/{2}", _delayInSecondsBeforeFirstInterstitialAd,
                          _delayInSecondsBetweenInterstitialAds, _maxGamesPlayedBetweenInterstitials);
}

}  // namespace Ad
