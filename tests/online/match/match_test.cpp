// Whole games that meet at a hub and play a match.
#include "battle/fighter/fighters.h"
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/player_root.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/round/game_begin.h"
#include "data/duel/game_manager.h"
#include "engine/input/keys.h"
#include "engine/network/link.h"
#include "engine/services/language.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "online/match/fusion_game_begin.h"
#include "support/look_checks.h"
#include "support/online_test.h"
#include "support/phone.h"
#include "ui/settings/control_choice.h"
#include "ui/settings/setting_layer.h"

using engine::the;
using online::Card;
using State = GameState::EGameState;
using testing::Contains;
using testing::ElementsAre;

namespace {

// Runs two whole games in one process, joined in a room, and plays matches through their real
// screens and link. Ada is the host in seat 0, Bo the guest in seat 1. Singletons and screens
// belong to whichever game use() last chose, so helpers switch games, and many leave another one
// in use than before. A match begins on the host; rounds are then decided by letting a fighter die
// in his own game. Checks are made in both games, since the two sides must agree on scores,
// results and medals.
class OnlineMatch : public OnlineTest {
protected:
    static constexpr int medalsAtFirst = 10;

    OnlineMatch() {
        for (Game* const game : {&ada, &bo}) {
            use(*game);
            // Starts above zero so that a lost medal shows as -1.
            UserDataManager::GetInstance().FusionRankPoint = medalsAtFirst;
            if (const char* const language = std::getenv("PICTURES_LANGUAGE")) the<engine::Language>().set(language);
        }
        meet(ada, bo);
        FusionGameManager::Instance()->SetRandomMap(false);
        // A fixed map makes the line-up predictable.
        FusionGameManager::Instance()->SetMapIndex(5);
    }

    Game& game(int seat) { return seat == 0 ? ada : bo; }
    static State state() { return FusionGameManager::State().Current; }
    static Fighter& fighter(int seat) {
        Fighter* const found = Fighters::Instance().withIndex(seat);
        // Throws, so that a fighter asked for outside a fight ends the test with a message and not
        // with a null pointer.
        return found ? *found : throw std::runtime_error("no fight is on");
    }
    // The state alone is not enough: it turns to Game a while before the round runs.
    static bool fightRuns() { return GameBegin::GetInstance() && state() == State::Game && Fighters::roundRuns(); }
    static int scoreOf(int seat) { return PlayerRegistry::GetPlayer(seat)->playerScore; }
    // Leaves the given player's game in use.
    int medalsWon(Game& player) {
        use(player);
        return UserDataManager::GetInstance().FusionRankPoint - medalsAtFirst;
    }

    void onBoth(const std::function<void()>& deed) {
        // Ada comes last, so hers is the game in use afterwards.
        for (Game* const each : {&bo, &ada}) use(*each), deed();
    }
    void start() {
        use(ada);
        matchmaker().StartGame();
    }
    void waitForFight() {
        // The assertion leaves just the lambda, so after a timeout the failure is noted and the
        // test goes on.
        onBoth([] { ASSERT_TRUE(waitUntil(fightRuns)); });
    }
    void fell(int seat) {
        // The death happens in the faller's own game and has to reach the other one over the link.
        use(game(seat));
        fighter(seat).die();
    }
    void playRounds(std::initializer_list<int> losers) {
        for (const int loser : losers) {
            waitForFight();
            fell(loser);
            // Gives the death time to arrive; otherwise the next waitForFight could still find the
            // old round running.
            wait(0.3f);
        }
    }
    void giveUp(Game& player) {
        use(player);
        tap("TopBar/Home");
        tap("AlertView/Panel/Answers/Yes", 0.3f);
    }
    void expectAtHome(Game& player) {
        use(player);
        EXPECT_TRUE(waitUntil([] { return shown("HomePage"); }));
        // Being home also means that nothing of the session is left: no local player and no open
        // link.
        EXPECT_FALSE(PlayerObject::Local() || the<engine::Link>().isOpen());
    }
    void expectInRoom(Game& player) {
        use(player);
        ASSERT_TRUE(waitUntil([] { return online::isInMenus(); }, 16));
        // Lets the menus settle for a moment before the state, the page and the music are checked.
        wait();
        EXPECT_TRUE(matchmaker().isInRoom() && state() == State::Room && !shown("HomePage"));
        EXPECT_THAT(the<engine::Sound>().music(), testing::StartsWith("MainBackgroundSong"));
    }

    // Bo's name is longer than the 16 letters a name plate shows.
    Game &ada = addGame("Ada"), &bo = addGame("Bartholomew Bo XVI");
};

TEST_F(OnlineMatch, FivePointsWinAMedalAndBothComeBackForAnotherMatch) {
    // Both seats win once, and the second match starts from the same room, so anything left over
    // from the first would show.
    for (const int winner : {1, 0}) {
        const int loser = 1 - winner;
        const std::array before{medalsWon(ada), medalsWon(bo)};
        start();
        // Brings the score to 4 to 1, one point short of the end, in rounds won by both sides.
        playRounds({loser, winner, loser, loser, loser});
        look::keepPictures("point");
        waitForFight();
        look::keepPictures("fight");
        onBoth([&] { EXPECT_EQ(std::pair(scoreOf(winner), scoreOf(loser)), std::pair(4, 1)); });
        fell(loser);
        onBoth([&] {
            ASSERT_TRUE(waitUntil([] { return shown("Result"); }, 2.5f));
            // Both games show the same two panels, so each player sees his own change and the
            // other's.
            EXPECT_EQ(text("Result/Host/Panel/Medals"), winner == 0 ? "+1" : "-1");
            EXPECT_EQ(text("Result/Guest/Panel/Medals"), winner == 1 ? "+1" : "-1");
            EXPECT_TRUE(shown(winner == 0 ? "Result/Host/Panel/Stars/5/Won" : "Result/Guest/Panel/Stars/5/Won"));
            EXPECT_THAT(look::problems(object("Result")), testing::IsEmpty());
        });
        look::keepPictures("result");
        expectInRoom(ada);
        expectInRoom(bo);
        EXPECT_EQ(scoreOf(winner), 0);
        // Bo's game is in use, so this reads Ada's card as the other side sees it. In the first
        // match she goes from 10 to 9, in the second from 9 back to 10.
        EXPECT_EQ(PlayerRegistry::GetPlayer(0)->card().playerRankPoint, medalsAtFirst + before[0] + (winner ? -1 : 1));
        EXPECT_EQ(medalsWon(game(winner)), before[winner] + 1);
        EXPECT_EQ(medalsWon(game(loser)), before[loser] - 1);
    }
}

TEST_F(OnlineMatch, EachFightsWithHisOwnChoicesAndDrawsFromWhatHeOwns) {
    FusionGameManager::Instance()->SetRandomWeapon(false);
    PlayerObject::Local()->set(&Card::WeaponIndex, 26);
    use(bo);
    // With suit 12 the only one owned, a random choice has a single outcome.
    UserDataManager::GetInstance().UnlockSkins = std::vector{12};
    PlayerObject::Local()->set(&Card::WeaponIndex, 8);
    // 0 stands for a random suit. The line-up below shows it resolved to 12, with the chosen
    // colour 6 kept.
    PlayerObject::Local()->set(&Card::SkinIndex, 0);
    PlayerObject::Local()->set(&Card::ColorIndex, 6);
    // Lets the choices reach the host before the match is started there.
    wait();
    start();
    ASSERT_TRUE(waitUntil([] { return shown("Cover"); }));
    EXPECT_FALSE(shown("TopBar/Edit"));
    look::keepPictures("cover");
    ASSERT_TRUE(waitUntil([] { return state() == State::Game; }));
    wait(0.5f);
    look::keepPictures("ready");
    waitForFight();
    // Both games must build the same line-up, or they would show different fights.
    onBoth([] {
        const Lineup& lineup = GameBegin::lineup();
        EXPECT_EQ(lineup.map, 5);
        EXPECT_EQ(std::pair(lineup.entrants[0].weapon, lineup.entrants[1].weapon), std::pair(26, 8));
        EXPECT_EQ(lineup.entrants[1].suit, Suit(12, 12, 6));
        // "Bartholomew Bo XVI" is cut after 16 letters, spaces included.
        EXPECT_EQ(text("Heads/Guest/Plate/Name"), "Bartholomew Bo X");
    });
}

TEST_F(OnlineMatch, OnesOwnFighterObeysAtOnceAndTheWinnerDoesNotRunOn) {
    start();
    waitForFight();
    use(bo);
    wait(1);
    const float x = fighter(1).position().x;
    the<engine::Keys>().press("A");
    wait(0.1f);
    // Checked in Bo's own game a tenth of a second after the key, so his fighter moves without
    // waiting for the host.
    EXPECT_LT(fighter(1).velocity().x, -0.5f);
    wait(1);
    use(ada);
    // The same run as seen in Ada's game; x was measured in Bo's, so this also shows that the two
    // agree.
    EXPECT_LT(fighter(1).position().x, x - 2);
    // The key is still held when the round ends, so what must stop the winner is the end of the
    // round.
    fell(0);
    wait(0.5f);
    const engine::Vec2 place = fighter(1).position();
    wait(2);
    EXPECT_THAT(fighter(1).position(), IsNear(place, 0.05f));
}

TEST_F(OnlineMatch, OfTwoDeathsTheFirstReportedDecidesAlsoTheMatch) {
    start();
    playRounds({0, 0, 0, 0, 1, 1, 1, 1});
    waitForFight();
    // Bo dies first, but his death has to cross the link, while Ada's happens on the host in the
    // next call. Hers is counted first, so the point and the match go to Bo.
    fell(1);
    fell(0);
    wait(1);
    onBoth([] { EXPECT_EQ(std::pair(scoreOf(0), scoreOf(1)), std::pair(4, 5)); });
    EXPECT_EQ(std::pair(medalsWon(ada), medalsWon(bo)), std::pair(-1, 1));
}

TEST_F(OnlineMatch, AGuestWhoStallsEntersEveryState) {
    start();
    playRounds({0, 0, 0, 0});
    waitForFight();
    use(bo);
    std::vector<State> entered;
    // Listens in Bo's game, the one that will fall behind.
    FusionGameManager::State().onState.add(nullptr, [&] { entered.push_back(state()); });
    Phone phone;
    // Bo's machine stands still while the host passes through the end of the match. Afterwards he
    // must go through the same states one by one, because each has work of its own, such as the
    // report and the medal.
    bo.machine.stall(7.5f);
    fell(0);
    expectInRoom(ada);
    expectInRoom(bo);
    EXPECT_THAT(entered, ElementsAre(State::Postgame, State::BackToMain, State::Room));
    EXPECT_THAT(phone.events(), Contains(testing::ContainsRegex("^online_gameover .*param1=p_0_5")));
    EXPECT_EQ(medalsWon(bo), 1);
}

TEST_F(OnlineMatch, NoDialogStopsTheFight) {
    start();
    waitForFight();
    for (const char* const button : {"TopBar/Settings", "TopBar/Home"}) {
        tap(button);
        const std::int64_t steps = engine::device().steps();
        wait(1);
        // The device makes 50 steps a second, so exactly 50 more means that the dialog didn't
        // pause it.
        EXPECT_EQ(engine::device().steps(), steps + 50) << button;
        engine::hand::key("Escape");
        wait();
    }
    EXPECT_TRUE(reachable("TopBar/Edit"));
}

TEST_F(OnlineMatch, TheControlsAreWhereTheyWereSavedAndCanBeMovedWhileTheFightRuns) {
    use(bo);
    ui::chooseControls(ControllerType::TwoHand);
    // Written before the fight, which places the stick when it builds the controls.
    the<engine::Preferences>().setString("PlayerOneJoystickKey", "40@20");
    start();
    waitForFight();
    // waitForFight leaves Ada's game in use, so Bo's has to be chosen again.
    use(bo);
    EXPECT_EQ(component<engine::Rect>("LeftJoystick").at, (engine::Vec2{40, 20}));
    tap("GuestEmojis/Safe/Button");
    // With the emojis open the fight buttons must stay within reach, whatever the shape of the
    // screen.
    look::inEveryShape([] { EXPECT_TRUE(reachable("Shield") && reachable("Jump") && reachable("Skill")); });
    look::keepPictures("emojis");
    tap("GuestEmojis/Safe/Button");

    tap("TopBar/Edit");
    look::keepPictures("editor");
    const std::int64_t steps = engine::device().steps();
    engine::hand::drag(middle("LeftJoystick"), middle("LeftJoystick") + engine::Vec2{60, -30});
    tap("Editor/Save");
    EXPECT_GT(engine::device().steps(), steps);
    // 40 + 60 = 100 across. Upwards the sign turns: a drag of -30 on the screen raises the saved
    // height from 20 to 50.
    EXPECT_EQ(the<engine::Preferences>().getString("PlayerOneJoystickKey"), "100@50");

    playRounds({0, 0, 0, 0});
    waitForFight();
    use(bo);
    // Opens the editor just before the deciding death, to show that the result closes it and
    // doesn't stay hidden behind it.
    tap("TopBar/Edit");
    fell(0);
    use(bo);
    ASSERT_TRUE(waitUntil([] { return shown("Result"); }, 2.5f));
    EXPECT_TRUE(reachable("TopBar/Home") && !shown("Editor"));
}

TEST_F(OnlineMatch, AGuestWhoHasWonSeesItAlsoIfTheHostLeavesAtOnce) {
    start();
    playRounds({0, 0, 0, 0});
    waitForFight();
    fell(0);
    use(bo);
    // The host may go as soon as Bo's game knows the fifth point, before his result is on screen.
    ASSERT_TRUE(waitUntil([] { return scoreOf(1) == 5; }));
    use(ada);
    matchmaker().LeaveSession();
    use(bo);
    ASSERT_TRUE(waitUntil([] { return shown("Result"); }, 3));
    expectAtHome(bo);
    EXPECT_EQ(std::pair(medalsWon(ada), medalsWon(bo)), std::pair(-1, 1));
}

class LeavingAMatch : public OnlineMatch, public testing::WithParamInterface<int> {
protected:
    // The parameter is the seat of the one who leaves. These are set after the base class has
    // created both games.
    Game &leaver = game(GetParam()), &stayer = game(1 - GetParam());

    /// His line stays. The other is in use afterwards.
    void fallSilentIn(State moment) {
        use(leaver);
        // Waits in the leaver's own game, so he freezes in that state and not a little before it.
        ASSERT_TRUE(waitUntil([=] { return state() == moment; }));
        leaver.isFrozen = true;
        use(stayer);
    }
    void expectStayerToWin() {
        // The link is still open, so the stayer can go by the silence alone, and that takes time
        // to be noticed.
        ASSERT_TRUE(waitUntil([] { return shown("Result"); }, 17));
        expectAtHome(stayer);
        // Running again, he must find out by himself that the match is over and that he lost it.
        leaver.isFrozen = false;
        expectAtHome(leaver);
        EXPECT_EQ(std::pair(medalsWon(stayer), medalsWon(leaver)), std::pair(1, -1));
    }
    void expectStayerUnchangedBy(int medals) {
        expectAtHome(leaver);
        // A host who stays keeps his room. A guest can't stay in it without the host, so he goes
        // home.
        if (&stayer == &ada) expectInRoom(ada);
        else expectAtHome(bo);
        EXPECT_EQ(medalsWon(stayer), medals);
        EXPECT_EQ(medalsWon(leaver), -medals);
    }
};

TEST_P(LeavingAMatch, WhoeverGivesUpLosesAndTheOtherIsPaidOnce) {
    start();
    // The one who will give up wins the first round, so he loses the match although he is ahead.
    playRounds({1 - GetParam()});
    giveUp(leaver);
    use(stayer);
    ASSERT_TRUE(waitUntil([] { return shown("Result"); }, 1));
    EXPECT_EQ(text("Result/Shout"), the<engine::Language>().text("Label/Fight/YouWin"));
    expectAtHome(stayer);
    // The message is read on the home page, where it explains why the room is gone; it depends on
    // which seat left.
    EXPECT_EQ(text("OnlineErrorView/Panel/Contents/Text"),
              &leaver == &ada ? "The host has left, so the room is closed." : "The other player is gone.");
    expectAtHome(leaver);
    // Exactly 1: the win by the other's leaving must not be counted a second time.
    EXPECT_EQ(std::pair(medalsWon(stayer), medalsWon(leaver)), std::pair(1, -1));
}

TEST_P(LeavingAMatch, WhoeverLosesHisLineInMidFightLoses) {
    start();
    waitForFight();
    // The break is longer than the wait below, so the leaver has to get home without his line.
    leaver.machine.cut(5);
    wait(4);
    expectAtHome(leaver);
    expectAtHome(stayer);
    EXPECT_EQ(std::pair(medalsWon(stayer), medalsWon(leaver)), std::pair(1, -1));
}

TEST_P(LeavingAMatch, WhoeverLosesHisLineBeforeBothHaveCountedHisLastPointLoses) {
    // The leaver is the one who scores the fifth point.
    const int winner = GetParam(), loser = 1 - winner;
    start();
    playRounds({loser, loser, loser, loser});
    waitForFight();
    fell(loser);
    use(ada);
    // Waits for the host alone to count the point. The line is cut at that moment, before both
    // games have confirmed it.
    ASSERT_TRUE(waitUntil([=] { return scoreOf(winner) == 5; }));
    leaver.machine.cut(5);
    use(stayer);
    ASSERT_TRUE(waitUntil([] { return shown("Result"); }, 6));
    // The panel of the one with five points shows the loss, in the game of the one who stayed.
    EXPECT_EQ(text(winner == 0 ? "Result/Host/Panel/Medals" : "Result/Guest/Panel/Medals"), "-1");
    expectAtHome(stayer);
    expectAtHome(leaver);
    EXPECT_EQ(std::pair(medalsWon(stayer), medalsWon(leaver)), std::pair(1, -1));
}

TEST_P(LeavingAMatch, WhoeverKeepsHisLineButSaysNothingInAFightLoses) {
    start();
    fallSilentIn(State::Game);
    expectStayerToWin();
}

TEST_P(LeavingAMatch, WhoeverSaysNothingBetweenTwoFightsLoses) {
    start();
    playRounds({0});
    // A round has been counted already, so silence in this state costs the match, unlike in the
    // same state before the first fight.
    fallSilentIn(State::Ready);
    expectStayerToWin();
}

TEST_P(LeavingAMatch, WhoeverFallsSilentBeforeTheFirstFightIsNotWaitedFor) {
    start();
    fallSilentIn(State::Ready);
    // As long as a stayer is given to notice the silence during a match. Here it ends the match
    // without a result.
    wait(17);
    if (&stayer == &ada) expectInRoom(ada);
    else expectAtHome(bo);
    // Just the stayer is checked, as the leaver is still frozen.
    EXPECT_EQ(medalsWon(stayer), 0);
}

TEST_P(LeavingAMatch, ARestartForANewLanguageIsGivingUp) {
    start();
    waitForFight();
    use(leaver);
    tap("TopBar/Settings");
    // A new language needs a restart of the game, which would drop out of the match, so the player
    // is asked first.
    component<VyrSettingLayer>("Setting Layer").toggleLanguage("Japanese");
    engine::hand::key("Escape");
    wait();
    tap("Answers/Yes");
    expectAtHome(leaver);
    expectAtHome(stayer);
    EXPECT_EQ(std::pair(medalsWon(stayer), medalsWon(leaver)), std::pair(1, -1));
}

TEST_P(LeavingAMatch, BeforeTheFirstFightNoMedalChanges) {
    start();
    use(leaver);
    // The cover is shown before the first fight, when leaving still costs nothing.
    ASSERT_TRUE(waitUntil([] { return shown("Cover"); }));
    matchmaker().LeaveSession();
    expectStayerUnchangedBy(0);
}

TEST_P(LeavingAMatch, AfterTheLastFightItsResultHolds) {
    start();
    // The leaver wins all five rounds before he goes.
    const int loser = 1 - GetParam();
    playRounds({loser, loser, loser, loser, loser});
    giveUp(leaver);
    use(stayer);
    ASSERT_TRUE(waitUntil([] { return shown("Result"); }, 2));
    EXPECT_EQ(text("Result/Shout"), the<engine::Language>().text("Label/Fight/YouLose"));
    // The stayer keeps his loss and the leaver his win: after the fifth point, giving up no longer
    // turns the result round.
    expectStayerUnchangedBy(-1);
}

// Runs every case twice, once with the host leaving and once with the guest.
INSTANTIATE_TEST_SUITE_P(Seats, LeavingAMatch, testing::Values(0, 1));

}  // namespace
