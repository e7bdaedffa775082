// A clock that is wrong for a while.
#include "meta/progress_test.h"

using namespace meta;
using engine::TimeSpan;
using enum Rank::RankBuffType;

namespace {

using Clocks = ProgressTest;

TEST_F(Clocks, OneThatWasAheadMakesNobodyWaitLongerThanUsual) {
    // Everything that has a waiting time is used up while the clock is ahead, so the saved times
    // lie about 1500 days in the future once it is set back.
    wallClock().advance(TimeSpan::fromDays(1500));
    Restart();
    while (gold().canBuyGold()) gold().buyGold(1);
    tasks().CheckNewTask();
    tasks().RefreshTask();
    ranks().activeRankBuff(KratosGlory);

    wallClock().advance(TimeSpan::fromDays(-1500));
    Restart();
    EXPECT_FALSE(gold().canBuyGold());
    // One refresh was used, and it comes back after an ordinary day, as the 3 at the end shows.
    EXPECT_EQ(tasks().refreshCount, 2);
    EXPECT_EQ(tasks().refreshDataTime, engine::DateTime::of(2031, 3, 11).ticks);
    EXPECT_FALSE(ranks().getRankBuffByType(KratosGlory).Over());

    // One second past the longest time a buff may last.
    wallClock().advance(TimeSpan::fromMinutes(tables().GetSystemConfig().rankBuffMaxTime) + TimeSpan::fromSeconds(1));
    Restart();
    EXPECT_TRUE(ranks().getRankBuffByType(KratosGlory).Over());

    wallClock().advance(TimeSpan::fromDays(1));
    EXPECT_TRUE(gold().canBuyGold());
    EXPECT_EQ(tasks().refreshCount, 3);
}

}  // namespace
