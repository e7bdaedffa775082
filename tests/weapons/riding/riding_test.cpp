// Donut, rocket and fire legs.
#include "battle/fighter/body/fling.h"
#include "battle/fighter/look/fighter_look.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Tests weapons that carry their wielder along or pull him by a limb, steered by the stick while
// the skill runs. The tests set a course, let time pass and compare position, health and ailments,
// then wait for Cooling to see him visible and free again. The fixture's ride starts the ring in
// one of its three kinds, and burns tells whether the fire of the legs is alight. A stick set with
// push stays set until the next push or hold.
class Riding : public WeaponTest {
protected:
    static constexpr int donut = 23, rocket = 80, fireLegs = 81;
    static constexpr int black = 0, blue = 1, red = 2;

    void ride(int kind, float apart) {
        EXPECT_TRUE(readyWith(donut, kind, apart).kindSigns[kind]->active());
        flick(toRight, 1);
    }
    bool burns() const { return loose("Fire2").active(); }
};

TEST_F(Riding, TheRingGoesWhereTheStickSaysStandsWhenLetGoAndStaysOutOfTheGround) {
    ride(black, 24);
    EXPECT_FALSE(wielderIsSeen());
    const Vec2 start = me->position();
    hold(upwards, 1);
    hold({}, 1);
    // One second of climbing gives 5 units, and the second without the stick adds nothing.
    EXPECT_THAT(me->position(), IsNear(start + Vec2{0, 5}, 0.3f));
    // At that speed 2.5 seconds would lead 12.5 units down, far more than was climbed, so the
    // ground has to stop the ring.
    hold({0, -1}, 2.5f);
    EXPECT_GT(me->position().y, 0);
    // With the 4.5 seconds steered so far, the ride lasts 5.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 0.5f, 0.05f);
    EXPECT_TRUE(wielderIsSeen());
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4, 0.05f);
}

TEST_F(Riding, EachRingHurtsWhoIsInItAndGuardsItsRiderInItsOwnWay) {
    // Of a blow of 0.1 the black ring lets nothing through, the blue one all of it, and the red
    // one makes it a fifth worse.
    for (const auto& [kind, taken] : {std::pair(black, 0.0f), {blue, 0.1f}, {red, 0.12f}}) {
        startAnew();
        ride(kind, 10);
        foe->teleport(me->position() + Vec2{1.5f, 0});
        hurt(*me, 0.1f);
        wait(1);
        EXPECT_NEAR(1 - me->health(), taken, 0.001f) << kind;
        EXPECT_LT(foe->health(), 1) << kind;
    }
}

TEST_F(Riding, ABlowThrowsTheRingBackForAMomentAndFireDoesNot) {
    ride(blue, 24);
    const float start = me->position().x;
    push(*me, toRight);
    // Fifty small losses, one a step, stand for fire: they are dealt without a blow being shown,
    // and the ring must still cover its full 5 units.
    for (int i = 0; i < 50; ++i, steps(1)) hurt(*me, 0.002f);
    EXPECT_NEAR(me->position().x, start + 5, 0.5f);
    me->teleport({start, me->position().y});
    // A true blow is both announced and followed by a push. The stick stays to the right
    // throughout, so after the throw back the ring must gain ground again by itself.
    me->showBlow({.struck = me, .speed = 10});
    fling(*me, {-10, 0});
    steps(12);
    EXPECT_LT(me->position().x, start - 1);
    steps(75);
    EXPECT_GT(me->position().x, start + 1);
}

TEST_F(Riding, TheBlueRingSlowsOnlyWhileItLasts) {
    ride(blue, 10);
    foe->teleport(me->position() + Vec2{0.5f, 0});
    const float start = foe->position().x;
    push(*foe, toRight);
    wait(1);
    EXPECT_LT(foe->position().x - start, 1.5f);
    push(*foe, {});
    awaitPhase(Phase::Cooling);
    // Takes the wielder away and gives the slowness a second to end before the enemy's free pace
    // is measured.
    me->teleport({-15, 1.5f});
    wait(1);
    const float freed = foe->position().x;
    push(*foe, toRight);
    wait(1);
    EXPECT_GT(foe->position().x - freed, 3);
}

TEST_F(Riding, ARocketThatMeetsTheEnemyHurtsHimAndLeavesItsRiderClearHeaded) {
    ready(rocket);
    flick(toRight, 1);
    EXPECT_FALSE(wielderIsSeen());
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 19 / 30.0f, 0.1f);
    steps(3);
    EXPECT_TRUE(wielderIsSeen());
    EXPECT_NEAR(me->position().x, 14, 1.5f);
    EXPECT_LT(distanceFromFist(), 0.2f);
    EXPECT_LT(foe->health(), 1);
    EXPECT_EQ(me->health(), 1);
    // The next tests find him dizzy after the ground and after a burst by time; only a hit on the
    // enemy spares him.
    EXPECT_FALSE(me->suffers(AbnormalType::Dizzy));
}

TEST_F(Riding, ARocketThatMeetsTheGroundLeavesItsRiderOnItAndDizzy) {
    ready(rocket);
    flick({0, -1}, 1);
    awaitPhase(Phase::Cooling);
    EXPECT_NEAR(secondsUntil([&] { return !me->suffers(AbnormalType::Dizzy); }), 2, 0.05f);
    EXPECT_TRUE(upright(*me));
}

TEST_F(Riding, ARocketTurnsWithTheStickAndBurstsByTime) {
    ready(rocket);
    flick(upwards, 1);
    wait(0.7f);
    // Each turn of the loop lasts one step and moves the aim by 7 degrees, so 160 of them make
    // just over three circles. That keeps the rocket aloft and near until its time is up.
    for (int i = 0; i < 160; ++i) hold(Vec2{0, 1}.turned(-7.0f * float(i)), stepSeconds);
    ASSERT_EQ(weapon->phase(), Phase::Running);
    EXPECT_LT(me->position().y, 40);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 0.1f, 0.07f);
    EXPECT_TRUE(me->suffers(AbnormalType::Dizzy));
}

TEST_F(Riding, TheRoundsEndBringsARocketsRiderBackWithoutABlast) {
    ready(rocket);
    flick(upwards, 1);
    wait(0.2f);
    // Breaks the flight off early, so neither the bullets of a blast nor dizziness may follow.
    weapon->GameEndResetWeapon();
    steps(3);
    EXPECT_TRUE(wielderIsSeen());
    EXPECT_EQ(bulletsOut(), 0);
    EXPECT_FALSE(me->suffers(AbnormalType::Dizzy));
}

TEST_F(Riding, FireLegsPullByTheFootAndJumpInTheAirAfterASecond) {
    ready(fireLegs);
    // High enough to stay in the air for the whole test, so that a jump cannot be owed to the
    // ground.
    me->teleport({0, 100});
    wait(2);
    flick(toRight, 1);
    wait(0.9f);
    EXPECT_LT(distance(me->transBout->position(), me->tranLeftPied->position()), 0.6f);
    // Not yet at 0.9 seconds, but at 1.1: the jump is given back at about one second.
    EXPECT_FALSE(me->playerDirection->mayJump());
    wait(0.2f);
    EXPECT_TRUE(me->playerDirection->mayJump());
    awaitPhase(Phase::Cooling);
    // The point that the stick pulls is at the left foot during the skill and goes back to the
    // left hand afterwards.
    EXPECT_LT(distance(me->transBout->position(), me->tranHandLeft->position()), 0.6f);
}

TEST_F(Riding, OnlyAKickInTheSkillSetsOnFireAndTheFireBurnsItsTime) {
    ready(fireLegs, 4);
    push(*me, toRight);
    ASSERT_LT(secondsUntil([&] { return foe->health() < 1; }), 3);
    EXPECT_FALSE(burns());

    flick();
    // The aim is renewed at each look, since both fighters move, and runs from the pulled point to
    // the enemy.
    const auto kicksUntilItBurns = [&] {
        push(*me, foe->position() - me->transBout->position());
        return burns();
    };
    ASSERT_LT(secondsUntil(kicksUntilItBurns), 4);
    push(*me, {});
    // Far from further kicks, so what he loses from here on comes from the fire.
    foe->teleport({-18, 30});
    const float kindled = foe->health();
    EXPECT_NEAR(secondsUntil([&] { return !burns(); }), 3, 0.05f);
    EXPECT_LT(foe->health(), kindled - 0.03f);
}

}  // namespace
