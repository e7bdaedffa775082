// Points, divisions, boosts and rewards of the rank mode.
#include "meta/progress_test.h"

using namespace meta;
using namespace testing;
using engine::TimeSpan;
using enum Rank::RankPointType;
using enum Rank::RankBuffType;

namespace {

// Three divisions of 100 points, of which the first protects. With 25 weapons a win counts one and a half times.
struct Ladder : ProgressTest {
    // The edits are replayed on a restart, and the unlocked weapons come back from the save, so
    // the ladder stays the same throughout a test.
    Ladder() {
        Edit<DivisionConfig>([](DivisionConfig& table) {
            table.divisions.resize(4);
            for (int id = 1; id <= 3; ++id) {
                // Neighbours share a border: division 1 is 0 to 100, division 2 is 100 to 200. A
                // player with exactly 100 points counts as division 2.
                table.divisions[id].min = (id - 1) * 100;
                table.divisions[id].max = id * 100;
                table.divisions[id].dropKey = id == 1 ? 1 : 0;
            }
        });
        Edit<DivisionRewardConfig>([](auto& table) { table.divisionRewards = {{1, 2, 0, 30}, {2, 3, 0, 80}}; });
        // Indexed by the length of the streak: the first win or loss in a row is worth 10, the
        // second 11, the fifth 14.
        Edit<SystemConfig>([](SystemConfig& config) { config.winDidvision = {0, 10, 11, 12, 13, 14}; });
        // Runs until the count is reached, not up to a fixed id, because a new player already owns
        // some weapons.
        for (int weapon = 1; weapons().countOwned() < 25; ++weapon) weapons().unlock(weapon);
    }

    // 'W' is a won battle. Says whether the last one ended the match.
    static bool Play(int points, std::string_view battles) {
        // The points are written before Refresh and gameStart, so that the match begins from them
        // and not from those of an earlier Play.
        user().rankPoint = points;
        ranks().Refresh();
        ranks().gameStart();
        for (const char battle : battles) {
            if (battle == 'W') ranks().win();
            else ranks().loss();
        }
        // Asked once, after the last battle. When the match is over, this also reports the result
        // to the screens.
        return ranks().checkBattleEnd();
    }
};

TEST_F(Ladder, StreaksDecideTheLines) {
    struct Case {
        int from;
        const char* battles;
        std::vector<Rank::RankPointInfo> lines;
        int to;
    };
    // Wins are multiplied by 1.5 and halves go up: 11 gives 17 and 13 gives 20, so five wins make
    // 91. A change of result starts the streak again. From 105 the first loss leads to 95, inside
    // the protecting division, so the second loss of 11 is given back. From 290 a win stops at the
    // top, 300, though its line still says 15. A sixth loss stays at the fifth step.
    const Case cases[] = {
        {0, "WWWWW", {{First, 15}, {Double, 17}, {Triple, 18}, {Quadra, 20}, {Penta, 21}}, 91},
        {150, "LLWL", {{First, -10}, {Double, -11}, {First, 15}, {First, -10}}, 134},
        {105, "LL", {{First, -10}, {Double, -11}, {Protect, 11}}, 95},
        {290, "W", {{First, 15}}, 300},
        {290, "LLLLLL", {{First, -10}, {Double, -11}, {Triple, -12}, {Quadra, -13}, {Penta, -14}, {Penta, -14}}, 216},
    };
    for (const Case& match : cases) {
        SCOPED_TRACE(match.battles);
        Play(match.from, match.battles);
        EXPECT_EQ(ranks().GetRankPointInfos(), match.lines);
        EXPECT_EQ(ranks().getCurrRankPoint(), match.to);
    }
}

TEST_F(Ladder, AMatchIsFiveBattlesAndThreeWinIt) {
    EXPECT_FALSE(Play(0, "WWWW"));
    EXPECT_TRUE(Play(0, "WLWLW"));
    EXPECT_EQ(ranks().getRankAddRate(), 50);
    // Both losses happen in the protecting division and are given back, so three single wins of 15
    // remain.
    EXPECT_EQ(ranks().ballteEndScore(), 45);
    EXPECT_TRUE(Play(0, "LLWWL"));
    // The unfinished match of four wins left no result; the two finished ones left one each.
    EXPECT_THAT(screens().rankResults, ElementsAre(true, false));
    Play(0, "L");
    // The rate belongs to what was just played: after a loss it is 0, although the 25 weapons are
    // still owned.
    EXPECT_EQ(ranks().getRankAddRate(), 0);
}

TEST_F(Ladder, ARestartFindsADivisionForAnyPoints) {
    // Points below the ladder fall into the first division, and the very top of the ladder belongs
    // to the last.
    for (const auto& [points, division] : {std::pair{-5, 1}, {99, 1}, {100, 2}, {300, 3}}) {
        user().rankPoint = points;
        Restart();
        EXPECT_EQ(ranks().getCurrRank(), division) << points;
    }
}

TEST_F(Ladder, ARewardIsPaidOnceThoughItsDivisionIsReachedTwice) {
    Ids reached;
    ranks().onDivisionAcquired.add(nullptr, [&](int division) { reached.push_back(division); });
    // 90 + 15 = 105 crosses into division 2, which is what reward 1 asks for. Reward 2 needs
    // division 3.
    Play(90, "W");
    EXPECT_TRUE(ranks().canReveiveReward(1));
    EXPECT_FALSE(ranks().canReveiveReward(2));
    ranks().receiveReward(1);
    // 105 - 10 = 95 drops to division 1, and 95 + 15 = 110 climbs back, so division 2 is announced
    // a second time.
    Play(105, "LW");
    EXPECT_THAT(reached, ElementsAre(2, 1, 2));
    Restart();
    EXPECT_FALSE(ranks().canReveiveReward());
    // Asking again for a paid reward changes nothing: the gold is the 15 of a new player plus one
    // payment of 30.
    ranks().receiveReward(1);
    EXPECT_EQ(gold().getGold(), 15 + 30);
}

TEST_F(Ladder, BoostsOutlastARestartButNotTheirMinutes) {
    EXPECT_TRUE(ranks().activeRankBuff(KratosGlory));
    // The start is stored in local time, 11:00 for 9:00 UTC.
    EXPECT_EQ(user().rankBuffs[0], R"({"buffType":0,"countType":0,"count":0,"time":"2031031011:00:00"})");
    EXPECT_TRUE(ranks().activeRankBuff(KratosAegis));
    // Exactly at the limit the boost still runs, which is why it can't be activated again below.
    wallClock().advance(TimeSpan::fromMinutes(tables().GetSystemConfig().rankBuffMaxTime));
    Restart();
    EXPECT_FALSE(ranks().activeRankBuff(KratosGlory));
    Play(150, "WL");
    // The win brings its usual 15 and another 10 from KratosGlory. The loss leaves no line,
    // because KratosAegis covers it.
    EXPECT_THAT(ranks().GetRankPointInfos(), ElementsAre(FieldsAre(First, 25)));

    wallClock().advance(TimeSpan::fromSeconds(1));
    Play(150, "WL");
    // One second past the limit both boosts are gone: 150 + 15 - 10.
    EXPECT_EQ(ranks().getCurrRankPoint(), 155);
}

TEST_F(Ladder, AStoredBoostKeepsItsKindAndABrokenOneDoesNotRun) {
    // Boosts are stored as JSON pieces joined by '@'. The first is sound, the second has a time
    // that can't be read and the third is not JSON; neither may spoil the first.
    preferences().setString("USER_RANK_BUFFS_KEY", R"({"buffType":1,"countType":1,"count":2}@{"time":"soon"}@{broken)");
    Restart();
    EXPECT_TRUE(ranks().getRankBuffByType(KratosGlory).Over());
    Play(150, "LL");
    // The covered first loss leaves no line but still counts for the streak, so the next is a
    // Double of 11.
    EXPECT_THAT(ranks().GetRankPointInfos(), ElementsAre(FieldsAre(Double, -11)));
}

}  // namespace
