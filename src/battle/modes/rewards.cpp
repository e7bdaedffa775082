/*
 * Works out and grants what a finished round brings. A mode gets the sum from goldFor or its own
 * rule and hands it to pay, which fills in the result; countVictory is called apart, for victories
 * over a computer player.
 */
#include "battle/modes/rewards.h"

#include "data/configs/configs_manager.h"
#include "data/configs/reward_config.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "meta/gold/gold_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/tasks/daily_task_manager.h"
#include "platform/account/comment_manager.h"
#include "platform/analytics/business_track_event.h"

namespace rewards {

int goldFor(const RoundResult& result, int aiLevel) {
    const auto* const row = ConfigsManager::getInstance().GetRewardConfig().GetReward(
        GameManager::Instance().duelType, Game::AILevelUtil::GetAILevelType(aiLevel));
    // A mode or band without a row in the table pays nothing.
    if (!row) return 0;
    return result.isWin ? row->winGold : row->loseGold;
}

void pay(RoundResult& result, int gold) {
    auto& grade = Game::PlayerGradeManager::GetInstance();
    auto& doublings = Game::GradeUpRewardManager::instance();
    // Applied before the sum is stored, so the result shows the same gold that is added to the
    // account.
    if (!doublings.IsEmpty()) gold = doublings.OnReward(gold);
    result.gold = gold;
    result.exp = grade.GetAddExp(result.isWin);
    Gold::GoldManager::getInstance().addGold(gold);
    result.gradeRose = grade.OnUpgrade(result.exp);

    // Only a victory moves this time; the two events below are sent after defeats too.
    if (result.isWin) Common::CommentManager::winTime() = float(engine::device().time());
    BusinessTrackEvent::instance().OnEventPlayTime();
    BusinessTrackEvent::instance().OnEventSecondLaunchPlay();
}

void countVictory(int aiLevel, int weapon) {
    // The counter is returned by reference, one for a band of levels, so the addition changes the
    // stored number.
    UserDataManager::GetInstance().aiKills(Game::AILevelUtil::GetAILevelType(aiLevel)) += 1;
    DailyTaskManager::GetInstance().CheckTaskFinish(GameManager::Instance().duelType, aiLevel, weapon);
}

}  // namespace rewards
