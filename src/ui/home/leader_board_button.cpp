/*
 * Keeps the number on a button in step with the player's trophies or medals. created subscribes
 * Refresh to the cup manager's event and calls it once by hand, since the event tells only of
 * later changes. The red dot is separate from this: it is worked out in created, and a tap puts it
 * out.
 */
#include "ui/home/leader_board_button.h"

#include "data/player/user_data_manager.h"
#include "meta/boards/leaderboard_reward_manager.h"
#include "ui/boards/openers.h"
#include "ui/common.h"

static const engine::Registered<VyrLeaderBoardBtnItem> registered;

void VyrLeaderBoardBtnItem::created() {
    using enum LeaderboardRewardType;
    CupManager::getInstance().cupRefreshEvent.add(this, &VyrLeaderBoardBtnItem::Refresh);
    Refresh(_type);

    const LeaderboardRewardManager& rewards = LeaderboardRewardManager::Instance();
    const bool trophies = _type == LeaderBoardBtnType::Trophy;
    _objReddot->setActive(rewards.CheckRewardCanCliam(trophies ? trophyoverall : medaloverall) ||
                          rewards.CheckRewardCanCliam(trophies ? trophyweekly : medalweekly));
}

void VyrLeaderBoardBtnItem::Refresh(LeaderBoardBtnType type) {
    // The event reaches the buttons of both types, so each drops the other's.
    if (type != _type) return;
    const UserDataManager& user = UserDataManager::GetInstance();
    _text->setText(std::to_string((type == LeaderBoardBtnType::Trophy ? user.TrophyNum : user.FusionRankPoint).get()));
}

void VyrLeaderBoardBtnItem::ShowLeaderboardView() {
    _objReddot->setActive(false);
    UIHandler::ShowLeaderboardView();
}
