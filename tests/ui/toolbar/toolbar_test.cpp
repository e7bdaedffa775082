/*
 * Tests the toolbar on a page and in a fight: the gold balance, pausing, resuming and going home.
 * The tests enter a fight, act by tap, key or window event, and read the result from the time
 * scale, the scene and the reported events. Absence adds the ways in which the player's attention
 * can leave the game, and LanRoom replaces the network so that its commands can be listed. In the
 * question about leaving, Yes means staying and No means going, which several tests depend on.
 */
#include <SDL.h>

#include "engine/input/system_input.h"
#include "meta/gold/gold_manager.h"
#include "support/fight_screen_test.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/settings/setting_layer.h"
#include "ui/stage/openers.h"

using namespace engine;
using Duel::DuelType;
using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using testing::MatchesRegex;
using testing::StartsWith;

namespace {

struct Toolbar : FightScreenTest {
    bool timeRuns() const { return device.timeScale > 0; }
};

struct Absence : Toolbar {
    /// The player clicks into another window, or back.
    void turn(bool here) {
        const Uint8 told = here ? SDL_WINDOWEVENT_FOCUS_GAINED : SDL_WINDOWEVENT_FOCUS_LOST;
        // The event goes through the same handler as a real SDL window event, so the translation
        // of focus changes is tested too.
        SystemInput().handle({.window = {.type = SDL_WINDOWEVENT, .event = told}});
        wait();
    }
    void minimise() {
        // Away and back follow each other without a frame between them; the pause must survive the
        // return.
        for (const bool away : {true, false}) device.pause(away);
        wait();
    }
    // Resume has to work at the first tap, so this also shows that no second pause lies on top.
    void expectPauseAndGoOn() {
        EXPECT_FALSE(timeRuns());
        EXPECT_TRUE(reachable("Home"));
        tap("Resume");
        EXPECT_TRUE(timeRuns());
    }
};

// Records the commands in order, which lets the test check their sequence as well as their number.
struct LanRoom : ui::LanHooks {
    bool NetworkPlayerIsReady(bool) override { return isReady; }
    void CmdPauseGame() override { commands.emplace_back("pause"); }
    void CmdResumeGame() override { commands.emplace_back("resume"); }
    void OnRoomBackHome() override { commands.emplace_back("leave"); }

    bool isReady = false;
    std::vector<std::string> commands;
};

}  // namespace

TEST_F(Toolbar, OnAPageItFollowsTheBalanceAndLeadsHome) {
    UIHandler::ShowFunPatternPage();
    wait();
    Gold::GoldManager::getInstance().addGold(100);
    // The player starts with 15 gold, and the 100 added while the page is open must appear without
    // reopening it.
    EXPECT_EQ(text("Toolbar/Right/Gold"), "115");

    tap("Toolbar/Left/Home");
    EXPECT_FALSE(shown("StartButton"));
    EXPECT_TRUE(shown("HomePage"));
    EXPECT_THAT(phone.events(),
                Contains(MatchesRegex("solo_backtomain level_id=1p_0 grade_num=l_. exp_num=exp_0 "
                                      "gold_num=g_115 weapon_num=W_10 game_score=G_0_0 enter_type=E_1")));
}

TEST_F(Toolbar, EscapePausesAndResumes) {
    fight(DuelType::One);
    EXPECT_FALSE(shown("Home"));
    hand::key("Escape");
    wait();
    EXPECT_FALSE(timeRuns());
    EXPECT_TRUE(reachable("Home"));
    // The pause in a one-player fight shows Home but offers no way to skip.
    EXPECT_FALSE(reachable("Jump"));
    hand::key("Escape");
    wait();
    EXPECT_TRUE(timeRuns());
    EXPECT_FALSE(shown("Home"));
}

TEST_F(Toolbar, APauseOutlastsEveryDialogThatIsClosedOverIt) {
    fight(DuelType::One);
    tap("PauseButton");
    // Yes answers the question about leaving by staying; the other two pairs close a dialog by its
    // cross. Time must stand still after each of them.
    for (const auto& [opener, closer] : {std::pair{"Home", "Yes"}, {"Home", "Close"}, {"Right/Settings", "Close"}}) {
        tap(opener);
        tap(closer);
        EXPECT_FALSE(timeRuns()) << opener << ", " << closer;
        EXPECT_TRUE(reachable("Resume"));
    }
}

TEST_F(Absence, PausesEveryFightOnOneDevice) {
    for (const DuelType type : {DuelType::One, DuelType::Two, DuelType::TeamBattle}) {
        enter(type);
        // Focus is lost before awaitGo and the game is minimised after it, so both stretches of
        // the fight are covered. Regaining focus must not resume by itself.
        turn(false);
        turn(true);
        expectPauseAndGoOn();
        awaitGo();
        minimise();
        expectPauseAndGoOn();
    }
}

TEST_F(Absence, LeavesTheResultAloneAndPausesTheRoundThatFollows) {
    fight(DuelType::One);
    defeat({0});
    // With the result on show there is nothing to pause, but the absence is remembered: the focus
    // is still lost when round 2 begins, and that round pauses.
    turn(false);
    EXPECT_TRUE(timeRuns());
    tap("EndMessage/Continue");
    ASSERT_TRUE(waitUntil([this] { return !timeRuns(); }));
    EXPECT_EQ(game().round, 2);
    turn(true);
    expectPauseAndGoOn();
}

TEST_F(Toolbar, LeavingADuelAsksFirst) {
    fight(DuelType::Two);
    tap("PauseButton");
    tap("Home");
    EXPECT_EQ(scene(), "duel");
    // The event is sent when Home is tapped, before the question has been answered.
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
    // Staying must leave the result usable: Continue still leads to round 2, which it could not do
    // if time stood still.
    tap("EndMessage/Continue");
    EXPECT_EQ(game().round, 2);
}

TEST_F(Toolbar, ALadderReportsItsFightOnlyOnceItIsReallyLeft) {
    const std::pair<DuelType, std::string> cases[] = {
        {DuelType::Rank, "rank_backtomain level_id=R_0 weapon_num=W_10 enter_type=E_2 grade_num=.* gold_num=g_15"},
        {DuelType::Level,
         "level_backtomain level_id=lv_0 weapon_num=W_10 grade_num=.* enter_type=E_2 chapter_id=C_1_1"}};
    for (const auto& [type, report] : cases) {
        fight(DuelType::One);
        // The mode is switched after an ordinary fight has begun, so the toolbar must read it at
        // the tap and not when the fight starts.
        game().duelType = type;
        tap("PauseButton");
        tap("Home");
        // Unlike a duel, these two modes send nothing while the question is open; the report
        // follows the answer No.
        EXPECT_THAT(phone.events(), Not(Contains(MatchesRegex(report))));
        tap("No");
        EXPECT_THAT(phone.events(), Contains(MatchesRegex(report)));
    }
}

TEST_F(Toolbar, OnTheLanItAsksTheRoomAndLeavesTimeAlone) {
    fight(DuelType::One);
    LanRoom& room = device.provide<ui::LanHooks, LanRoom>();
    game().duelType = DuelType::NetworkTwo;
    tap("PauseButton");
    // A pause on the LAN is a request to the room, so the local clock keeps running.
    EXPECT_TRUE(timeRuns());
    tap("Resume");
    tap("PauseButton");

    // Once the other player is ready, the settings no longer open from the pause.
    room.isReady = true;
    tap("Right/Settings");
    EXPECT_FALSE(ui::dialogLayer()->below<VyrSettingLayer>());

    for (const char* const answer : {"Yes", "No"}) {
        tap("Home");
        tap(answer);
    }
    // Two pauses with a resume between them come from the first three taps. Of the two answers to
    // Home one sends leave, and the scene stays, because changing it is left to the room.
    EXPECT_THAT(room.commands, testing::ElementsAre("pause", "resume", "pause", "leave"));
    EXPECT_EQ(scene(), "duel");
}
