#include "meta/pass/level_pass_manager.h"

#include <span>

#include "data/configs/pass_config.h"
#include "data/player/player_data_base.h"
#include "data/player/progress_keys.h"
#include "meta/common/shorthands.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/rewards/grant.h"
#include "platform/analytics/stat_util_event.h"

using namespace meta;

namespace {

using Pass = PassConfig::Pass;

constexpr const char* normalOpenKey = "LevelPassNormalKey";
constexpr const char* advancedOpenKey = "LevelPassAdvancedKey";

constexpr char claimed = '1';
constexpr char unclaimed = '0';

const std::vector<Pass>& Levels() { return Tables().GetPassConfig().passList; }

std::span<const Pass> LevelsUpTo(int level) {
    return std::span(Levels()).first(std::clamp(level, 0, static_cast<int>(Levels().size())));
}

int Grade() { return Game::PlayerGradeManager::GetInstance().Level(); }

int VideosWatched() { return Prefs().getInt(ProgressKeys::passVideos); }

// The videos that one level's advanced reward asks for.
struct Step {
    int level;
    int videos;
};

std::vector<Step> Steps(std::span<const Pass> levels) {
    std::vector<Step> steps;
    for (const Pass& pass : levels) {
        if (!pass.advancedRewardADTimes.empty()) steps.push_back({pass.level, pass.advancedRewardADTimes.front()});
    }
    return steps;
}

// Where the watched videos end: the step's place in the list, from 1, its level, and the videos that fall into it.
struct Position {
    int number = 0;
    int level = 0;
    int videos = 0;
};

// All 0 when the videos reach beyond the last step.
Position PositionIn(const std::vector<Step>& steps) {
    int videos = VideosWatched();
    int number = 0;
    for (const Step& step : steps) {
        ++number;
        if (step.videos >= videos) return {number, step.level, videos};
        videos -= step.videos;
    }
    return {};
}

std::string LoadClaims(const char* key) {
    std::string claims = Prefs().getString(key);
    claims.resize(std::max(Tables().GetPassConfig().GetMaxLevel(), 0), unclaimed);
    std::ranges::replace_if(
        claims, [](char mark) { return mark != claimed; }, unclaimed);
    return claims;
}

bool IsMarked(const std::string& claims, int level, char mark) {
    return level >= 1 && level <= std::ssize(claims) && claims[level - 1] == mark;
}

// Claims from before the pass got its present rewards do not count.
void CheckReset() {
    if (Prefs().getInt(ProgressKeys::passWiped) != 0) return;
    Prefs().setInt(ProgressKeys::passWiped, 1);
    Prefs().remove(ProgressKeys::passClaims);
    Prefs().remove(ProgressKeys::advancedPassClaims);
}

}  // namespace

LevelPassManager::LevelPassManager() { Init(); }

LevelPassManager& LevelPassManager::GetInstance() { return engine::the<LevelPassManager>(); }

void LevelPassManager::Init() {
    CheckReset();
    InitActive();
    activeAdvanced = Prefs().getInt(advancedOpenKey) != 0;
    activeNormal = Prefs().getInt(normalOpenKey) != 0;
    _rewardReceiveList = LoadClaims(ProgressKeys::passClaims);
    _advancedRewardReceiveList = LoadClaims(ProgressKeys::advancedPassClaims);
    CheckCanReceive();
}

const std::string& LevelPassManager::Claims(bool isAdvanced) const {
    return isAdvanced ? _advancedRewardReceiveList : _rewardReceiveList;
}

bool LevelPassManager::HasReceived(int level, bool isAdvanced) const {
    return IsMarked(Claims(isAdvanced), level, claimed);
}

bool LevelPassManager::CanReceived(int level, bool isAdvanced) const {
    if (!IsMarked(Claims(isAdvanced), level, unclaimed)) return false;
    return isAdvanced ? activeAdvanced || !IsLock(level) : activeNormal || Grade() >= level;
}

bool LevelPassManager::ReceiveReward(int level, bool isAdvanced) {
    std::string& claims = isAdvanced ? _advancedRewardReceiveList : _rewardReceiveList;
    if (!IsMarked(claims, level, unclaimed)) return false;
    claims[level - 1] = claimed;
    if (const Pass* pass = Tables().GetPassConfig().GetPass(level)) {
        if (isAdvanced) {
            GetReward(pass->advancedRewardTypes, pass->advancedRewardIDs);
        } else {
            GetReward(pass->nomalRewardTypes, pass->nomalRewardIDs);
        }
        Prefs().setString(isAdvanced ? ProgressKeys::advancedPassClaims : ProgressKeys::passClaims, claims);
        PlayerDataBase::Instance().SaveToCould();
    }
    StatUtilEvent::OnLevelPassClaimEvent("pass_claim", isAdvanced ? 1 : 0, level);
    CheckCanReceive();
    return true;
}

void LevelPassManager::GetReward(const Ids& types, const Ids& ids) const {
    ForEachReward(types, ids, [](RewardItemType type, int value) {
        if (type >= RewardItemType::Gold && type <= RewardItemType::Skin) GrantReward(type, value);
    });
}

void LevelPassManager::ActiveNormalPass() { OpenTrack(activeNormal, normalOpenKey); }

void LevelPassManager::ActiveAdvancedPass() { OpenTrack(activeAdvanced, advancedOpenKey); }

void LevelPassManager::OpenTrack(bool& active, const char* key) {
    if (active) return;
    active = true;
    Prefs().setInt(key, 1);
    CheckCanReceive();
}

bool LevelPassManager::IsWaiting(int level, bool isAdvanced) const {
    const Pass* pass = Tables().GetPassConfig().GetPass(level);
    if (pass == nullptr || HasReceived(level, isAdvanced)) return false;
    return !(isAdvanced ? pass->advancedRewardTypes : pass->nomalRewardTypes).empty();
}

bool LevelPassManager::CanReceiveReward() const {
    const std::span<const Pass> reached = activeNormal || activeAdvanced ? Levels() : LevelsUpTo(Grade());
    return std::ranges::any_of(reached, [&](const Pass& pass) {
        return IsWaiting(pass.level, false) || (IsWaiting(pass.level, true) && AdvancedRewardCanReceive(pass.level));
    });
}

bool LevelPassManager::CheckCanReceive() {
    if (CanReceiveReward() != CanReceive) {
        CanReceive = !CanReceive;
        canReceiveChangeEvent();
    }
    return CanReceive;
}

int LevelPassManager::GetRewardCount() const {
    int count = 0;
    for (const Pass& pass : LevelsUpTo(Grade())) {
        if (IsWaiting(pass.level, false)) ++count;
        if (IsWaiting(pass.level, true)) ++count;
    }
    return count;
}

int LevelPassManager::GetAdvancedRewardCount() const {
    return static_cast<int>(std::ranges::count_if(LevelsUpTo(Grade()), [&](const Pass& pass) {
        return IsWaiting(pass.level, true) && AdvancedRewardCanReceive(pass.level);
    }));
}

void LevelPassManager::SetVideoTime() { Prefs().setInt(ProgressKeys::passVideos, saturatedSum(VideosWatched(), 1)); }

bool LevelPassManager::AdvancedRewardCanReceive(int level) const {
    int needed = 0;
    for (const Step& step : Steps(LevelsUpTo(level))) needed += step.videos;
    return VideosWatched() >= needed;
}

bool LevelPassManager::IsLock(int level) const { return Grade() < level || !AdvancedRewardCanReceive(level); }

int LevelPassManager::GetVideoTime(int& needWatch) const {
    int videos = VideosWatched();
    needWatch = 0;
    for (const Step& step : Steps(LevelsUpTo(Grade()))) {
        if (videos >= step.videos) {
            videos -= step.videos;
        } else if (needWatch == 0) {
            needWatch = step.videos;
        }
    }
    return videos;
}

int LevelPassManager::FindCenterPos() const { return std::max(PositionIn(Steps(LevelsUpTo(Grade()))).level - 1, 0); }

bool LevelPassManager::CanShowPassUnLock(int level) const {
    int needed = 0;
    for (const Step& step : Steps(LevelsUpTo(level))) {
        needed += step.videos;
        if (needed == VideosWatched()) return true;
    }
    return false;
}

std::array<int, 2> LevelPassManager::GetPassadData() const {
    const Position position = PositionIn(Steps(Levels()));
    return {position.number, position.videos};
}
