/*
 * Runs the two reward tracks of the pass. Claims live as one string per track, loaded by Init and
 * changed by ReceiveReward, which marks, pays and stores. The advanced track compares a single
 * counter of watched videos with the running sum of what the levels ask; the counter is not spent,
 * so the queries work out the position anew each time. CheckCanReceive follows changes of claims
 * and open tracks and announces when the answer flips.
 */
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

const std::vector<Pass>& levels() { return tables().GetPassConfig().passList; }

std::span<const Pass> levelsUpTo(int level) {
    // Cuts by position, so passList must hold the levels in order from 1. A grade beyond the list
    // gives the whole list, a negative one gives nothing.
    return std::span(levels()).first(std::clamp(level, 0, int(levels().size())));
}

int grade() { return Game::PlayerGradeManager::GetInstance().Level(); }

int videosWatched() { return preferences().getInt(ProgressKeys::passVideos); }

/// The videos that one level's advanced reward asks for.
struct Step {
    int level;
    int videos;
};

std::vector<Step> stepsOf(std::span<const Pass> levels) {
    std::vector<Step> steps;
    for (const Pass& pass : levels)
        if (!pass.advancedRewardADTimes.empty()) steps.push_back({pass.level, pass.advancedRewardADTimes.front()});
    return steps;
}

/// Where the watched videos end: the step's place in the list, from 1, its level, and the videos that fall into it.
struct Position {
    int number = 0;
    int level = 0;
    int videos = 0;
};

/// All 0 when the videos reach beyond the last step.
Position positionIn(const std::vector<Step>& steps) {
    int videos = videosWatched();
    int number = 0;
    for (const Step& step : steps) {
        ++number;
        // With >=, a step that has just been filled is still the current one. For steps of 2 and
        // 3, 2 videos give step 1 with 2, 3 videos give step 2 with 1, and 6 give all 0.
        if (step.videos >= videos) return {number, step.level, videos};
        videos -= step.videos;
    }
    return {};
}

std::string loadClaims(const char* key) {
    std::string claims = preferences().getString(key);
    // A missing or short string is filled up with unclaimed levels and a longer one is cut. The
    // max keeps a negative level count from turning into a huge size.
    claims.resize(std::max(tables().GetPassConfig().GetMaxLevel(), 0), unclaimed);
    // Leaves just the two marks, so a level within the string is either claimed or unclaimed.
    std::ranges::replace_if(
        claims, [](char mark) { return mark != claimed; }, unclaimed);
    return claims;
}

bool isMarked(const std::string& claims, int level, char mark) {
    // Level 1 is character 0. A level outside the string has neither mark, so HasReceived and
    // CanReceived both say false for it.
    return level >= 1 && level <= std::ssize(claims) && claims[level - 1] == mark;
}

// Claims from before the pass got its present rewards do not count.
void CheckReset() {
    // The stored flag lets the wipe happen once per save; later claims are kept.
    if (preferences().getInt(ProgressKeys::passWiped) != 0) return;
    preferences().setInt(ProgressKeys::passWiped, 1);
    preferences().remove(ProgressKeys::passClaims);
    preferences().remove(ProgressKeys::advancedPassClaims);
}

}  // namespace

LevelPassManager::LevelPassManager() { Init(); }

LevelPassManager& LevelPassManager::GetInstance() { return engine::the<LevelPassManager>(); }

void LevelPassManager::Init() {
    // Has to run before loadClaims, or the wiped claims would live on in memory.
    CheckReset();
    InitActive();
    activeAdvanced = preferences().getInt(advancedOpenKey) != 0;
    activeNormal = preferences().getInt(normalOpenKey) != 0;
    _rewardReceiveList = loadClaims(ProgressKeys::passClaims);
    _advancedRewardReceiveList = loadClaims(ProgressKeys::advancedPassClaims);
    // Last, because it reads the open tracks and both claim lists set above.
    CheckCanReceive();
}

const std::string& LevelPassManager::Claims(bool isAdvanced) const {
    return isAdvanced ? _advancedRewardReceiveList : _rewardReceiveList;
}

bool LevelPassManager::HasReceived(int level, bool isAdvanced) const {
    return isMarked(Claims(isAdvanced), level, claimed);
}

bool LevelPassManager::CanReceived(int level, bool isAdvanced) const {
    if (!isMarked(Claims(isAdvanced), level, unclaimed)) return false;
    // An open track skips its conditions: the advanced one both grade and videos, the normal one
    // the grade.
    return isAdvanced ? activeAdvanced || !IsLock(level) : activeNormal || grade() >= level;
}

bool LevelPassManager::ReceiveReward(int level, bool isAdvanced) {
    std::string& claims = isAdvanced ? _advancedRewardReceiveList : _rewardReceiveList;
    if (!isMarked(claims, level, unclaimed)) return false;
    // Marked before the reward is granted, so a second call made meanwhile already finds the level
    // claimed and pays nothing.
    claims[level - 1] = claimed;
    if (const Pass* pass = tables().GetPassConfig().GetPass(level)) {
        if (isAdvanced) GetReward(pass->advancedRewardTypes, pass->advancedRewardIDs);
        else GetReward(pass->nomalRewardTypes, pass->nomalRewardIDs);
        // Stored before SaveToCould, so that the claim is in the preferences by then.
        preferences().setString(isAdvanced ? ProgressKeys::advancedPassClaims : ProgressKeys::passClaims, claims);
        PlayerDataBase::Instance().SaveToCould();
    }
    StatUtilEvent::OnLevelPassClaimEvent("pass_claim", isAdvanced ? 1 : 0, level);
    CheckCanReceive();
    return true;
}

void LevelPassManager::GetReward(const Ids& types, const Ids& ids) const {
    forEachReward(types, ids, [](RewardItemType type, int value) {
        // Relies on the order of RewardItemType: the types from Gold to Skin are granted, others
        // are passed over.
        if (type >= RewardItemType::Gold && type <= RewardItemType::Skin) grantReward(type, value);
    });
}

void LevelPassManager::ActiveNormalPass() { OpenTrack(activeNormal, normalOpenKey); }

void LevelPassManager::ActiveAdvancedPass() { OpenTrack(activeAdvanced, advancedOpenKey); }

void LevelPassManager::OpenTrack(bool& active, const char* key) {
    // A track that is already open is neither written nor announced again.
    if (active) return;
    active = true;
    preferences().setInt(key, 1);
    CheckCanReceive();
}

// Says nothing about whether the level is reached; callers bring the grade and the videos in
// themselves.
bool LevelPassManager::IsWaiting(int level, bool isAdvanced) const {
    const Pass* pass = tables().GetPassConfig().GetPass(level);
    if (!pass || HasReceived(level, isAdvanced)) return false;
    return !(isAdvanced ? pass->advancedRewardTypes : pass->nomalRewardTypes).empty();
}

bool LevelPassManager::CanReceiveReward() const {
    const std::span<const Pass> reached = activeNormal || activeAdvanced ? levels() : levelsUpTo(grade());
    return std::ranges::any_of(reached, [&](const Pass& pass) {
        return IsWaiting(pass.level, false) || (IsWaiting(pass.level, true) && AdvancedRewardCanReceive(pass.level));
    });
}

bool LevelPassManager::CheckCanReceive() {
    if (CanReceiveReward() != CanReceive) {
        // Flipped before the event, so that listeners read the new value. Without a change there
        // is no event.
        CanReceive = !CanReceive;
        canReceiveChangeEvent();
    }
    return CanReceive;
}

int LevelPassManager::GetRewardCount() const {
    int count = 0;
    // Videos are not asked for here: a reached level with both rewards unclaimed counts 2, even if
    // its advanced one still needs videos.
    for (const Pass& pass : levelsUpTo(grade())) {
        if (IsWaiting(pass.level, false)) ++count;
        if (IsWaiting(pass.level, true)) ++count;
    }
    return count;
}

int LevelPassManager::GetAdvancedRewardCount() const {
    return int(std::ranges::count_if(levelsUpTo(grade()), [&](const Pass& pass) {
        return IsWaiting(pass.level, true) && AdvancedRewardCanReceive(pass.level);
    }));
}

void LevelPassManager::SetVideoTime() {
    // Changes the counter alone; CanReceive follows at the next CheckCanReceive().
    preferences().setInt(ProgressKeys::passVideos, saturatedSum(videosWatched(), 1));
}

bool LevelPassManager::AdvancedRewardCanReceive(int level) const {
    int needed = 0;
    // The needs add up over the levels: with steps of 2 and 3 at levels 1 and 2, level 2 needs 5
    // videos. A level without a step of its own still needs those before it, and with no steps at
    // all the need is 0.
    for (const Step& step : stepsOf(levelsUpTo(level))) needed += step.videos;
    return videosWatched() >= needed;
}

bool LevelPassManager::IsLock(int level) const { return grade() < level || !AdvancedRewardCanReceive(level); }

int LevelPassManager::GetVideoTime(int& needWatch) const {
    int videos = videosWatched();
    needWatch = 0;
    for (const Step& step : stepsOf(levelsUpTo(grade()))) {
        // Unlike in positionIn, a step that is just filled counts as done. For steps of 2 and 3, 2
        // videos return 0 with needWatch 3, and 4 videos return 2 with needWatch 3. Once the steps
        // are covered, the surplus is returned.
        if (videos >= step.videos) videos -= step.videos;
        else if (needWatch == 0) needWatch = step.videos;
    }
    return videos;
}

// Level 1 sits at index 0. When the videos reach beyond the last step the level is 0, and the max
// turns the resulting -1 into 0.
int LevelPassManager::FindCenterPos() const { return std::max(positionIn(stepsOf(levelsUpTo(grade()))).level - 1, 0); }

bool LevelPassManager::CanShowPassUnLock(int level) const {
    int needed = 0;
    for (const Step& step : stepsOf(levelsUpTo(level))) {
        needed += step.videos;
        // Needs an exact hit on the running sum: steps of 2 and 3 give true at 2 and 5 videos, but
        // false at 3 and 4.
        if (needed == videosWatched()) return true;
    }
    return false;
}

std::array<int, 2> LevelPassManager::GetPassadData() const {
    // Goes through the whole pass, not just the levels up to the grade as FindCenterPos does.
    const Position position = positionIn(stepsOf(levels()));
    return {position.number, position.videos};
}
