// The record of when full-screen ads were last seen. It decides nothing: pacing is the business of the phone's side.
#pragma once

#include <cstdint>
#include <string>

namespace Ad {

class InterstitialAdDisplayConditions {
public:
    /// Both delays are the remote configuration's cool-down; the first launch has none before its first ad.
    explicit InterstitialAdDisplayConditions(int maxGamesBetweenInterstitialAds = 3);

    void RewardedVideoDisplayed(bool completed);
    void InterstitialDisplayed();
    std::string ToString() const;

    // Seconds since 1970.
    std::int64_t lastInterstitialTime() const { return _lastInterstitialTime; }
    std::int64_t lastRewardedVideoTime() const { return _lastRewardedVideoTime; }

private:
    int _delayInSecondsBeforeFirstInterstitialAd = 0;
    int _delayInSecondsBetweenInterstitialAds;
    int _maxGamesPlayedBetweenInterstitials;
    bool _firstInterstitialDisplayed;
    std::int64_t _lastInterstitialTime;
    std::int64_t _lastRewardedVideoTime;
};

}  // namespace Ad
