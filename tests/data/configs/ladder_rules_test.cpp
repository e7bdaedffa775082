// The rules of what a player climbs: each step follows on the last, and is no easier or poorer.
#include "engine/services/format.h"
#include "table_rules.h"

namespace {

using enum RewardItemType;

// Checks the tables through which a player advances: chapters, grades, the pass, divisions and
// leaderboards. Chapters and divisions are compared with the row before, which is found by id
// minus one, so their ids must count up without a gap. Their first row is a placeholder that only
// serves as the predecessor of row 1. Rewards of chapters and of the pass are also looked up in
// the tables of things, so that no step promises what does not exist.
class LadderRules : public TableRules {
protected:
    // An empty list has to be refused by hand, because all_of is true for an empty range.
    bool allExist(RewardItemType type, const std::vector<int>& ids) {
        return !ids.empty() && std::ranges::all_of(ids, [&](int id) { return exists({type, id}); });
    }
};

TEST_F(LadderRules, Chapters) {
    // The count is the placeholder plus twenty chapters. A wrong count stops the test before
    // chapters[0] is read.
    ASSERT_EQ(chapters.size(), 21u);
    EXPECT_TRUE(countsUp(chapters, &ChapterConfig::Chapter::id, 0));
    EXPECT_TRUE(chapters[0].map.empty());
    std::vector<int> mapsWon;
    for (const auto& chapter : withoutPlaceholder(chapters)) {
        SCOPED_TRACE(chapter.id);
        const auto& before = chapters.at(chapter.id - 1);
        EXPECT_TRUE(within(chapter.num, 1, 10)) << "the widget has ten dots";
        // The chapter before sets the lower bound: after difficulty 3 a 2 fails, while another 3
        // passes. The gold further down must grow each time.
        EXPECT_TRUE(within(chapter.difficulty, before.difficulty, 5));
        EXPECT_TRUE(within(chapter.aiLevel, before.aiLevel, 9));
        EXPECT_GT(chapter.rewardGoldEx, before.rewardGoldEx);
        // This stops the test on an empty list, as map[0] is read next.
        ASSERT_TRUE(allExist(Map, chapter.map));
        EXPECT_EQ(chapter.rewardMap, chapter.map[0]);
        EXPECT_TRUE(allExist(Skin, chapter.heroSuitIDsAI));
        EXPECT_TRUE(allExist(Weapon, chapter.weaponIDsAI));
        EXPECT_FALSE(chapter.skinIDsAI.empty());
        EXPECT_TRUE(std::ranges::all_of(chapter.skinIDsAI, [](int colour) { return within(colour, 0, 17); }));
        EXPECT_TRUE(chapter.rewardWeapon == 0 || exists({Weapon, chapter.rewardWeapon}));
        EXPECT_EQ(chapter.rewardSilverCard, 0) << "silver cards are shown but never paid";
        expectText(engine::format("Chapter/Difficulty{0}", chapter.difficulty));
        // Only a chapter with a single map counts here, so maps may repeat among chapters that
        // offer several.
        if (chapter.map.size() == 1) mapsWon.push_back(chapter.map[0]);
    }
    EXPECT_TRUE(allDiffer(mapsWon));
}

TEST_F(LadderRules, Grades) {
    const auto& grades = tables.GetGradeConfig().list;
    // The pass may not have more levels than there are grades, and forty grades are the least in
    // any case.
    ASSERT_GE(std::ssize(grades), std::max(40, tables.GetPassConfig().GetMaxLevel()));
    EXPECT_TRUE(countsUp(grades, &GradeConfig::Grade::grade, 0));
    EXPECT_GE(grades[0].exp, 1);
    // Neighbours may be equal but never fall. As the first is at least 1, so are all the others.
    EXPECT_TRUE(std::ranges::is_sorted(grades, {}, &GradeConfig::Grade::exp));
    // These two only name the grades at which the code opens the modes.
    EXPECT_EQ(system.levelUnlock, 5);
    EXPECT_EQ(system.divisionUnlock, 10);
}

TEST_F(LadderRules, Pass) {
    const auto& levels = tables.GetPassConfig().passList;
    EXPECT_TRUE(countsUp(levels, &PassConfig::Pass::level, 1));
    for (const auto& level : levels) {
        SCOPED_TRACE(level.level);
        EXPECT_FALSE(level.nomalRewardTypes.empty() || level.advancedRewardTypes.empty());
        ASSERT_EQ(level.nomalRewardTypes.size(), level.nomalRewardIDs.size());
        ASSERT_EQ(level.advancedRewardTypes.size(), level.advancedRewardIDs.size());
        // Though the field is a list, it must hold exactly one number.
        EXPECT_TRUE(level.advancedRewardADTimes.size() == 1 && level.advancedRewardADTimes[0] >= 1);
    }
    // Both sides of the pass go into one collection, so that the count below spans the whole pass.
    // Gold may repeat, since its id is an amount.
    Things rewards = thingsAt(UnlockItemSource::LEVEL_PASS);
    rewards.merge(thingsAt(UnlockItemSource::ADVANCED_LEVEL_PASS));
    for (const Thing& reward : rewards) {
        SCOPED_TRACE(engine::format("type {0}, id {1}", reward.type, reward.id));
        // This relies on the order of the enumerators: a new type placed before Skin would be let
        // through.
        EXPECT_TRUE(reward.type <= Skin && exists(reward));
        EXPECT_TRUE(reward.type == Gold || rewards.count(reward) == 1);
    }
}

TEST_F(LadderRules, Divisions) {
    constexpr int starsPerTier = 5;
    const auto& divisions = tables.GetDivisionConfig().divisions;
    const auto& steps = system.winDidvision;
    ASSERT_GE(steps.size(), 6u);
    EXPECT_TRUE(rises(withoutPlaceholder(steps)));
    EXPECT_TRUE(countsUp(divisions, &DivisionConfig::Division::id, 0));
    // The one left over is the placeholder: 31 rows would be 1 + 6 * 5, so each tier is full.
    EXPECT_EQ(divisions.size() % starsPerTier, 1u);
    EXPECT_EQ(divisions.at(1).min, 0);
    EXPECT_EQ(divisions.at(1).dropKey, 1) << "points have no floor of their own";
    // The top is where the last division begins, not its max.
    EXPECT_EQ(system.maxDivision, divisions.back().min);
    for (const auto& division : withoutPlaceholder(divisions)) {
        SCOPED_TRACE(division.id);
        const auto& below = divisions.at(division.id - 1);
        // Each division starts where the one below ends, without gap or overlap. The first starts
        // at 0, so the placeholder must have a max of 0.
        EXPECT_EQ(division.min, below.max);
        EXPECT_LT(division.min, division.max);
        EXPECT_GT(division.aimScore, below.aimScore);
        // Integer division groups the ids by five: 1 to 5 give 1, and 6 gives 5 / 5 + 1 = 2.
        EXPECT_EQ(division.idDivision, (division.id - 1) / starsPerTier + 1);
        EXPECT_TRUE(within(division.aiLevel, below.aiLevel, 9));
        EXPECT_GE(division.rewardGold, below.rewardGold);
        const bool fallsOnASafeOne = division.dropKey == 0 && below.dropKey == 1 && below.id > 1;
        // The steps rise, so the last is the largest. If it were 30 and the division below went
        // from 100 to 120, a loss at 120 would land on 90, beneath its floor.
        EXPECT_TRUE(!fallsOnASafeOne || below.max - below.min >= steps.back()) << "one loss could leap over it";
        expectText(division.title);
    }
}

TEST_F(LadderRules, DivisionRewards) {
    const auto& rewards = tables.GetDivisionRewardConfig().divisionRewards;
    EXPECT_TRUE(countsUp(rewards, &DivisionRewardConfig::DivisionReward::id, 1));
    int lastDivision = 0;
    for (const auto& reward : rewards) {
        SCOPED_TRACE(reward.id);
        // Divisions may be skipped but neither repeated nor taken out of order: after 5 comes 6 or
        // higher.
        EXPECT_TRUE(within(reward.divisionId, lastDivision + 1, tables.GetDivisionConfig().divisions.back().id));
        EXPECT_GT(reward.rewardGold, 0);
        EXPECT_EQ(reward.rewardGoldKeys, 0) << "keys are shown but never paid";
        lastDivision = reward.divisionId;
    }
}

TEST_F(LadderRules, Boards) {
    const auto& boards = tables.GetLeaderboardConfig().leaderboardRewardInfos;
    EXPECT_EQ(boards.size(), 4u);
    EXPECT_TRUE(countsUp(boards, &LeaderboardConfig::LeaderboardRewardInfo::id, 1));
    std::vector<std::pair<int, int>> claims;
    for (const auto& board : boards) {
        SCOPED_TRACE(board.id);
        EXPECT_TRUE(rises(board.rewardScore));
        EXPECT_EQ(board.rewardid.size(), board.rewardScore.size());
        // The red dot looks for frames on the all-time boards and for pendants on the weekly ones.
        const int kind = board.id % 2 == 1 ? 1 : 2;
        // One comparison settles kind and length: three scores on board 3 need the types {1, 1,
        // 1}.
        EXPECT_EQ(board.rewardType, std::vector(board.rewardScore.size(), kind));
        // Boards 1 and 3 share a kind, so a threshold of 100 on both would clash, while board 2
        // may use 100 as well.
        for (int threshold : board.rewardScore) claims.emplace_back(kind, threshold);
    }
    EXPECT_TRUE(allDiffer(claims)) << "a claim is stored by kind and threshold alone";
}

}  // namespace
