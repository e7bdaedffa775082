/*
 * Plays whole fights through their screens and checks what lies between two rounds: the result
 * with its shout, pay and score, the ways on from it, and what can hold the next round back, such
 * as an ad, a weapon offer or a tip. A test prepares managers, settings and preferences, starts a
 * fight, defeats fighters by slot and then reads labels by object path. Slots count from 0, and in
 * a solo fight defeat({1}) is a win and defeat({0}) a loss. Rounds count from 1, so a result that
 * has led on shows as round 2.
 */
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/look/fighter_pointer.h"
#include "engine/physics/physics.h"
#include "engine/visual/sprite.h"
#include "engine/visual/world_text.h"
#include "meta/gold/gold_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/screens.h"
#include "support/fight_screen_test.h"
#include "support/look_checks.h"

using namespace engine;
using Duel::DuelType;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct RoundPages : FightScreenTest {
    // Gathers the shown text of the labels beneath an object in the order in which allBelow yields
    // them. The score checks rely on that order, as "1", ":", "0" is a different result from "0",
    // ":", "1".
    static std::vector<std::string> textsOf(std::string_view path) {
        std::vector<std::string> texts;
        for (const Label* const label : object(path).allBelow<Label>()) texts.push_back(label->shown());
        return texts;
    }

    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
};

}  // namespace

TEST_F(RoundPages, AWonRoundShowsItsPayAndLeadsToTheNextOne) {
    // Read before the fight, so that the pay on the panel can be compared with what really reached
    // the balance, whatever amount the rules grant.
    const int before = gold();
    fight(DuelType::One);
    defeat({1});
    EXPECT_EQ(text("Middle/Shout"), "You win!");
    EXPECT_EQ(text("Panel/Gold/Amount"), format("+{0}", gold() - before));
    EXPECT_THAT(textsOf("Panel/Score"), ElementsAre("1", ":", "0"));
    EXPECT_FALSE(shown("PauseButton"));
    EXPECT_THAT(look::problems(object("Center")), IsEmpty());
    // The result has to stay until someone answers it: five idle seconds later it is still round
    // 1.
    wait(5);
    EXPECT_EQ(game().round, 1);

    tap("EndMessage/Continue");
    EXPECT_FALSE(shown("EndMessage"));
    EXPECT_EQ(text("Band/Round"), "Round 2");
    awaitGo();
    EXPECT_THAT(textsOf("Center/Score"), ElementsAre("1", ":", "0"));
    EXPECT_TRUE(reachable("LeftJoystick"));
}

TEST_F(RoundPages, TheScoreGivesWayToAFighterWhomItWouldHide) {
    fight(DuelType::One);
    // Puts the opponent somewhere, gives the score row half a second to move and returns its
    // height in the world.
    const auto heightWith = [&](Vec2 hips) {
        fighter(1).teleport(hips);
        wait(0.5f);
        return object("Center/Score/Row").need<Rect>().world().y;
    };
    // With the opponent off to the side the row is at rest. At {0, 9} he would be behind it, so it
    // has to rise by more than 80, and it must come back to within 1 once he has left.
    const float rest = heightWith({8, 0});
    EXPECT_GT(heightWith({0, 9}), rest + 80);
    EXPECT_NEAR(heightWith({8, 0}), rest, 1);
}

TEST_F(RoundPages, AJumpThatComesTooLateDoesNotSkipTheResult) {
    fight(DuelType::One);
    fighter(0).die();
    // Waits just until the result appears, so that the key presses below fall into its first
    // moments, when a player may still be hammering the jump key.
    waitUntil([] { return shown("EndMessage"); });
    for (int jumps = 0; jumps < 10; ++jumps) {
        hand::key("Space");
        wait(0.2f);
    }
    EXPECT_EQ(text("Middle/Shout"), "You lose");
    // Unlike Space, Return is meant as an answer and leads to round 2.
    hand::key("Return");
    wait(1);
    EXPECT_EQ(game().round, 2);
}

TEST_F(RoundPages, ALossIsCloseOnlyIfTheWinnerWasNearlyBeaten) {
    fight(DuelType::One);
    // The winner is left with next to nothing. In the test above the winner's Hp is not touched,
    // and the same defeat is a plain "You lose".
    fighter(1).barre->Hp = 0.2f;
    defeat({0});
    EXPECT_EQ(text("Middle/Shout"), "So close!");
}

TEST_F(RoundPages, AStoredDoublingPaysOneRoundTwice) {
    preferences().setInt("GradeUpReward_curRewardCount", 1);
    // Has to follow the write above, because this is where the manager takes up the stored count.
    Game::GradeUpRewardManager::instance().OnInit();
    const int before = gold();
    fight(DuelType::Two);
    defeat({1});
    const int first = gold() - before;
    tap("EndMessage/Continue");
    awaitGo();
    defeat({1});
    EXPECT_GT(first, 0);
    // The first round is paid double and the second singly, so the second adds half of the first:
    // 40 and then 20 would make 60. The division leaves no remainder, as a doubled sum is even.
    EXPECT_EQ(gold() - before, first + first / 2);
}

TEST_F(RoundPages, ContinueWorksAgainWhenTheAnswerToTheGradeUpVideoIsOverdue) {
    auto& grade = Game::PlayerGradeManager::GetInstance();
    grade.SetLevel(20);
    // One point short of the next level, so that the won round brings the grade up and Continue
    // makes the offer of a video.
    grade.OnUpgrade(grade.UpradeExp() - 1);
    Game::GradeUpRewardManager::instance().OnCosetFlag(FirstCostType::Weapon, 1);
    fight(DuelType::One);
    defeat({1});
    phone.ads = Phone::Ad::silent;
    tap("EndMessage/Continue");
    tap("Answers/Yes");
    // The video asked for has not answered yet, so this tap must not start a round. After the 30
    // seconds below the wait is given up, and the same tap works.
    tap("EndMessage/Continue");
    EXPECT_EQ(game().round, 1);
    wait(30);
    tap("EndMessage/Continue");
    EXPECT_EQ(game().round, 2);
}

TEST_F(RoundPages, TwoPeopleInOneTeamHaveTheirNumbersOnStickAndFighter) {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    teams.SetPlayerType(1, TeamBattlePlayerType::Player2);
    // The second person first joins the team of the first and then the other team. The "2" is
    // needed to tell them apart in the shared team; as opponents they carry no number.
    for (const int team : {0, 1}) {
        teams.SetPlayerTeam(1, team);
        fight(DuelType::TeamBattle);
        EXPECT_EQ(fighter(1).object->below<FighterPointer>()->number->text, team == 0 ? "2" : "");
        EXPECT_EQ(text("RightJoystick/Base/Knob"), team == 0 ? "2" : "");
    }
}

TEST_F(RoundPages, WhatIsChosenAtTheResultFightsTheNextRound) {
    constexpr int shovel = 11;
    settings().playerName2 = "Bo";
    fight(DuelType::Two);
    defeat({0});
    EXPECT_EQ(text("Middle/Shout"), "Bo wins!");
    tap(*object("RightPickers").children().front());
    tap("Weapon11");
    // The open picker takes the place of Continue, so it has to be closed before the fight can go
    // on.
    EXPECT_FALSE(shown("EndMessage/Continue"));
    tap("Close");
    tap("EndMessage/Continue");
    // The pick was made on the right, so the first player's weapon must stay as it was.
    EXPECT_EQ(game().player1Weapon(), bat);
    EXPECT_EQ(game().player2Weapon(), shovel);
}

TEST_F(RoundPages, AnAffordableWeaponIsOfferedBeforeTheNextRound) {
    Gold::GoldManager::getInstance().addGold(100000);
    fight(DuelType::One);
    defeat({1});
    tap("EndMessage/Continue");
    // With this much gold Continue brings up the offer instead of the round, which is why it is
    // still round 1 after a second. Return leads on from there.
    wait(1);
    EXPECT_EQ(game().round, 1);
    hand::key("Return");
    EXPECT_TRUE(waitUntil([] { return game().round == 2; }));
}

TEST_F(RoundPages, TheFirstFightOfTwoWaitsForItsTip) {
    preferences().setInt("ControlModeMangerTwo", 0);
    // Enters without waiting for the start, because the tip holds the fight back and has to be
    // answered first.
    enter(DuelType::Two);
    wait(5);
    EXPECT_FALSE(shown("Versus"));
    hand::key("Return");
    wait();
    EXPECT_TRUE(shown("OneStickTip"));
    awaitGo();
}

TEST_F(RoundPages, TheNextRoundWaitsForTheAdAtTheEndOfAGame) {
    phone.ads = Phone::Ad::silent;
    fight(DuelType::One);
    defeat({0});
    tap("EndMessage/Continue");
    EXPECT_THAT(phone.shownAds, IsEmpty()) << "after the first round";

    awaitGo();
    // Lets time pass between the two results: Continue brought no ad after the first round and
    // must bring one now.
    wait(100);
    defeat({0});
    tap("EndMessage/Continue");
    wait(5);
    // Fatal on failure, since endAd below needs an ad that is running. Until that call the round
    // stays at 2.
    ASSERT_EQ(phone.shownAds.size(), 1u);
    EXPECT_EQ(game().round, 2);
    phone.endAd();
    EXPECT_TRUE(waitUntil([] { return game().round == 3; }));
    EXPECT_THAT(phone.events(), testing::Contains(testing::ContainsRegex("^ad_int .* enter_type=solo_over")));
}

TEST_F(RoundPages, ARankBattleHasAResultWithoutABoard) {
    game().rankSet();
    fight(DuelType::Rank);
    defeat({1});
    EXPECT_FALSE(shown("LeftPickers"));
    tap("EndMessage/Continue");
    EXPECT_EQ(game().round, 2);
}

TEST_F(RoundPages, TheEndOfAGradeUpVideoClosesTheResultOnlyOnce) {
    fight(DuelType::One);
    defeat({1});
    meta::Screens::Instance().EndFightResult();
    wait();
    // A second end of the same video finds the result gone already. Were it to count again, the
    // fight would stand at round 3 or be stopped.
    meta::Screens::Instance().EndFightResult();
    wait(3);
    EXPECT_EQ(game().round, 2);
    EXPECT_TRUE(Fighters::roundRuns());
}

TEST_F(RoundPages, FourTeamsAreShownAndAChoiceGoesToTheSlotInFront) {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    // Slot n goes to team n, which the screen calls team n + 1. Defeating 0, 2 and 3 therefore
    // leaves "Team 2", and its point is the second of the four scores.
    for (int slot = 0; slot < TeamDuelData::slotCount; ++slot) teams.SetPlayerTeam(slot, slot);
    teams.ChangeDuelDataPlayerIndex(true);
    enter(DuelType::TeamBattle);
    EXPECT_THAT(textsOf("Stripes"), testing::IsSupersetOf({"Team 1", "Team 2", "Team 3", "Team 4"}));
    awaitGo();
    defeat({0, 2, 3});
    EXPECT_EQ(text("Middle/Shout"), "Team 2 wins!");
    EXPECT_THAT(textsOf("Panel/Score"), ElementsAre("0", "1", "0", "0"));
    EXPECT_TRUE(shown("Left/Rays"));

    tap(*object("LeftPickers").children().front());
    tap("Weapon8");
    // Read back from the stored data and not from the screen, to show that the pick reached slot
    // 1.
    EXPECT_EQ(TeamDuelData::load().players[1].weaponID, bat);
}

TEST_F(RoundPages, OnlyATeamBattleHasSwitchesInItsPauseAndTheyActAtOnce) {
    fight(DuelType::One);
    tap("PauseButton");
    EXPECT_FALSE(shown("Gravity"));
    tap("Resume");

    fight(DuelType::TeamBattle);
    tap("PauseButton");
    tap("Gravity/Switch");
    tap("Hurt/Switch");
    // Checked while the pause is still open: the switches must not wait for Resume.
    EXPECT_EQ(the<Physics>().gravity, Vec2{});
    EXPECT_TRUE(game().isNotHurtSetting);
    EXPECT_THAT(phone.events(), Contains("buff_gravity_change enter_type=e_0"));
    EXPECT_THAT(look::problems(object("TopBar")), IsEmpty());
}

TEST_F(RoundPages, ATeamBattleReportsTheLevelsThatAreFought) {
    for (const int slot : {2, 3}) TeamBattleManager::GetInstance().SetPlayerType(slot, TeamBattlePlayerType::AI_Hard);
    enter(DuelType::TeamBattle);
    // The report holds one digit for each slot: 0 for the first two, and 7 to 9 for the two set to
    // AI_Hard.
    EXPECT_THAT(phone.events(), testing::Contains(testing::ContainsRegex("^team_start .* ai_level=A_00_[789][789]_")));
}
