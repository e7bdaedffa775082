// The daily task, and the scores and rewards of the leaderboards.
#include "data/red_dot_manager.h"
#include "meta/boards/leaderboard_backend.h"
#include "meta/boards/leaderboard_reward_manager.h"
#include "meta/progress_test.h"

using namespace meta;
using namespace testing;
using Duel::DuelType;

namespace {

// The only task: three rounds with weapon 8 against a normal computer player, for 70 gold.
struct Task : ProgressTest {
    Task() {
        // Being the only row, this task is also what a swap or a new day brings, so the tests
        // needn't know which one was drawn.
        Edit<TaskConfig>([](TaskConfig& table) { table.tasks = {{1, "", 70, 1, 1, 8, 2, 3}}; });
    }
    static void WinRound() { tasks().CheckTaskFinish(DuelType::One, 5, 8); }
};

TEST_F(Task, CountsOnlyTheRightRoundsAndPaysOnce) {
    // These three differ from WinRound in one argument each, and none may count.
    tasks().CheckTaskFinish(DuelType::Two, 5, 8);
    tasks().CheckTaskFinish(DuelType::One, 7, 8);
    tasks().CheckTaskFinish(DuelType::One, 5, 7);
    WinRound();
    WinRound();
    Restart();
    // Two rounds count so far. Had one of the wrong ones counted too, the task would be complete
    // and the gold 85.
    EXPECT_EQ(gold().getGold(), 15);
    WinRound();
    EXPECT_THAT(screens().goldPopups,
                ElementsAre(Pair(70, "<color=#FFFC25>" + localized("UI/TASK/Completed") + "</color>")));
    Restart();
    // A fourth right round, after a restart, neither pays again nor raises the count above 3.
    WinRound();
    EXPECT_EQ(gold().getGold(), 15 + 70);
    EXPECT_EQ(tasks().curTaskFinishCount, 3);
}

TEST_F(Task, SwapsComeBackAtLocalMidnight) {
    WinRound();
    // A swap costs one of the three for the day and throws away the progress made.
    tasks().RefreshTask();
    EXPECT_EQ(tasks().curTaskFinishCount, 0);
    WinRound();
    // now() is local time, so this stops one second before the player's midnight. The restart
    // shows that the swaps left and the progress are both stored.
    wallClock().advance(engine::DateTime::of(2031, 3, 10, 23, 59, 59) - wallClock().now());
    Restart();
    EXPECT_EQ(tasks().refreshCount, 2);
    EXPECT_EQ(tasks().curTaskFinishCount, 1);

    // It is now 11 March for the player but still 22:00 on 10 March in UTC, so the new day follows
    // the local date.
    wallClock().advance(engine::TimeSpan::fromSeconds(1));
    tasks().CheckNewTask();
    EXPECT_EQ(tasks().refreshCount, 3);
    EXPECT_EQ(tasks().curTaskFinishCount, 0);
    // The next change is due at the midnight that begins 12 March.
    EXPECT_EQ(tasks().refreshDataTime, engine::DateTime::of(2031, 3, 12).ticks);
}

using Boards = ProgressTest;

TEST_F(Boards, NewScoresReachTheServiceAndTheScreens) {
    // Stands in for the service and keeps the name of the board and the total of each report.
    struct Service : LeaderboardEditorManager {
        void ReportScore(int overall, int, const std::string&, const std::string& kind) override {
            reports.emplace_back(kind, overall);
        }
        std::vector<std::pair<std::string, int>> reports;
    };
    // Provided before the first AddCup, so that the reports arrive here.
    const Service& service = engine::device().provide<LeaderboardEditorManager, Service>();
    std::vector<LeaderBoardBtnType> told;
    CupManager::getInstance().cupRefreshEvent.add(nullptr, [&](LeaderBoardBtnType type) { told.push_back(type); });
    CupManager::getInstance().AddCup(LeaderBoardBtnType::Trophy, 30);
    // A total can't fall below zero: taking one medal from a new player reports 0, and listeners
    // are still told.
    CupManager::getInstance().AddCup(LeaderBoardBtnType::Medal, -1);
    EXPECT_THAT(service.reports, ElementsAre(Pair("Trophy", 30), Pair("Medal", 0)));
    EXPECT_THAT(told, ElementsAre(LeaderBoardBtnType::Trophy, LeaderBoardBtnType::Medal));
}

TEST_F(Boards, ARewardWaitsUntilItIsClaimed) {
    // One reward row, which a best rank of 10 or better earns and which gives frame 2.
    Edit<LeaderboardConfig>([](auto& table) { table.leaderboardRewardInfos[0] = {1, {1, 1}, {1, 10}, {1, 2}}; });
    // Asks the manager anew each time, so the same check works before and after the restart.
    const auto waits = [] {
        return LeaderboardRewardManager::Instance().CheckRewardCanCliam(LeaderboardRewardType::trophyoverall);
    };
    EXPECT_FALSE(waits());
    // Rank 9 is within the ten, so the reward starts to wait without any further call.
    user().Bestoverallrank = 9;
    EXPECT_TRUE(waits());
    LeaderboardRewardManager::Instance().SetRewardisClaimbyRanid(1, 10, 2);
    Restart();
    // The claim is stored, so the reward doesn't wait again although the best rank is still 9.
    EXPECT_FALSE(waits());
    EXPECT_TRUE(skins().checkFrameIsUnlock(2));
    // The claim holds for the first id alone; the same rank under id 2 stays open.
    EXPECT_FALSE(LeaderboardRewardManager::Instance().GetRewardisClaimbyRanid(2, 10));
    EXPECT_TRUE(RedDotManager::Instance().GetRedDotState(RedDotType::changeSkin));
}

TEST_F(Boards, ClaimableRewardsComeFirstAndClaimedOnesLast) {
    using Row = LeaderboardRewardItemData;
    // The claimed row has the smallest rank, so sorting by rank alone would put it first and fail
    // the test.
    std::vector<Row> rows{{.rankid = 50, .canCliam = true},
                          {.rankid = 10, .isClaim = true},
                          {.rankid = 100},
                          {.rankid = 20, .canCliam = true}};
    // CompareTo gives a negative number when left comes first; sort needs that turned into a
    // strict "less than". Rows of the same kind go by rank, 20 before 50.
    std::ranges::sort(rows, [](const Row& left, const Row& right) { return left.CompareTo(right) < 0; });
    const auto rank = [](int id) { return Field(&Row::rankid, id); };
    EXPECT_THAT(rows, ElementsAre(rank(20), rank(50), rank(100), rank(10)));
}

}  // namespace
