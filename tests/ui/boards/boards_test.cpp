/*
 * Drives the leaderboard pages and the reward chest by taps and checks what they show, store and
 * report. Where a test needs a board to answer, a scripted service keeps the receivers that the
 * page hands over, and `send` later calls one of them with made-up rows. The page must therefore
 * have asked for its boards before `send` is called, or the lookup of the receiver throws. The
 * chest's tests do without that service: they set a best rank in the player's data and read the
 * bands of places from the cells.
 */
#include <gmock/gmock.h>

#include "data/configs/configs_manager.h"
#include "data/configs/leaderboard_config.h"
#include "data/time/time_manager.h"
#include "engine/services/wall_clock.h"
#include "meta/boards/leaderboard_backend.h"
#include "meta/boards/leaderboard_reward_manager.h"
#include "meta/skins/skin_manager.h"
#include "support/home_test.h"
#include "support/scripted_account.h"
#include "ui/boards/board_terms.h"
#include "ui/boards/leader_server_view.h"
#include "ui/boards/leaderboard_item.h"
#include "ui/boards/openers.h"

using namespace engine;
using namespace testing;
using enum LeaderboardRewardType;

namespace {

struct ScriptedBoards : LeaderboardEditorManager {
    std::map<LeaderboardRewardType, Receiver> receivers;
    std::vector<int> reportedScores;

    void ReportScore(int overall, int, const std::string&, const std::string&) override {
        reportedScores.push_back(overall);
    }
    // Answers nothing by itself. It keeps copies of the receivers, so a test decides when and in
    // which order the boards arrive, even after their page has closed. A further load replaces all
    // four.
    void LoadLeaderboard(const Receiver& trophyWeek, const Receiver& trophyAll, const Receiver& medalWeek,
                         const Receiver& medalAll) override {
        receivers = {
            {trophyweekly, trophyWeek}, {trophyoverall, trophyAll}, {medalweekly, medalWeek}, {medaloverall, medalAll}};
    }
};

using BoardsWithoutService = HomeTest;

struct Boards : HomeTest {
    // Signs in before the page opens, so that the page asks for its boards at once and `send`
    // finds their receivers.
    void open() {
        account.isSignedIn = true;
        UIHandler::ShowLeaderboardView();
        wait();
    }

    // Plays the service's answer for one board. Rivals take ranks 1 to `others` with scores
    // falling from 8999, and the player's own row comes last whatever its rank: 2 others with own
    // rank 7 make three rows.
    void send(LeaderboardRewardType board, int others, int ownRank, int ownScore = 0) {
        const std::string kind = board == trophyoverall || board == medaloverall ? "AllTime" : "Weekly";
        LeaderboardData data;
        for (int rank = 1; rank <= others; ++rank)
            data.allItemData.push_back(
                {rank, format("Rival {0}", rank), 9000 - rank, 1 + rank % 72, rank % 13, rank % 13, false, kind});
        data.allItemData.push_back({ownRank, "Me", ownScore, 46, 0, 0, true, kind});
        // The receiver gets a pointer to a local, which is gone when `send` returns.
        service.receivers.at(board)(&data);
        wait(0.1f);
    }

    // Reads the rows that are active now, which for a long board are far fewer than its entries.
    static std::vector<std::string> namesInList() {
        std::vector<std::string> names;
        for (const Object* const row : object("List/Rows").children())
            if (row->active()) names.push_back(row->need<VyrLeaderboardItem>()._userName->shown());
        return names;
    }

    ScriptedAccount& account = device.provide<ServerManagerEditor, ScriptedAccount>();
    ScriptedBoards& service = device.provide<LeaderboardEditorManager, ScriptedBoards>();
};

struct Chest : HomeTest {
    // Replaces the numbers of each row but keeps its id, so the tests know the bands: the ends 1,
    // 10, 20, 50, 100 and 200 are shown as "1", "2-10", "11-20", "21-50", "51-100" and "101-200".
    Chest() {
        for (auto& row : ConfigsManager::getInstance().table<LeaderboardConfig>().leaderboardRewardInfos)
            row = {row.id, {1, 1, 1, 1, 1, 2}, {1, 10, 20, 50, 100, 200}, {1, 2, 3, 4, 5, 6}};
    }
    void open(LeaderboardRewardType board) {
        UIHandler::ShowLeaderboardRewardView(board);
        wait();
    }
    static std::vector<std::string> places() {
        std::vector<std::string> bands;
        for (const Object* const cell : object("Cells").children())
            if (cell->active()) bands.push_back(cell->below<Label>()->shown());
        return bands;
    }
};

}  // namespace

TEST_F(BoardsWithoutService, SaySoAndOfferNothing) {
    goHome();
    tap("Trophies");
    EXPECT_EQ(text("SignedOut/Text"), "No leaderboard service is connected.");
    EXPECT_FALSE(shown("SignIn") || shown("Chest") || shown("Tabs"));
}

TEST_F(BoardsWithoutService, AreEmptyForSomebodyWhoIsSignedIn) {
    device.provide<ServerManagerEditor, ScriptedAccount>().isSignedIn = true;
    goHome();
    tap("Trophies");
    tap("MedalWeek");
    EXPECT_TRUE(shown("Boards/Empty"));
    EXPECT_FALSE(shown("Loading"));
    EXPECT_FALSE(shown("Own"));
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("leaderboard_changepage"), HasSubstr("enter_type=e_3"))));

    tap("Help");
    tap("LeaderboardTips/Panel/Main");
    tap("Chest");
    EXPECT_EQ(text("LeaderboardReward/Panel/Title"), "Weekly rewards");
    tap("LeaderboardReward/Panel/Close");
    tap("Leaderboard/Safe/Back");
    EXPECT_FALSE(shown("Leaderboard"));
}

TEST_F(Boards, AFailedSignInCanBeTriedAgainAndALateAnswerDoesNoHarm) {
    UIHandler::ShowLeaderboardView();
    wait();
    tap("SignIn");
    EXPECT_TRUE(shown("Loading"));
    account.answer(false);
    EXPECT_FALSE(shown("Loading"));
    tap("SignIn");
    account.succeed();
    EXPECT_FALSE(shown("SignIn"));
    tap("Back");
    // The page has closed, but the service still holds its receiver. The answer brings rank 2, and
    // none of it may reach the player's data.
    send(trophyoverall, 3, 2);
    EXPECT_EQ(user().Bestoverallrank.get(), UserDataManager::noRank);
}

TEST_F(Boards, PinTheLastRowOfTheBoardInView) {
    open();
    send(medaloverall, 2, 0);
    EXPECT_FALSE(shown("Own"));
    EXPECT_FALSE(shown("Empty")) << "the board in view is still on its way";
    tap("MedalAll");
    // This board is not in view, so its three rivals must not replace the two of the medal board.
    // Own rank 0 means unranked and is written as a dash.
    send(trophyweekly, 3, 7);
    EXPECT_THAT(namesInList(), ElementsAre("Rival 1", "Rival 2"));
    EXPECT_EQ(text("Own/Rank"), "-");
    EXPECT_THAT(look::problems(object("Leaderboard")), IsEmpty());

    // 999 is the last rank written out; from 1000 on it is "999+". Going down to 4 afterwards
    // shows that the row is written anew with each answer.
    for (const auto& [rank, written] : {std::pair{999, "999"}, {1000, "999+"}, {4, "4"}}) {
        send(medaloverall, 2, rank);
        EXPECT_EQ(text("Own/Rank"), written);
    }
    send(medaloverall, 2, 3);
    EXPECT_EQ(component<Image>("Own/Medal").picture, "icons/c_medal_3");
}

TEST_F(Boards, AThousandRowsNeedOnlyThoseInSight) {
    open();
    send(trophyweekly, 1000, 1200);
    // Zero is the lower end of the list, where the last rival stands.
    component<ScrollView>("Boards/List").setVertical(0);
    wait();
    EXPECT_THAT(namesInList(), Contains("Rival 1000"));
    // Rows are reused while scrolling: a thousand entries get by with six objects at most.
    EXPECT_LE(object("List/Rows").children().size(), 6u);

    send(medalweekly, 1000, 5);
    tap("MedalWeek");
    // The list was left at its end, so Rival 1 is in sight only if the other board starts from the
    // top.
    EXPECT_THAT(namesInList(), Contains("Rival 1"));
}

TEST_F(Boards, TheBestRankOnlyImprovesAndAWeeksOnlyWhenItIsOver) {
    TimeManager::Instance().targetTime = the<WallClock>().now() + TimeSpan::fromDays(1);
    open();
    // 40 is taken, 15 improves on it, and 90 is worse. The 0 is smaller than 15 but means no rank,
    // so it must not count as an improvement.
    for (const int rank : {40, 15, 90, 0}) send(trophyoverall, 1, rank);
    EXPECT_EQ(user().Bestoverallrank.get(), 15);

    send(medalweekly, 1, 8);
    EXPECT_EQ(user().Bestmedalweekly.get(), UserDataManager::noRank);
    // An empty time lies in the past, so the week counts as over and the same rank 8 is now kept.
    TimeManager::Instance().targetTime = {};
    send(medalweekly, 1, 8);
    EXPECT_EQ(user().Bestmedalweekly.get(), 8);
}

TEST_F(Boards, OnlyTheTrophyBoardWritesTheTrophyCount) {
    user().TrophyNum = 50;
    open();
    send(medaloverall, 1, 2, 900);
    tap("MedalAll");
    EXPECT_EQ(user().TrophyNum.get(), 50);

    tap("TrophyAll");
    // The board knows 20 trophies and the device 50: the higher count stays and is reported to the
    // service. Below, the board's 80 is the higher one and is taken over.
    send(trophyoverall, 1, 2, 20);
    EXPECT_EQ(user().TrophyNum.get(), 50);
    EXPECT_THAT(service.reportedScores, ElementsAre(50));
    EXPECT_TRUE(shown("Chest/RedDot/Lit"));
    send(trophyoverall, 1, 2, 80);
    EXPECT_EQ(user().TrophyNum.get(), 80);
}

// Six bands make a page of four and a page of two. `Previous` on the first and a second `Next` on
// the last change nothing.
TEST_F(Chest, PagesByFoursAndNotPastItsEnds) {
    open(trophyoverall);
    tap("Previous");
    EXPECT_THAT(places(), ElementsAre("1", "2-10", "11-20", "21-50"));
    tap("Next");
    tap("Next");
    EXPECT_THAT(places(), ElementsAre("51-100", "101-200"));
    EXPECT_EQ(text("Pager/Page"), "2");
    tap("Previous");
    EXPECT_EQ(text("Pager/Page"), "1");
}

TEST_F(Chest, GivesWhatTheBestRankHasReachedOnce) {
    user().Bestoverallrank = 15;
    open(trophyoverall);
    // Rank 15 has reached the band 11-20 and the easier ones below it. Those can be claimed and
    // come first; "1" and "2-10" are left for the next page.
    EXPECT_THAT(places(), ElementsAre("11-20", "21-50", "51-100", "101-200"));
    EXPECT_THAT(look::problems(object("LeaderboardReward")), IsEmpty());
    tap("1/Claim");
    EXPECT_TRUE(Skin::SkinManager::getInstance().checkFrameIsUnlock(3));
    tap("CommonRewardView/Panel/Main");

    // A claimed band moves to the very end, behind those not yet reached. So "1" is now the fourth
    // cell, with a button that cannot be pressed.
    EXPECT_THAT(places(), ElementsAre("21-50", "51-100", "101-200", "1"));
    EXPECT_FALSE(component<Button>("4/Claim").interactable);
    tap("Next");
    EXPECT_THAT(places(), ElementsAre("2-10", "11-20"));
    EXPECT_TRUE(shown("2/Claimed"));
    EXPECT_FALSE(shown("2/Claim"));
}

TEST_F(BoardsWithoutService, EachBoardsDotGoesOutWithItsOwnRewards) {
    using enum LeaderboardRewardType;
    LeaderboardRewardManager& rewards = LeaderboardRewardManager::Instance();
    for (const LeaderboardRewardType board : {trophyweekly, trophyoverall, medaloverall, medalweekly}) {
        ui::bestRankOn(board) = 500;
        EXPECT_TRUE(rewards.CheckRewardCanCliam(board)) << int(board);
        const auto& row = *ConfigsManager::getInstance().GetLeaderboardConfig().GetLeaderboardData(int(board));
        // At rank 500 just the last reward of the board's row is within reach, so claiming it must
        // leave nothing to claim. The boards claimed earlier in the loop must not put out the dot
        // of the next one.
        rewards.SetRewardisClaimbyRanid(row.rewardType.back(), row.rewardScore.back(), row.rewardid.back());
        EXPECT_FALSE(rewards.CheckRewardCanCliam(board)) << int(board);
    }
}

TEST_F(Chest, AWeeksOpensWhenTheWeekIsOver) {
    WallClock& clock = the<WallClock>();
    clock.set(DateTime::of(2031, 3, 10, 9));
    TimeManager::Instance().targetTime = DateTime::of(2031, 3, 12, 12, 4, 30);
    open(medalweekly);
    // From the 10th at 9:00 to the 12th at 12:04:30 are 2 days, 3 hours, 4 minutes and 30 seconds.
    // The seconds are left out because they run on while the page opens.
    EXPECT_THAT(text("Locked/Time"), StartsWith("02:03:04:"));
    EXPECT_FALSE(shown("Cells"));
    clock.advance(TimeSpan::fromDays(3));
    wait();
    EXPECT_TRUE(shown("Cells"));
    EXPECT_FALSE(shown("Locked"));
}

TEST_F(BoardsWithoutService, TheServerPickerWaitsForAChoice) {
    const auto picker = ui::openPage<VyrLeaderServerView>("UI/Leaderboard/LeaderServerView");
    wait();
    EXPECT_FALSE(component<Button>("Main").interactable);
    tap("America");
    tap("Europe");
    // A second tap on the chosen server must not clear the choice.
    tap("Europe");
    EXPECT_TRUE(component<Toggle>("Europe").value);
    tap("Main");
    EXPECT_EQ(picker->serverIndex, 1);
    EXPECT_FALSE(shown("LeaderServerView"));
}
