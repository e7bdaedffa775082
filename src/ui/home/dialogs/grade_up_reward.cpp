/*
 * Offers gold for a video and lets a countdown answer for a player who does nothing. The reward
 * button and the countdown both end in `PlayAds`, which hands over to the manager, while closing
 * reports the refusal and runs the caller's callback. Both taps cancel the countdown first, so
 * only one answer counts.
 */
#include "ui/home/dialogs/grade_up_reward.h"

#include "meta/grade/grade_up_reward_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"

namespace Game {

static const engine::Registered<VyrGradeUpRewardCtrl> registered;

void VyrGradeUpRewardCtrl::OnInit(int time, std::function<void()> CloseCallback) {
    _closeCallback = std::move(CloseCallback);
    _waitTime = time;
    ShowTime();
    _txtGoldCount->setText(std::to_string(GradeUpRewardManager::rewardGold));
    repeat(1, 1, &VyrGradeUpRewardCtrl::CountDown);
    StatUtilEvent::OnEventShowGradeUpReward();
}

void VyrGradeUpRewardCtrl::ShowTime() { _txtTime->setKey("UI/GradeUp3", {std::to_string(_waitTime)}); }

void VyrGradeUpRewardCtrl::CountDown() {
    // With a time of 3 the label reads 3, 2, 1, and the third tick starts the video.
    if (--_waitTime < 1) PlayAds(true);
    else ShowTime();
}

// The countdown stops with the tap, or it could overrule the player's answer during the bounce.
void VyrGradeUpRewardCtrl::OnClickReward() {
    cancel(&VyrGradeUpRewardCtrl::CountDown);
    ui::rebound(_tranBtnReward, [this] { PlayAds(false); });
}

void VyrGradeUpRewardCtrl::OnClickClose() {
    cancel(&VyrGradeUpRewardCtrl::CountDown);
    ui::rebound(_objCloseBtn, [this] {
        StatUtilEvent::OnEventCloseGradeUpReward();
        object->destroy();
        GradeUpRewardManager::instance().OnViewDestory();
        ui::run(_closeCallback);
    });
}

void VyrGradeUpRewardCtrl::PlayAds(bool byCountdown) {
    object->destroy();
    // Set before `PlayAds`, so the manager already knows who started the video.
    GradeUpRewardManager::instance().IsAutoAds = byCountdown;
    GradeUpRewardManager::instance().PlayAds();
}

}  // namespace Game
