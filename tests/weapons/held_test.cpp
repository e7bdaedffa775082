// The weapons whose skill stays in the hand.
#include "support/weapon_test.h"
#include "weapons/held/bat.h"
#include "weapons/held/hammers.h"
#include "weapons/held/plunger.h"
#include "weapons/held/shovel.h"
#include "weapons/held/umbrella.h"

using namespace engine;
using namespace weapons::logic;

namespace {

using Held = WeaponTest;

// Arms one held weapon at a time, releases its skill with a flick and measures what follows in
// damage, picture, position, health and time. The helpers move one shared simulation forward, so
// the order of calls matters: a duration from awaitPhase or secondsUntil counts from where the
// previous call stopped. Two fighters share the scene, me with the weapon and foe as the target.
TEST_F(Held, TheBatIsHeavierForItsSkill) {
    const Bat& bat = ready<Bat>(8);
    flick();
    EXPECT_EQ(damage(), bat._skillDamage);
    EXPECT_EQ(bat._sp->picture, "Weapon/8/heavy");
    awaitPhase(Phase::Cooling);
    EXPECT_EQ(damage(), bat._nomalDamage);
    EXPECT_EQ(bat._sp->picture, "Weapon/8/weapon");
}

TEST_F(Held, TheRacketSwatsOverTheHeadTowardsTheSideOfTheStick) {
    ready(10);
    // The angle is read only after the flick, so just the swing of the next 0.6 seconds counts. A
    // flick to the right must lower it by more than 60, one to the left raise it by more than 60.
    const auto turnAfter = [&](Vec2 way) {
        flick(way, 1);
        const float before = body().angle();
        wait(0.6f);
        return body().angle() - before;
    };
    EXPECT_LT(turnAfter(toRight), -60);
    EXPECT_GT(turnAfter(toLeft), 60);
}

TEST_F(Held, TheShovelIsHeapedWhenReadyAndFlingsThatAtTheEnemy) {
    const Shovel& shovel = ready<Shovel>(11, 7);
    EXPECT_EQ(shovel._sp->picture, "Weapon/11/full");
    // A point 0.49 below the origin of the right hand, in the hand's own frame, stands for the
    // fist, so it turns with the hand.
    const Vec2 rightFist = me->tranHandRight->pose().toWorld({0, -0.49f});
    EXPECT_NEAR(distance(rightFist, body().position()), 0.45, 0.05) << "both hands hold the shaft";

    flick(toRight, 20);
    EXPECT_EQ(shovel._sp->picture, "Weapon/11/weapon");
    EXPECT_EQ(bulletsOut(), 3);
    wait(1.1f);
    EXPECT_LT(foe->health(), 1);
    EXPECT_EQ(bulletsOut(), 0);
}

TEST_F(Held, TheHammersAreThrownTwiceAndThenCoolDown) {
    ready(2);
    const float start = me->position().x;
    flick(toRight, 1);
    flick(toRight, 1);
    // Had the second flick been the second throw, Ready would be some 8 seconds away. It comes
    // after 0.46, so the flick at the next step is still the second throw, and that one brings the
    // long cooldown.
    EXPECT_NEAR(awaitPhase(Phase::Ready), 0.46, 0.03) << "a release in flight is spent";
    EXPECT_GT(me->position().x, start + 2);
    flick(toLeft, 1);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 8, 0.03);
}

TEST_F(Held, TheHammersSecondThrowIsLostAfterThreeSeconds) {
    ready(2);
    flick(toLeft, 1);
    wait(1);
    // One second of the three has already passed in the wait, so two remain.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 2, 0.05);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 8, 0.03);
}

TEST_F(Held, TheHammersDazeOnceAThrow) {
    const Hammers& hammers = ready<Hammers>(2, 4);
    flick(toRight, 2);
    ASSERT_LT(secondsUntil([&] { return foe->suffers(AbnormalType::Dizzy); }), 0.5);
    const Object& toy = *hammers._doubleHammerTween[0]->object;
    // The daze runs out although the hammer is still within 2 units of the head, so lasting
    // contact does not renew it.
    EXPECT_NEAR(secondsUntil([&] { return !foe->suffers(AbnormalType::Dizzy); }), 0.5, 0.05);
    EXPECT_LT(distance(toy.position(), foe->tranHead->position()), 2);
    EXPECT_NEAR(secondsUntil([&] { return !toy.active(); }), 1, 0.05);
    EXPECT_FALSE(me->suffers(AbnormalType::Dizzy));
}

TEST_F(Held, TheUmbrellaOpensToDriftAndClosesWithARush) {
    Umbrella& umbrella = ready<Umbrella>(38, 25);
    const Colour red{1, 0, 0, 1};
    umbrella.SetWeaponColor(red, 0);
    flick(toLeft, 1);
    EXPECT_TRUE(umbrella.isOpen());
    EXPECT_EQ(damage(), umbrella._openData.damage);
    // The chosen colour shows only on the closed umbrella; while open the cover has the default
    // colour, and red returns with Ready.
    EXPECT_EQ(umbrella._rendererCover->colour, Colour{});
    EXPECT_NEAR(awaitPhase(Phase::Ready), 3, 0.03);
    EXPECT_EQ(umbrella._rendererCover->colour, red);
    EXPECT_LT(me->position().x, -12) << "it drifts on without the stick";

    flick(toRight, 1);
    EXPECT_FALSE(umbrella.isOpen());
    EXPECT_EQ(damage(), umbrella._closeData.damage);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 0.5, 0.03);
    // Read in the step in which Cooling begins, while the speed of the rush is still there.
    EXPECT_GT(me->velocity().x, 10);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 2.5, 0.03);
}

TEST_F(Held, AnOpenUmbrellaComesDownAgain) {
    ready(38);
    flick(upwards, 1);
    EXPECT_LT(secondsUntil([&] { return me->position().y > 4; }), 3);
    EXPECT_LT(secondsUntil([&] { return me->position().y < 2; }), 8);
}

TEST_F(Held, ThePlungerSticksOnceAndLetsGoWithTheSkill) {
    const Plunger& plunger = ready<Plunger>(73, 6);
    // With no damage from the ordinary blow, the health lost at the end can be compared exactly
    // with the _damage of the point, taken once.
    plunger._collision->DAMAGE = 0;
    flick(toRight, 20);
    ASSERT_LT(secondsUntil([&] { return plunger._point->isStuck(); }), 2);
    push(*me, toLeft);
    wait(1.5f);
    EXPECT_LT(distance(plunger._point->object->position(), foe->tranHead->position()), 1.5);
    awaitPhase(Phase::Cooling);
    EXPECT_FALSE(plunger._point->isStuck());
    EXPECT_FLOAT_EQ(foe->health(), 1 - plunger._point->_damage);
}

TEST_F(Held, ThePlungerChargesToTheSideOfEvenAShortFlick) {
    ready(73, 30);
    flick(toLeft, 2);
    wait(2);
    EXPECT_LT(me->position().x, -9);
}

TEST_F(Held, ThePlungerRespectsTheNoHurtSetting) {
    GameManager::Instance().isNotHurtSetting = true;
    const Plunger& plunger = ready<Plunger>(73, 6);
    flick(toRight, 20);
    ASSERT_LT(secondsUntil([&] { return plunger._point->isStuck(); }), 2);
    // The plunger still sticks under this setting, but the health must stay at exactly 1.
    EXPECT_EQ(foe->health(), 1);
}

}  // namespace
