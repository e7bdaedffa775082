// Looking up what a player climbs: chapters, divisions, the pass and the boards.
#include "data/configs/chapter_config.h"
#include "data/configs/division_config.h"
#include "data/configs/division_reward_config.h"
#include "data/configs/leaderboard_config.h"
#include "data/configs/pass_config.h"
#include "data/configs/rows.h"

// An id without a row gets a made chapter: a copy of the last row, renumbered and one AI level
// higher. The rise doesn't accumulate: if the table ends at chapter 10 with AI level 6, chapters
// 11 and 30 both get 7.
const ChapterConfig::Chapter& ChapterConfig::getChapter(int id) const {
    if (const Chapter* chapter = rows::with(chapters, &Chapter::id, id)) return *chapter;

    Chapter copy = chapters.empty() ? Chapter() : chapters.back();
    copy.id = id;
    ++copy.aiLevel;
    // An id asked for before keeps its stored entry, since try_emplace never overwrites.
    return madeChapters.try_emplace(id, std::move(copy)).first->second;
}

const DivisionConfig::Division& DivisionConfig::getDivision(int id) const {
    constexpr int firstDivision = 1;
    // The id is used as a position, so 0 yields the placeholder row, not division 1.
    return rows::atOr(divisions, id, firstDivision);
}

const DivisionRewardConfig::DivisionReward* DivisionRewardConfig::getDivisionReward(int id) const {
    return rows::with(divisionRewards, &DivisionReward::id, id);
}

const PassConfig::Pass* PassConfig::GetPass(int level) const { return rows::with(passList, &Pass::level, level); }

// Reads the last row without searching, so the rows must rise by level.
int PassConfig::GetMaxLevel() const { return passList.empty() ? 0 : passList.back().level; }

const LeaderboardConfig::LeaderboardRewardInfo* LeaderboardConfig::GetLeaderboardData(int id) const {
    return rows::with(leaderboardRewardInfos, &LeaderboardRewardInfo::id, id);
}
