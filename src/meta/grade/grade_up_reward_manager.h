// The offer after a fight that raised the grade: some gold for a video.
#pragma once

#include <functional>

#include "meta/common/rewarded_video.h"
#include "platform/analytics/stat_util_event.h"

namespace Game {

class GradeUpRewardManager {
public:
    static constexpr int rewardGold = 80;

    GradeUpRewardManager();
    static GradeUpRewardManager& instance();
    void OnInit();

    /// Only players who have spent gold before get the offer, and only in the fun modes and in team battle.
    bool IsReward(int curLevel) const;
    /// Opens the dialog if the offer is due, and says so. `CloseCallback` runs when the player declines.
    bool OnShow(int curLevel, const std::function<void()>& CloseCallback);
    /// The dialog's "yes". However the video ends, also when none is ready, the fight's result page goes on.
    void PlayAds();
    /// The dialog's "no": no video pays for this offer any more.
    void OnViewDestory() { video_.Cancel(); }
    bool IsWaitingForVideo() const { return video_.IsWaiting(); }
    void AddGoldReward();

    /// Notes the first time that the player spends gold.
    void OnCosetFlag(FirstCostType type, int id);

    /// Doubles a round's gold and uses up one of the stored doublings.
    int OnReward(int curRewrd);
    bool IsEmpty() const { return _curRewardCount < 1; }

    bool IsAutoAds = false;  // the countdown started the video, not the player

private:
    void handleRewardAccept();

    int _closeTime = 0;
    int _startLevel = 0;
    int _curRewardCount = 0;
    int _costFlag = 0;
    meta::RewardedVideo video_;
};

}  // namespace Game
