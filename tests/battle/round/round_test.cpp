/*
 * Plays rounds of the one-player, two-player and team modes and checks what they leave behind:
 * outcome, pay, victories, the drawn line-up and the controls. A test first writes its choices
 * into the saved data or the team set-up, then starts the match, so the order matters. From there
 * a round ends by defeat and leads on through goOn, or is replaced directly by ReEnter where just
 * the drawing of the next line-up is of interest.
 */
#include "support/round_test.h"

#include "battle/fighter/steering/player_direction.h"
#include "battle/modes/team_battle_manager.h"
#include "battle/settings/game_setting_helper.h"
#include "engine/physics.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/weapons/weapon_manager.h"

namespace {
using Duel::DuelType;
using engine::the;
using testing::ElementsAre;

// Both members are references into the user's saved data, so a field set through them is the
// player's own choice for the next match. The map is pinned for both modes, and a test that wants
// it drawn has to clear it.
class FunRoundTest : public RoundTest {
protected:
    FunRoundTest() { one.map = two.map = safeMap; }

    Duel::FunPatternDuelData& one = user.settingSaveData.funDuelData;
    Duel::FunPatternDuelData& two = user.settingSaveData.twoPlayerFunDuelData;
};

TEST_F(FunRoundTest, NobodyMovesOrIsHurtBeforeGo) {
    one.aiLevel = 9;
    startMatch(DuelType::One);
    const engine::Vec2 start = fighter(1).position();
    // Half the health would be gone if this blow counted; it falls before go, so the health must
    // still be 1 below.
    fighter(0).barre->TakeDamage(0.5f);
    device.run(GameBegin::readySeconds - 0.1f);
    EXPECT_THAT(fighter(1).position(), IsNear(start, 0.05f));
    EXPECT_EQ(fighter(0).health(), 1);
    // The clock passes go after 0.1 seconds, which leaves the computer 1.9 seconds to get more
    // than one unit away from its start.
    device.run(2);
    EXPECT_GT(engine::distance(fighter(1).position(), start), 1);
}

TEST_F(FunRoundTest, ARoundPaysByItsOutcomeAndTheOpponentsBand) {
    struct Case {
        int aiLevel, loser, gold, leastExp, mostExp;
    };
    // A win pays 4, 6 or 9 gold against levels 2, 5 and 9 and between 7 and 11 experience; a loss
    // pays one of each, even against level 9.
    for (const Case& c : {Case{2, 1, 4, 7, 11}, {5, 1, 6, 7, 11}, {9, 1, 9, 7, 11}, {9, 0, 1, 1, 1}}) {
        one.aiLevel = c.aiLevel;
        startMatch(DuelType::One);
        // Gold adds up over the four cases, so each is measured as a difference from its own
        // start.
        const int goldBefore = user.gold;
        defeat({c.loser});
        const RoundResult result = ending().result().value();
        EXPECT_EQ(result.isWin, c.loser == 1);
        EXPECT_EQ(result.gold, c.gold);
        EXPECT_EQ(user.gold - goldBefore, c.gold);
        EXPECT_THAT(result.exp, testing::AllOf(testing::Ge(c.leastExp), testing::Le(c.mostExp)));
    }
    // Level 9 was beaten once and lost to once, and the loss is no kill; the count of solo games
    // below takes in all four.
    EXPECT_EQ(user.aiKills(Game::AILevel::Hard), 1);
    EXPECT_EQ(user.SoloGameCount, 4);
    EXPECT_GT(Game::PlayerGradeManager::GetInstance().Level(), 0);
}

TEST_F(FunRoundTest, TwoDeathsInOneStepEndTheRoundOnceAndTheFirstDecides) {
    startMatch(DuelType::Two);
    waitForGo();
    int ends = 0;
    ending().onRoundEnded.add(nullptr, [&] { ++ends; });
    // Slot 1 dies first, so the point goes to the left side. The second death comes with no step
    // between them and may neither end the round again nor give the right side a point.
    fighter(1).die();
    fighter(0).die();
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(game.GaucheVictory, 1);
    EXPECT_EQ(game.DroiteVictory, 0);
}

TEST_F(FunRoundTest, TheResultWaitsForThePlayerAndThenStartsOneFreshRound) {
    startMatch(DuelType::One);
    defeat({0});
    // Ten idle seconds must not start anything; the next round needs settle and goOn.
    device.run(10);
    EXPECT_EQ(game.round, 1);
    ending().settle();
    goOn();
    device.run(1);
    EXPECT_EQ(game.round, 2);
    EXPECT_EQ(game.DroiteVictory, 1);
    EXPECT_TRUE(fighter(0).alive());
    EXPECT_EQ(fighter(0).health(), 1);
    EXPECT_LT(fighter(0).position().x, fighter(1).position().x);
}

TEST_F(FunRoundTest, WhatIsLeftToChanceIsDrawnAnewEachRoundWithinItsRules) {
    // Clearing the choices also undoes the map pinned by the fixture, so that the map is drawn as
    // well.
    one = {};
    one.aiLevel = 5;
    // Mirror mode gives both fighters the same weapon, while their avatars must still differ
    // although both suits ask for the same thing.
    one.isMirrorMode = true;
    one._player1Suit = one._player2Suit = Suit(0, 0, 3);
    startMatch(DuelType::One);
    std::set<int> levels, weapons, maps;
    for (int round = 0; round < 20; ++round) {
        EXPECT_EQ(entrant(0).weapon, entrant(1).weapon);
        EXPECT_NE(entrant(0).suit._avatarIndex, entrant(1).suit._avatarIndex);
        levels.insert(game.AiLevel());
        weapons.insert(game.player1Weapon());
        maps.insert(game.map());
        GameBegin::GetInstance()->ReEnter();
    }
    // A chosen level of 5 is drawn from 4 to 6. The set is sorted, so the order of the rounds
    // plays no part.
    EXPECT_THAT(levels, ElementsAre(4, 5, 6));
    EXPECT_EQ(weapons.size(), 10u);
    EXPECT_GT(maps.size(), 3u);
    EXPECT_EQ(one._player1Suit._avatarIndex, 0) << "the choice itself stays random";
}

TEST_F(FunRoundTest, AWeaponJustBoughtOrWonComesOnce) {
    auto& weapons = Weapon::WeaponManager::weaponMgr();
    // The two marks are used up one per round: 10 comes first, then 59, and the third round must
    // bring neither.
    weapons.tempRandomID = 10;
    weapons.AddForceRandomWeapon(59);
    startMatch(DuelType::One);
    std::vector<int> held;
    for (int round = 0; round < 3; ++round) {
        held.push_back(game.player1Weapon());
        GameBegin::GetInstance()->ReEnter();
    }
    EXPECT_THAT(held, ElementsAre(10, 59, testing::Not(testing::AnyOf(10, 59))));
}

TEST_F(FunRoundTest, ThePlayersControlOutlastsTheFirstFightAndCanChangeInIt) {
    user.settingSaveData.controllerType = ControllerType::RightHand;
    user.settingSaveData.isLeftCtrl = false;
    startMatch(DuelType::One);
    EXPECT_FALSE(fighter(0).playerDirection->ControllerByLeft());
    EXPECT_FALSE(TwoHandController::GetInstance().isTwoHand);

    user.settingSaveData.controllerType = ControllerType::TwoHand;
    game.LeftUser = true;
    // SetJoystick carries the two choices changed above over to the fighter already in play, with
    // no new match.
    GameBegin::GetInstance()->SetJoystick();
    EXPECT_TRUE(fighter(0).playerDirection->ControllerByLeft());
    EXPECT_TRUE(fighter(0).playerDirection->input.twoHand);
}

TEST_F(FunRoundTest, TwoPeopleGetATipOnceAndNoButtons) {
    // Keeps the callbacks instead of answering them, so the test decides when the tip is closed.
    struct Tips : FightScreens {
        std::vector<Done> open;
        void showTwoPlayerTip(const Done& done) override { open.push_back(done); }
    };
    Tips& tips = device.provide<FightScreens, Tips>();
    startMatch(DuelType::Two);
    device.run(5);
    ASSERT_EQ(tips.open.size(), 1u);
    // Five seconds have gone by and the round is still getting ready: it waits for the callback
    // called next.
    EXPECT_TRUE(game.IsGameReadying);
    tips.open[0]();
    waitForGo();
    EXPECT_FALSE(game.IsGameReadying);
    EXPECT_FALSE(TwoHandController::GetInstance().isTwoHand);
    startMatch(DuelType::Two);
    EXPECT_EQ(tips.open.size(), 1u);
}

TEST_F(FunRoundTest, TheJumpButtonRestsBetweenTwoPresses) {
    startMatch(DuelType::One);
    TwoHandController& buttons = TwoHandController::GetInstance();
    EXPECT_FALSE(buttons.mayJump());
    device.run(GameBegin::readySeconds + 0.5f);
    buttons.TakeJump();
    EXPECT_GT(fighter(0).velocity().y, 5);
    // The rest after a jump lies between 0.8 and 1.0 seconds: at the first look the button is
    // still barred, 0.2 seconds later it is free.
    device.run(0.8f);
    EXPECT_FALSE(buttons.mayJump());
    device.run(0.2f);
    EXPECT_TRUE(buttons.mayJump());
}

class TeamRoundTest : public RoundTest {
protected:
    TeamRoundTest() { teams.SelectMap(safeMap); }
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
};

TEST_F(TeamRoundTest, ItEndsOnlyWhenThoseLeftAreOfOneTeam) {
    teams.SetPlayerTeam(1, 2);
    teams.SetPlayerTeam(2, 2);
    startMatch(DuelType::TeamBattle);  // teams 0, 2, 2, 1
    // Places go by team and not by slot, so slot 3 of team 1 stands left of slot 1 of team 2.
    EXPECT_LT(fighter(3).position().x, fighter(1).position().x) << "team mates start side by side";
    // This leaves slot 1 of team 2 and slot 3 of team 1, still two teams, hence no result yet.
    // Once slot 3 has fallen as well, team 2 is alone.
    defeat({0, 2});
    EXPECT_FALSE(ending().result());
    defeat({3});
    EXPECT_EQ(ending().result().value().winningTeam, 2);
    EXPECT_TRUE(ending().result()->isWin);
    EXPECT_THAT(teams.victories, ElementsAre(0, 0, 1, 0));
}

TEST_F(TeamRoundTest, AVictoryOverPeopleAlonePaysLikeALoss) {
    // With slots 2 and 3 empty no computer is left in the match, and the win pays the 1 gold that
    // a loss pays.
    for (const int slot : {2, 3}) teams.SetPlayerType(slot, TeamBattlePlayerType::None);
    teams.SetPlayerTeam(1, 1);
    startMatch(DuelType::TeamBattle);
    defeat({1});
    EXPECT_TRUE(ending().result()->isWin);
    EXPECT_EQ(ending().result()->gold, 1);
}

TEST_F(TeamRoundTest, APersonHoldsOneSlotAndEmptySlotsStayOut) {
    teams.SetPlayerType(1, TeamBattlePlayerType::None);
    // Player1 moves over from slot 0, and the return value names the slot he has left. The data
    // loaded next shows that this slot is already stored as inactive, which leaves three fighters.
    EXPECT_EQ(teams.SetPlayerType(1, TeamBattlePlayerType::Player1), 0);
    EXPECT_FALSE(TeamDuelData::load().players[0].isActive);
    startMatch(DuelType::TeamBattle);
    EXPECT_EQ(stage().playerRoots.size(), 3u);
    EXPECT_TRUE(TwoHandController::GetInstance().isTwoHand);

    teams.SetPlayerTeam(1, 1);
    EXPECT_FALSE(teams.CheckGameStart());
}

TEST_F(TeamRoundTest, ItsSwitchesBendNoOtherMode) {
    for (const auto type : {GameSettingType::Gravity, GameSettingType::Map, GameSettingType::Hurt})
        GameSettingHelper::Instance().TryGetGameSetting(type)->SetToggle(true);
    // The switches stay on for both matches. The team battle comes first, so the duel after it
    // must also be free of what that battle had set.
    for (const auto& [type, bent] : {std::pair{DuelType::TeamBattle, true}, {DuelType::One, false}}) {
        startMatch(type);
        EXPECT_EQ(the<engine::Physics>().gravity.isZero(), bent);
        EXPECT_EQ(game.isNotHurtSetting, bent);
        EXPECT_EQ(GameSettingHelper::Instance().killZonesBounce(), bent);
    }
}

}  // namespace
