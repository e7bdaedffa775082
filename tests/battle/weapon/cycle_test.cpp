// The skill's cycle and the skill button, on the bat.
#include "support/weapon_test.h"

namespace {

constexpr int bat = 8, bow = 7;
using SkillCycle = WeaponTest;

TEST_F(SkillCycle, RunsFromFirstCooldownThroughSkillAndCooldownToReady) {
    arm(bat);
    const engine::Object& glow = *weapon->_readyEffect.front();
    EXPECT_FALSE(glow.active());
    // The bat's times run through this file: 2 seconds of first cooldown, 4 of skill and 4 of
    // cooldown.
    EXPECT_NEAR(awaitPhase(Phase::Ready), 2, 0.03);
    EXPECT_TRUE(glow.active());

    flick();
    EXPECT_EQ(weapon->phase(), Phase::Running);
    EXPECT_FALSE(glow.active());
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 4, 0.03);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4, 0.03);
}

TEST_F(SkillCycle, AReleaseDuringTheCooldownIsSpentButAStickHeldThroughItFires) {
    arm(bat);
    flick();
    // Three seconds outlast the first cooldown of two, so a release that was remembered would have
    // fired by now.
    wait(3);
    EXPECT_EQ(weapon->phase(), Phase::Ready);

    // The reset starts the first cooldown anew. The hold that follows has to outlast it, or its
    // release would be spent like the one above.
    weapon->ResetWeapon();
    flick(toRight, 110);
    EXPECT_EQ(weapon->phase(), Phase::Running);
}

TEST_F(SkillCycle, AFingerInTheMiddleOfTheStickHasNotLetGo) {
    ready(bat);
    me->playerDirection->input.touching = true;
    flick();
    EXPECT_EQ(weapon->phase(), Phase::Ready);
    me->playerDirection->input.touching = false;
    steps(1);
    EXPECT_EQ(weapon->phase(), Phase::Running);
}

TEST_F(SkillCycle, NoSkillBeginsOutsideARunningRoundAndItsEndStopsOne) {
    ready(bat);
    push(*me, toRight);
    steps(5);
    GameManager::Instance().IsGameEnd = true;
    flick();
    EXPECT_EQ(weapon->phase(), Phase::Ready);

    GameManager::Instance().IsGameEnd = false;
    flick();
    // Left alone, the skill would run for 4 seconds; here it has to be over almost at once.
    Game::NewWeaponManager::instance().GameEndResetWeapon();
    EXPECT_LT(awaitPhase(Phase::Cooling), 0.05);
}

TEST_F(SkillCycle, StandsStillDuringADisarm) {
    ready(bat);
    // Taken before the skill, as a yardstick: the bat does more harm while its skill runs, and
    // that must still be so after the disarm.
    const float plain = damage();
    flick();
    wait(1);
    me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, 5);
    EXPECT_FALSE(body().live());
    secondsUntil([&] { return body().live(); });
    EXPECT_GT(damage(), plain);
    EXPECT_LT(distanceFromFist(), 0.1);
    // One of the skill's 4 seconds passed before the disarm. The time spent disarmed does not
    // count, so 3 remain.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 3, 0.05);
}

TEST_F(SkillCycle, TheButtonShowsEachPhaseAndFiresOnlyAfterAPush) {
    arm(bat);
    TwoHandController& buttons = useButtons();
    EXPECT_NEAR(buttons.skillWait().left, 2, 0.03);
    wait(2.1f);
    // This press has no push before it and is lost. The flick then supplies the push, but with
    // buttons in use its release does not fire; the next press does.
    buttons.TakeSkill();
    steps(1);
    flick();
    EXPECT_EQ(weapon->phase(), Phase::Ready) << "neither a press without a push, nor letting go";

    buttons.TakeSkill();
    steps(1);
    EXPECT_EQ(weapon->phase(), Phase::Running);
    // False while the skill runs and true again in the cooldown, so it must not be read as "a
    // skill is running".
    EXPECT_FALSE(buttons.isSkillActive());
    awaitPhase(Phase::Cooling);
    EXPECT_TRUE(buttons.isSkillActive());
    EXPECT_NEAR(buttons.skillWait().left, 4, 0.03);
}

TEST_F(SkillCycle, APressAloneIsEnoughOnceArmedOrWhereTheWeaponSaysSo) {
    ready(bat);
    // Stands in for the push that the bat's button otherwise asks for.
    weapon->ArmSkill();
    useButtons().TakeSkill();
    steps(1);
    EXPECT_EQ(weapon->phase(), Phase::Running);

    // The bat is replaced, so `weapon` has to be set anew before the phase is awaited.
    weapon = &give(*me, bow);
    awaitPhase(Phase::Ready);
    useButtons().TakeSkill();
    steps(1);
    EXPECT_EQ(bulletsOut(), 1);
}

TEST_F(SkillCycle, TheEnemysWeaponLeavesTheButtonAlone) {
    ready(bat);
    const TwoHandController& buttons = useButtons();
    weapon = &give(*foe, bat);
    EXPECT_TRUE(buttons.maySkill());
    awaitPhase(Phase::Ready);
    // flick moves the stick of `me`, so the two change places to let the enemy fire.
    std::swap(me, foe);
    flick();
    // An ASSERT, because the last line means something only while the enemy's skill runs.
    ASSERT_EQ(weapon->phase(), Phase::Running);
    EXPECT_TRUE(buttons.maySkill());
}

}  // namespace
