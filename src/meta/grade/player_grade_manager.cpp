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

int Gatherable(int exp) { return std::clamp(exp, 0, unreachableExp - 1); }

int TopGrade() { return static_cast<int>(Tables().GetGradeConfig().list.size()); }

void PayFriendPoints(int pointsSoFar) {
    EachHelpManager& friends = EachHelpManager::Instance();
    if (friends.isBindAcount()) {
        friends.SetBindAccountLevel(saturatedSum(friends.BindAccountLevel(), 1));
        friends.UploadScore(friends.BindAccountLevel());
    }
    friends.SetPlayerEachHelpScore(saturatedSum(pointsSoFar, Tables().GetEachHelpConfig().selfUpPoint));
}

}  // namespace

PlayerGradeManager::PlayerGradeManager() { Refresh(); }

PlayerGradeManager& PlayerGradeManager::GetInstance() { return engine::the<PlayerGradeManager>(); }

void PlayerGradeManager::Refresh() {
    _exp = Gatherable(Prefs().getInt(ProgressKeys::experience));
    SetLevel(Prefs().getInt(ProgressKeys::grade));
}

float PlayerGradeManager::GetExpPercentage() const { return static_cast<float>(_exp) / static_cast<float>(_upradeExp); }

bool PlayerGradeManager::IsMax() const { return _level == TopGrade(); }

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
    _exp = Gatherable(saturatedSum(_exp, exp));
    if (_exp < _upradeExp) {
        Prefs().setInt(ProgressKeys::experience, _exp);
        return false;
    }
    // Read before the grade rises: until points are stored they follow the grade, and the new one would count twice.
    const int friendPoints = EachHelpManager::Instance().PlayerEachHelpScore();
    _exp -= _upradeExp;
    SetLevel(_level + 1);
    SaveData();

    BusinessTrackEvent::instance().OnEventLevelUp(_level);
    StatUtilEvent::OnEventLevelUpGrade("player_levelup");
    StatUtilEvent::OnAutoSaveEvent("auto_save", "1");
    PayFriendPoints(friendPoints);
    PlayerDataBase::Instance().SaveToCould();
    return true;
}

void PlayerGradeManager::SetLevel(int level) {
    _level = std::clamp(level, 0, TopGrade());
    _upradeExp = IsMax() ? unreachableExp : GetWeaponConfig().list[_level].exp;
}

void PlayerGradeManager::SaveData() const {
    Prefs().setInt(ProgressKeys::grade, _level);
    Prefs().setInt(ProgressKeys::experience, _exp);
}

const GradeConfig& PlayerGradeManager::GetWeaponConfig() const { return Tables().GetGradeConfig(); }

}  // namespace Game
