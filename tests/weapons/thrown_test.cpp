// The weapons that throw or shoot.
#include "battle/modes/tutorial.h"
#include "support/weapon_test.h"
#include "weapons/thrown/axe.h"
#include "weapons/thrown/bow.h"
#include "weapons/thrown/nest.h"
#include "weapons/thrown/revolver.h"
#include "weapons/thrown/shield.h"

using namespace engine;
using namespace weapons::logic;
using testing::ElementsAre;
using testing::FloatNear;

namespace {

// Tests weapons that throw themselves or shoot bullets, from the use through flight and hit to the
// return and the cooldown. Where a test needs a weapon's own members it asks for the concrete
// class, and otherwise it watches bullets, layers, health and phases. Expected damage is mostly
// computed from the weapon's own fields, so these tests hold when the values are tuned.
class Thrown : public WeaponTest {
protected:
    // Accepts times within 0.05 seconds.
    static auto about(float seconds) { return FloatNear(seconds, 0.05f); }
};

TEST_F(Thrown, OnARealStageWhatIsThrownStraightUpComesDownAndNoHookHolds) {
    // Each weapon gets a newly loaded scene with the stage copied in before it is armed, and is
    // thrown from a height of 12.
    const auto throwUp = [&](int id) {
        the<Scenes>().loadNow("");
        device.copy("Map/Map_1");
        device.frame(0);
        ready(id);
        me->teleport({0, 12});
        flick(upwards, 1);
    };
    for (const int ballOrBottle : {49, 63, 64, 28}) {
        throwUp(ballOrBottle);
        const weapons::Bullet& thrown = *weapon->bullets()[0];
        EXPECT_LT(secondsUntil([&] { return !thrown.IsGameObjectDirty(); }, 6), 5) << ballOrBottle;
        // Ending below zero shows that it came down to the ground and did not just vanish on its
        // way.
        EXPECT_LT(thrown.position().y, 0);
        // Something it left behind must still be active after the bullet itself has ended.
        EXPECT_TRUE(std::ranges::any_of(part("Loose").children(), &Object::active));
    }
    for (const int hook : {3, 36, 66}) {
        throwUp(hook);
        // There is nothing overhead to hold on to, so no bullet may be stuck within 1.5 seconds.
        const auto holds = [&] { return std::ranges::any_of(weapon->bullets(), &weapons::Bullet::isStuck); };
        EXPECT_EQ(secondsUntil(holds, 1.5f), INFINITY) << hook;
    }
}

TEST_F(Thrown, TheBowLoosesAnArrowASecondWhileItIsAimed) {
    arm(7);
    me->playerDirection->speed = 2;
    // The stick stays pushed, for the bow shoots while it is aimed. The first arrow leaves after
    // two seconds, and the window closes before a fifth second.
    push(*me, toRight);
    EXPECT_THAT(timesOfShotsWithin(4.5f), ElementsAre(about(2), about(3), about(4)));
}

TEST_F(Thrown, TheGreatArrowWarnsBeforeItStrikesAndThenGoes) {
    const Bow& bow = ready<Bow>(7);
    flick(toLeft, 1);
    // The arrow shows itself over the enemy's head at once but hurts only half a second later,
    // which gives the warning.
    EXPECT_THAT(bow._objSkill->object->position(), IsNear(foe->tranHead->position(), 0.1f));
    EXPECT_THAT(secondsUntil([&] { return foe->health() < 1; }), about(0.5f));
    wait(0.4f);
    EXPECT_FALSE(bow._objSkill->IsGameObjectDirty());
    // Half a second until the strike, 0.4 of waiting and 3.1 here make four seconds from the use.
    EXPECT_THAT(awaitPhase(Phase::Ready), about(3.1f));
}

TEST_F(Thrown, TheGreatArrowWithoutAnEnemyStrikesNobody) {
    const Bow& bow = ready<Bow>(7);
    foe->deadAnimation();
    flick(toLeft, 1);
    // A use without a target still costs the cooldown.
    EXPECT_EQ(weapon->phase(), Phase::Cooling);
    EXPECT_FALSE(bow._objSkill->IsGameObjectDirty());
}

TEST_F(Thrown, TheShieldStrikesHarderInFlightAndCoolsFromTheCatch) {
    const Shield& shield = ready<Shield>(22, 7);
    flick(toRight, 15);
    // In flight the shield is on the bullets' layer, and it must return to the weapons' layer when
    // caught.
    EXPECT_EQ(body().object->layer(), me->bulletLayer());
    EXPECT_LT(awaitPhase(Phase::Cooling), 1.3);
    // The wound must be at least half of the damage in flight, with a little room for rounding.
    EXPECT_LE(foe->health(), 1 - shield._skillDamage / 2 + 0.001f);
    EXPECT_LT(distanceFromFist(), 0.1);
    EXPECT_EQ(body().object->layer(), me->weaponLayer());
    EXPECT_EQ(damage(), shield._normalDamage);
    EXPECT_THAT(awaitPhase(Phase::Ready), about(4));
}

TEST_F(Thrown, TheShieldRicochetsOffTheGround) {
    ready(22);
    flick({1, -1}, 3);
    // It was aimed downwards, so a fast climb with the sideways speed kept means that it bounced.
    EXPECT_LT(secondsUntil([&] { return body().velocity().y > 8 && body().velocity().x > 4; }, 2), 0.5);
}

TEST_F(Thrown, TheShieldTurnsBackAfterItsLastBounce) {
    Shield& shield = ready<Shield>(22);
    // With five seconds of flight allowed, a return within 0.6 can only come from the limit of one
    // bounce.
    shield._maxShotTime = 5;
    shield._maxCollsionCount = 1;
    flick({1, -1}, 3);
    EXPECT_LT(awaitPhase(Phase::Cooling), 0.6);
}

TEST_F(Thrown, TheRevolverFiresAllItHoldsAndReloadsOneByOne) {
    const Revolver& revolver = ready<Revolver>(26);
    EXPECT_EQ(revolver.BulletNum(), 5);
    flick({-1, 0.5f}, 1);
    EXPECT_EQ(body().object->layer(), me->weaponLayer()) << "it strikes and parries meanwhile";
    EXPECT_EQ(bulletsOut(), 1);
    // The first bullet left with the push, so these four complete the five.
    EXPECT_THAT(timesOfShotsWithin(2.4f), ElementsAre(about(0.5f), about(1), about(1.5f), about(2)));
    EXPECT_THAT(awaitPhase(Phase::Ready), about(1.1f));
    // Ready comes with the first bullet reloaded, and not with a full revolver.
    EXPECT_EQ(revolver.BulletNum(), 1);
    wait(1);
    EXPECT_EQ(std::ranges::count_if(revolver._skills, &Object::active), 2);

    flick(toRight, 1);
    // Two bullets at half a second each end the skill after one second, sooner than five did.
    EXPECT_THAT(awaitPhase(Phase::Cooling), about(1));
    EXPECT_THAT(secondsUntil([&] { return revolver.BulletNum() == 5; }), about(5));
}

TEST_F(Thrown, TheRevolverIsFullInTheVeryStepInWhichItBecomesReady) {
    const Revolver& revolver = arm<Revolver>(26);
    flick(toLeft, 99);
    ASSERT_EQ(weapon->phase(), Phase::Running);
    // Loaded and fired bullets are added, so the sum is right however many have already left.
    EXPECT_EQ(revolver.BulletNum() + bulletsOut(), 5);
}

TEST_F(Thrown, RevolverBulletsHurtFromAfarAndStopAtTheGround) {
    ready(26, 12);
    flick(toRight, 20);
    wait(3);
    EXPECT_LT(foe->health(), 0.9);

    weapons::Bullet& bullet = *weapon->bullets().back();
    // Fired straight down from 4.5 at speed 9, it meets the ground after half a second.
    bullet.OnFire({-15, 4.5f}, {0, -9});
    EXPECT_THAT(secondsUntil([&] { return !bullet.IsGameObjectDirty(); }), about(0.5f));
}

TEST_F(Thrown, TheAxeBurstsTheHarderTheLongerItHasFlown) {
    const Axe& axe = ready<Axe>(27, 16);
    flick(toRight, 15);
    const float flight = secondsUntil([&] { return axe._collisionEffect->IsGameObjectDirty(); });
    EXPECT_GT(flight, 0.5);
    EXPECT_NEAR(body().object->scale().x, 1 + flight, 0.05);
    // The explosion grows with the seconds flown: after 0.5 seconds it has 1.5 times its basic
    // damage. The axe's size follows the same factor.
    EXPECT_NEAR(axe._collisionWeapon->DAMAGE, axe._explosionDamage * (1 + flight), 0.01);

    const Vec2 stuckAt = body().position();
    // The axe stays where it burst for this time, and only then comes back.
    wait(0.45f);
    EXPECT_EQ(body().position(), stuckAt);
    EXPECT_LE(foe->health(), 1 - axe._collisionWeapon->DAMAGE / 2);
    EXPECT_LT(awaitPhase(Phase::Cooling), 1.5);
    EXPECT_LT(distanceFromFist(), 0.1);
    EXPECT_EQ(body().object->scale(), (Vec2{1, 1}));
    EXPECT_THAT(awaitPhase(Phase::Ready), about(2));
}

TEST_F(Thrown, AnAxeThatHitsNothingComesBackFromTheEdgeOfTheArena) {
    arenaUpTo(20);
    ready(27);
    flick(upwards, 10);
    EXPECT_LT(awaitPhase(Phase::Cooling), 3);
    EXPECT_LT(distanceFromFist(), 0.1);
}

TEST_F(Thrown, TheHenHatchesRunsAndPecksTenTimes) {
    const Nest& nest = ready<Nest>(30, 12);
    // Only the pecks may hurt, since the loss of health is compared with exactly ten of them.
    nest._collision->DAMAGE = 0;
    flick(toRight, 10);
    EXPECT_TRUE(nest._objEgg->activeInScene());
    ASSERT_LT(secondsUntil([&] { return nest._objChicknMove->activeInScene(); }), 2);
    ASSERT_LT(secondsUntil([&] { return nest._objEffect->activeInScene(); }), 2);
    EXPECT_THAT(secondsUntil([&] { return bulletsOut() == 0; }), about(2));
    EXPECT_NEAR(foe->health(), 1 - 10 * nest._damage, 0.001);
}

TEST_F(Thrown, AHenThatSeesNobodySitsUntilHerTimeIsUp) {
    const Nest& nest = ready<Nest>(30);
    flick(toLeft, 10);
    wait(3.9f);
    EXPECT_TRUE(nest._objChicknStay->activeInScene());
    // The hen still sits after 3.9 seconds and is gone after 4.1, so her time is four seconds.
    wait(0.2f);
    EXPECT_EQ(bulletsOut(), 0);
    // Together with the time she sat this makes eight seconds from the use.
    EXPECT_THAT(awaitPhase(Phase::Ready), about(3.9f));
}

TEST_F(Thrown, TheHailOfFistsKeepsItsFirstAim) {
    ready(59, 5);
    flick(toRight, 2);
    // He turns round during the hail, yet the punches must keep pointing right, which is angle 0.
    push(*me, toLeft);
    wait(1);
    // A punch more or less is allowed, as one may appear or vanish in this very step.
    EXPECT_NEAR(bulletsOut(), 17, 1);
    for (const weapons::Bullet* const punch : weapon->bullets()) EXPECT_NEAR(punch->object->angle(), 0, 0.1);
    EXPECT_THAT(awaitPhase(Phase::Cooling), about(2));
    EXPECT_LT(foe->health(), 1);
    EXPECT_THAT(awaitPhase(Phase::Ready), about(8));
}

TEST_F(Thrown, TheFistsCoolSoonerInTheTutorial) {
    Guide::GameBegin tutorial;
    // The game is in the tutorial while this global reference names one. The cooldown is then four
    // seconds and not the eight of the test above.
    the<Ref<Guide::GameBegin>>() = &tutorial;
    ready(59);
    flick();
    awaitPhase(Phase::Cooling);
    EXPECT_THAT(awaitPhase(Phase::Ready), about(4));
}

}  // namespace
