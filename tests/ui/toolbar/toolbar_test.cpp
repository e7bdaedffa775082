#include "meta/gold/gold_manager.h"
#include "support/fight_screen_test.h"

using namespace engine;
using Duel::DuelType;
using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

struct Toolbar : FightScreenTest {
    bool timeRuns() const { return device.timeScale > 0; }
};

}  // namespace

TEST_F(Toolbar, OnAPageItFollowsTheBalanceAndLeadsHome) {
    UIHandler::ShowFunPatternPage();
    wait();
    Gold::GoldManager::getInstance().addGold(100);
    EXPECT_EQ(text("Toolbar/Right/Gold"), "115");

    tap("Toolbar/Left/Home");
    EXPECT_FALSE(shown("StartButton"));
    EXPECT_TRUE(shown("HomePage"));
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("solo_backtomain"), HasSubstr("enter_type=E_1"))));
}

TEST_F(Toolbar, EscapePausesAndResumes) {
    fight(DuelType::One);
    EXPECT_FALSE(shown("Home"));
    hand::key("Escape");
    wait();
    EXPECT_FALSE(timeRuns());
    EXPECT_TRUE(reachable("Home"));
    EXPECT_FALSE(reachable("Jump"));
    hand::key("Escape");
    wait();
    EXPECT_TRUE(timeRuns());
    EXPECT_FALSE(shown("Home"));
}

TEST_F(Toolbar, APauseOutlastsEveryDialogThatIsClosedOverIt) {
    fight(DuelType::One);
    tap("PauseButton");
    for (const auto& [opener, closer] : {std::pair{"Home", "Yes"}, {"Home", "Close"}, {"Right/Settings", "Close"}}) {
        tap(opener);
        tap(closer);
        EXPECT_FALSE(timeRuns()) << opener << ", " << closer;
        EXPECT_TRUE(reachable("Resume"));
    }
}

TEST_F(Toolbar, LeavingADuelAsksFirst) {
    fight(DuelType::Two);
    tap("PauseButton");
    tap("Home");
    EXPECT_EQ(scene(), "duel");
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("pk_backtomain"), HasSubstr("enter_type=E_2"))));
    tap("No");
    EXPECT_EQ(scene(), "Main");
    EXPECT_TRUE(timeRuns());
}

TEST_F(Toolbar, ATeamBattleIsLeftAtOnce) {
    fight(DuelType::TeamBattle);
    tap("PauseButton");
    tap("Home");
    EXPECT_EQ(scene(), "Main");
    EXPECT_TRUE(timeRuns());
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("team_backtomain"), HasSubstr("game_score=G_1"))));
}

TEST_F(Toolbar, StayingAtTheResultLetsTimeRunOn) {
    fight(DuelType::One);
    defeat({0});
    tap("Home");
    tap("Yes");
    tap("EndMessage/Continue");
    EXPECT_EQ(game().round, 2);
}
