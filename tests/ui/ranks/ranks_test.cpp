// The rank ladder by taps: its page, boosts, a match with its result, and the divisions' rewards.
#include <gmock/gmock.h>

#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "engine/services/wall_clock.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "meta/rank/rank_manager.h"
#include "platform/reachability.h"
#include "support/fight_screen_test.h"
#include "support/look_checks.h"
#include "ui/ranks/openers.h"
#include "ui/ranks/rank_info.h"

using Rank::RankBuffType;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

namespace {

// Common ground for the ladder tests. Its constructor runs before each test body, so the grade and
// the pass setting are in place before a page is loaded.
class Ranks : public FightScreenTest {
protected:
    Ranks() {
        Game::PlayerGradeManager::GetInstance().SetLevel(10);
        LevelPassManager::GetInstance().autoShow = false;
        clock().set(clock().utcNow());
    }

    static UserDataManager& user() { return UserDataManager::GetInstance(); }
    static Rank::RankManager& ranks() { return Rank::RankManager::getInstance(); }
    static engine::WallClock& clock() { return engine::the<engine::WallClock>(); }

    // Writing the points isn't enough: the manager has to be refreshed before a page reads the
    // division from it.
    static void setPoints(int points) {
        user().rankPoint = points;
        ranks().Refresh();
    }
    // Reads the open details dialog, one "description score" string for each line, in the order on
    // screen. It needs that dialog to be open.
    static std::vector<std::string> scoreLines() {
        std::vector<std::string> lines;
        for (engine::Object* const line : object("ScoreDetailDialog/Panel/Contents").children())
            lines.push_back(line->find("Desc")->need<engine::Label>().shown() + " " +
                            line->find("Score")->need<engine::Label>().shown());
        return lines;
    }

    // Loads the scene anew, so the page is built from the current data. A test can call it again
    // after changing the points, but references to widgets of the earlier page must not be kept.
    void openPage() {
        engine::the<engine::Scenes>().loadNow("Main");
        wait();
        tap("Ranked");
    }
    /// 'W' for a won battle, 'L' for a lost one.
    void play(std::string_view battles) {
        // Each battle has to be running before somebody is defeated, hence awaitGo. Side 1 falls
        // for a 'W' and side 0, the player's, for an 'L'. Continue then leads on to the next
        // battle or, after the last one, to the result.
        for (const char outcome : battles) {
            awaitGo();
            defeat({outcome == 'W' ? 1 : 0});
            tap("EndMessage/Continue", 1);
        }
    }
};

TEST_F(Ranks, AMatchItsAccountANewMatchAndTheReward) {
    openPage();
    EXPECT_FALSE(shown("Rewards/Dot"));
    tap("Start", 1);
    EXPECT_THAT(phone.eventNames(), Contains("rank_start"));
    play("WWLWW");
    ASSERT_TRUE(shown("SuccessResultPage"));
    EXPECT_EQ(text("Gain/Score"), "+34");
    EXPECT_EQ(text("Gain/Bonus"), "+22%");
    EXPECT_EQ(text("RankInfo/Points"), "34");
    tap("Details");
    // The lines add up to the gain shown above: 5 + 12 + 22 - 5 = 34. In "WWLWW" the loss breaks
    // the row, so a second win in a row happens twice, once on each side of it.
    EXPECT_THAT(scoreLines(), ElementsAre("Points saved +5", "Win*2 +12", "2nd win in a row*2 +22", "Loss*1 -5"));
    tap("ScoreDetailDialog/Panel/Main", 2);
    EXPECT_FALSE(Fighters::roundRuns());  // nothing starts by itself

    tap("Buttons/Main");
    // One sum covers both sides' victories and the battle index. A new match has to start from
    // zero in all three, or the next five battles would end at the wrong moment.
    EXPECT_EQ(game().GaucheVictory + game().DroiteVictory + ranks().getBattleIndex(), 0);
    EXPECT_EQ(game().round, 1);
    play("LLLLL");
    ASSERT_TRUE(shown("FailedResultPage"));
    EXPECT_EQ(text("Gain/Bonus"), "+0%");
    tap("Buttons/Home", 1);

    tap("Ranked");
    EXPECT_TRUE(shown("Rewards/Dot"));
    tap("Tiles/Rewards");
    EXPECT_THAT(look::problems(object("DivisionRewardDialog")), IsEmpty());
    // Taken right before the claim, so the difference of 30 is the reward alone. The second
    // division's button is still off at this point.
    const int before = user().gold;
    engine::Object& first = *object("Contents/Cells").children()[0];
    EXPECT_FALSE(object("Contents/Cells").children()[1]->below<engine::Button>()->interactable);
    tap(*first.find("Claim"));
    EXPECT_EQ(user().gold - before, 30);
    tap("LevelPassRewardView/Panel/Main");
    tap("DivisionRewardDialog/Panel/Close");
    EXPECT_FALSE(shown("Rewards/Dot"));
    tap("Tiles/Rewards");
    EXPECT_FALSE(first.find("Claim")->active());
    EXPECT_TRUE(first.find("Claimed")->active());
}

TEST_F(Ranks, NothingIsClaimedOffline) {
    // Makes the first division's reward claimable without playing for it. The connection is cut
    // only after the dialog is open, so it is the claim itself that must notice. The reward has to
    // remain claimable afterwards.
    user().rankRewards = {1};
    openPage();
    tap("Tiles/Rewards");
    engine::the<platform::Reachability>().kind = platform::Reachability::Kind::none;
    tap(*object("Contents/Cells").children()[0]->find("Claim"));
    EXPECT_TRUE(shown("OfflineDialog"));
    EXPECT_TRUE(ranks().canReveiveReward(1));
}

TEST_F(Ranks, TooFewWeaponsOpenTheBoardInsteadOfAMatch) {
    // One more than the player owns, so the player is one weapon short however many the starting
    // set holds.
    ConfigsManager::getInstance().table<SystemConfig>().divisionWeaponLimit = int(user().duelWeaponList().size()) + 1;
    openPage();
    tap("Start", 1);
    EXPECT_TRUE(shown("WeaponList"));
    EXPECT_THAT(phone.eventNames(), Not(Contains("rank_start")));
}

TEST_F(Ranks, AResultIsDeafAtFirstAndHasNoDetailsWithoutLines) {
    enter(Duel::DuelType::One);
    // The match starts but no battle is played, so there are no score lines and no Details button.
    ranks().gameStart();
    UIHandler::ShowRankFailView();
    // Waits a single step only, so that the tap on Home falls into the time when the page doesn't
    // listen yet. The scene must still be the duel a second later.
    wait(engine::stepSeconds);
    EXPECT_FALSE(shown("Details"));
    tap("Buttons/Home", 1);
    EXPECT_EQ(scene(), "duel");
}

TEST_F(Ranks, ABoostStartsForAWholeVideoAndCountsDownToZero) {
    openPage();
    tap("Tiles/Glory");
    // A video that is closed early gives nothing and leaves the dialog open, so the second "Yes"
    // needs no new tap on the tile.
    phone.ads = Phone::Ad::closed;
    tap("Yes");
    EXPECT_TRUE(ranks().getRankBuffByType(RankBuffType::KratosGlory).Over());
    phone.ads = Phone::Ad::watched;
    tap("Yes");
    EXPECT_EQ(toast(), "Glory is on. Go and win!");
    EXPECT_TRUE(shown("Aegis/Content/Idle"));
    engine::hand::tap(middle("Tiles/Glory"));
    EXPECT_FALSE(shown("BuffVideoDialog")) << "a running boost asks for no second video";

    const engine::DateTime start =
        clock().toUtc(static_cast<Rank::RankBuffTime&>(ranks().getRankBuffByType(RankBuffType::KratosGlory)).startTime);
    const auto showAt = [&](int seconds) {
        // Eleven waits of 0.1 make 1.1 seconds, and the clock is set again before each of them.
        for (int tenth = 0; tenth < 11; ++tenth) {  // the clock is held until the tile has looked at it
            clock().set(start + engine::TimeSpan::fromSeconds(seconds));
            wait(0.1f);
        }
    };
    // The boost lasts 1800 seconds, and the text is one second below the plain difference: 1800 -
    // 75 = 1725 would be 28:45, and 28:44 is shown. It stops at 00:00 and doesn't go below. At
    // 1800 the tile still counts as running; at 1801 it is idle and offers a video again.
    for (const auto& [seconds, left] : {std::pair(75, "28:44"), {1256, "09:03"}, {1799, "00:00"}, {1800, "00:00"}}) {
        showAt(seconds);
        EXPECT_EQ(text("Running/Amount"), left) << seconds;
    }
    showAt(1801);
    EXPECT_TRUE(shown("Glory/Content/Idle"));
    tap("Tiles/Glory");
    EXPECT_TRUE(shown("BuffVideoDialog"));
}

TEST_F(Ranks, ABoostThatIsCountedInBattlesTellsHowManyAreLeft) {
    user().rankBuffs = {R"({"buffType":1,"countType":1,"count":7})"};  // read when the ranks are first asked for
    openPage();
    EXPECT_EQ(text("Aegis/Content/Running/Caption"), engine::the<engine::Language>().text("Division/Title13"));
    EXPECT_EQ(text("Aegis/Content/Running/Amount"), "7");
    tap("Start", 1);
    // Lost battles use up the boost as well: 7 - 5 = 2.
    play("LLLLL");
    EXPECT_FALSE(shown("Details")) << "no defeat has cost anything";
    tap("Buttons/Home", 1);
    tap("Ranked");
    EXPECT_EQ(text("Aegis/Content/Running/Amount"), "2");
}

TEST_F(Ranks, TheDivisionIsShownByItsPoints) {
    // Worked through for 110 points: a star of the first division takes 25, so four are full, the
    // fifth has 10 of 25 (0.4) and 15 are missing. The second division starts at 125 with stars of
    // 50, so 150 is half of its first star. At the top the bar is full and the points replace the
    // distance to the next star.
    const struct {
        int points;
        const char* name;
        int stars;
        float filled;
        const char *next, *pass;
    } cases[] = {
        {0, "Twig", 1, 0, "Points to the next star: 25", "0.00% of the way to the top"},
        {110, "Twig", 5, 0.4f, "Points to the next star: 15", "16.71% of the way to the top"},
        {150, "Timber", 1, 0.5f, "Points to the next star: 25", "18.53% of the way to the top"},
        {23575, "Living Legend", 5, 1, "Points: 23575", "You are at the top!"},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.points);
        setPoints(expected.points);
        openPage();
        // Fetched anew in each pass, since openPage has just replaced the page.
        const VyrRankInfo& info = component<VyrRankInfo>("RankInfo");
        EXPECT_EQ(info.rankName->shown(), expected.name);
        EXPECT_EQ(std::ranges::count_if(info.stars, [](const auto& star) { return star->active(); }), expected.stars);
        EXPECT_FLOAT_EQ(info.rankBar->filled, expected.filled);
        EXPECT_EQ(info.rankNext->shown(), expected.next);
        EXPECT_EQ(info.rankPass->shown(), expected.pass);
    }
    // Runs with the points of the last case still set, those of the top division.
    UIHandler::ShowRankSuccessView();
    EXPECT_FALSE(shown("SuccessResultPage/Safe/Middle/Panel/RankInfo/Next"));
}

}  // namespace
