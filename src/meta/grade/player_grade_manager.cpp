/*
 * Turns the experience from fights into grades and tells which modes the grade opens. Refresh
 * loads both values; SetLevel sets the grade together with the experience needed to leave it, so
 * the two stay in step. When OnUpgrade raises the grade, it saves, reports, pays friend points and
 * calls SaveToCould last, once the other values are set.
 */
#include "meta/grade/player_grade_manager.h"

#include <algorithm>
#include <limits>

#include "data/configs/each_help_config.h"
#include "data/configs/grade_config.h"
#include "data/player/player_data_base.h"
#include "data/player/progress_keys.h"
#include "engine/services/random.h"
#include "meta/common/shorthands.h"
#include "meta/friends/each_help_manager.h"
#include "platform/analytics/business_track_event.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/config/remote_config_manager.h"
#include "platform/reachability.h"

using namespace meta;

namespace Game {
namespace {

constexpr int teamModeGrade = 3;
constexpr int levelModeGrade = 5;
constexpr int rankModeGrade = 10;

constexpr int leastWinExp = 7;
constexpr int mostWinExp = 11;
constexpr int lossExp = 1;

// The top grade asks for one more than can ever be gathered.
constexpr int unreachableExp = std::numeric_limits<int>::max();

// Stays one below unreachableExp, so at the top grade OnUpgrade finds too little experience
// however much is gathered. A negative value from the save becomes 0.
int gatherable(int exp) { return std::clamp(exp, 0, unreachableExp - 1); }

// A grade is the index of the row with the experience needed to leave it, so the top grade lies
// one past the last row: 20 rows give grades 0 to 20.
int topGrade() { return int(tables().GetGradeConfig().list.size()); }

void payFriendPoints(int pointsSoFar) {
    EachHelpManager& friends = EachHelpManager::Instance();
    if (friends.isBindAcount()) {
        friends.SetBindAccountLevel(saturatedSum(friends.BindAccountLevel(), 1));
        // Sends the whole count gained while bound, not just the step of 1, so it must come after
        // the count is raised.
        friends.UploadScore(friends.BindAccountLevel());
    }
    friends.SetPlayerEachHelpScore(saturatedSum(pointsSoFar, tables().GetEachHelpConfig().selfUpPoint));
}

}  // namespace

PlayerGradeManager::PlayerGradeManager() { Refresh(); }

PlayerGradeManager& PlayerGradeManager::GetInstance() { return engine::the<PlayerGradeManager>(); }

void PlayerGradeManager::Refresh() {
    // Experience that already reaches the threshold does not raise the grade here; that waits for
    // the next OnUpgrade.
    _exp = gatherable(preferences().getInt(ProgressKeys::experience));
    SetLevel(preferences().getInt(ProgressKeys::grade));
}

// At the top grade the divisor is unreachableExp, so an everyday amount of experience gives almost
// 0.
float PlayerGradeManager::GetExpPercentage() const { return float(_exp) / float(_upradeExp); }

bool PlayerGradeManager::IsMax() const { return _level == topGrade(); }

bool PlayerGradeManager::IsUnLockTeamMode() const { return _level >= teamModeGrade; }

bool PlayerGradeManager::IsUnLockLevelMode() const { return _level >= levelModeGrade; }

bool PlayerGradeManager::IsUnLockRankMode() const { return _level >= rankModeGrade; }

bool PlayerGradeManager::GetIsUnLockFusionMode() const {
    return _level >= Common::RemoteConfigManager::GetInstance().GetFusionOnlineLevel();
}

bool PlayerGradeManager::IsOffline() const { return !engine::the<platform::Reachability>().isOnline(); }

int PlayerGradeManager::GetAddExp(bool isWin) const {
    return isWin ? engine::the<engine::Random>().range(leastWinExp, mostWinExp + 1) : lossExp;
}

bool PlayerGradeManager::OnUpgrade(int exp) {
    _exp = gatherable(saturatedSum(_exp, exp));
    if (_exp < _upradeExp) {
        preferences().setInt(ProgressKeys::experience, _exp);
        return false;
    }
    // Read before the grade rises: until points are stored they follow the grade, and the new one would count twice.
    const int friendPoints = EachHelpManager::Instance().PlayerEachHelpScore();
    // Must come before SetLevel, which replaces _upradeExp with the next grade's. With 95
    // gathered, 100 needed and 11 gained, 6 carry over.
    _exp -= _upradeExp;
    SetLevel(_level + 1);
    SaveData();

    BusinessTrackEvent::instance().OnEventLevelUp(_level);
    StatUtilEvent::OnEventLevelUpGrade("player_levelup");
    StatUtilEvent::OnAutoSaveEvent("auto_save", "1");
    payFriendPoints(friendPoints);
    PlayerDataBase::Instance().SaveToCould();
    return true;
}

void PlayerGradeManager::SetLevel(int level) {
    // The clamp keeps the row index below valid for a grade from an odd save or a shortened table.
    // _level has to be set first, as IsMax() reads it; with an empty table grade 0 is already the
    // top.
    _level = std::clamp(level, 0, topGrade());
    _upradeExp = IsMax() ? unreachableExp : GetWeaponConfig().list[_level].exp;
}

void PlayerGradeManager::SaveData() const {
    preferences().setInt(ProgressKeys::grade, _level);
    preferences().setInt(ProgressKeys::experience, _exp);
}

const GradeConfig& PlayerGradeManager::GetWeaponConfig() const { return tables().GetGradeConfig(); }

}  // namespace Game
