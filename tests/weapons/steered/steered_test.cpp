// Energy wave, hungry diary, giant killer and demon mirror.
#include "engine/visual/world_text.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Covers weapons whose use has several stages: something is sent out, and the stick or a second
// push then decides what becomes of it. The objects sent out are found by name under "Loose", and
// whether they are active tells which stage has been reached. Times are measured from one stage to
// the next, so a change to one wait shifts the figures after it.
class Steered : public WeaponTest {
protected:
    static constexpr int energyWave = 56, diary = 60, giantKiller = 66, mirror = 92;
    static constexpr Vec2 toFloor{1, -0.2f};

    bool isOut(std::string_view name) const { return part("Loose").find(name)->active(); }
    float awaitOut(std::string_view name) {
        return secondsUntil([&] { return isOut(name); });
    }
    // Each active child stands for one charge, so the display itself is what is counted.
    int charges() const { return int(std::ranges::count_if(part("Held/Charges").children(), &Object::active)); }
    void hookIntoFloor(float side = 1) {
        flick({toFloor.x * side, toFloor.y}, 1);
        // The weapon accepts a second use once the hook holds. A failed ASSERT leaves only this
        // helper, and the calling test goes on.
        ASSERT_LT(secondsUntil([&] { return weapon->takesUse(); }), 1);
    }
};

TEST_F(Steered, TheWaveTurnsWithTheStickWhileHeIsPinnedAndTheForkThenRestsAndCharges) {
    arm(energyWave);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 5, 0.05f);
    flick(toRight, 1);
    const Vec2 pinned = me->tranBodyUpper->position();
    // The stick turns the wave from right to upwards within this second. Letting go afterwards
    // must not turn it back.
    hold(upwards, 1);
    hold({}, 1);
    EXPECT_THAT(part("Loose/Wave").right(), IsNear(upwards, 0.05f));
    EXPECT_THAT(me->tranBodyUpper->position(), IsNear(pinned, 0.01f));
    EXPECT_NEAR(awaitOut("Blast"), 1, 0.05f);
    const Collider& fork = body().object->need<Collider>();
    // The fork's collider comes back three seconds after the blast, and readiness follows after
    // three more.
    EXPECT_NEAR(secondsUntil([&] { return fork.on(); }), 3, 0.05f);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 3, 0.05f);
}

TEST_F(Steered, WhoStepsIntoTheWavesBeamBehindItsHeadIsHurtAgainAndAgainAndDrivenAlongIt) {
    for (const bool shielded : {false, true}) {
        startAnew();
        ready(energyWave);
        flick(toRight, 1);
        // Behind the wielder he is out of the beam while its head flies off to the right.
        foe->teleport(me->position() - Vec2{6, 0});
        wait(1);
        EXPECT_EQ(foe->health(), 1);
        // Now he stands in the beam with its head already past him, so only the beam can hurt him.
        foe->teleport(me->position() + Vec2{6, 0});
        if (shielded) foe->playerDirection->TakeShiled();
        const Vec2 start = foe->position();
        wait(0.6f);
        const float early = foe->health();
        EXPECT_EQ(early < 1, !shielded);
        // With the same tolerance, he must be driven between 0.5 and 1.5 without a shield, and at
        // most 0.5 with one.
        EXPECT_NEAR(foe->position().x - start.x, shielded ? 0 : 1, 0.5f);
        if (shielded) continue;
        wait(0.5f);
        EXPECT_LT(foe->health(), early);
    }
}

TEST_F(Steered, AWaveThatLeavesTheArenaBurstsAtItsEdge) {
    arenaUpTo(12);
    ready(energyWave);
    flick(upwards, 1);
    EXPECT_LT(awaitOut("Blast"), 2);
    EXPECT_NEAR(part("Loose/Blast").position().y, 12, 0.5f);
    EXPECT_NEAR(secondsUntil([&] { return !isOut("Blast"); }), 0.8f, 0.05f);
}

TEST_F(Steered, AnAppleThatHitsRidesOverTheHeadAndTheWormBurstsThere) {
    ready(diary, 7);
    flick({1, 0.15f}, 1);
    EXPECT_LT(awaitOut("Worm"), 1);
    // One more step lets the apple take its place above the head.
    steps(1);
    EXPECT_THAT(part("Loose/Apple").position(), IsNear(foe->tranHead->position() + Vec2{0, 3}, 0.3f));
    // Taken after the apple's hit, so that the difference below is the burst alone.
    const float before = foe->health();
    awaitOut("Burst");
    steps(3);
    EXPECT_NEAR(before - foe->health(), 0.144f, 0.001f);
    // The three steps waited for the burst already belong to the five seconds.
    EXPECT_NEAR(awaitPhase(Phase::Ready), 5 - 3 * stepSeconds, 0.05f);
}

TEST_F(Steered, ASecondUseSendsTheWormButNotWithinASecond) {
    ready(diary);
    flick(toLeft, 1);
    wait(0.7f);
    flick(toLeft, 1);
    // Only about 0.7 seconds have passed since the first use, so this push is ignored. The next
    // one comes after a full second and works.
    EXPECT_FALSE(isOut("Worm"));
    EXPECT_EQ(part("Loose/Apple/Seconds").need<WorldText>().text, "5");
    wait(0.3f);
    flick(toLeft, 1);
    EXPECT_TRUE(isOut("Worm"));
}

TEST_F(Steered, TheWormComesByItselfForTheLastTwoSecondsAndGivesUpIfItIsTooFar) {
    ready(diary);
    flick(toLeft, 1);
    EXPECT_NEAR(awaitOut("Worm"), 3, 0.05f);
    // So far away the worm cannot arrive in the two seconds left. Three and two make the five
    // seconds that the apple shows at first.
    part("Loose/Worm").setPosition({0, 100});
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 2, 0.05f);
    EXPECT_FALSE(isOut("Burst"));
    EXPECT_NEAR(secondsUntil([&] { return !isOut("Worm"); }), 1, 0.05f);
}

TEST_F(Steered, OnlyArrivingCostsTheGiantKillerACharge) {
    arm(giantKiller, 24);
    EXPECT_EQ(charges(), 3);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 3, 0.05f);
    flick(upwards, 1);
    // A hook that catches nothing costs one second and no charge.
    EXPECT_NEAR(awaitPhase(Phase::Ready), 1, 0.07f);
    hookIntoFloor();
    // Here the hook holds but no flight follows. It lets go by itself, again without a charge.
    EXPECT_NEAR(awaitPhase(Phase::Ready), 5, 0.1f);
    EXPECT_EQ(charges(), 3);

    for (const int left : {2, 1, 0}) {
        hookIntoFloor(left == 1 ? -1 : 1);
        const Vec2 hook = part("Loose/Hook").position();
        flick(toRight, 1);
        awaitPhase(Phase::Cooling);
        EXPECT_NEAR(me->position().x, hook.x, 2.5f);
        EXPECT_EQ(charges(), left);
        // While charges remain the weapon is ready at once; after the last one it takes four
        // seconds.
        EXPECT_NEAR(awaitPhase(Phase::Ready), left > 0 ? 0 : 4, 0.05f);
        wait(2);
        EXPECT_TRUE(upright(*me));
    }
    EXPECT_EQ(charges(), 3);
}

TEST_F(Steered, AFlightThatDoesNotArriveEndsByTime) {
    ready(giantKiller, 24);
    hookIntoFloor();
    flick(toRight, 1);
    // Moved out of reach of the hook, he can only be released by the limit of two seconds.
    me->teleport({0, 100});
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 2, 0.05f);
    // A flight cut short by time must put the head back on its usual layer too.
    EXPECT_EQ(me->tranHead->layer(), me->bodyLayer());
}

TEST_F(Steered, ALoneDoorHurtsThroughAShieldLeadsNowhereAndTakesTheDemonWithIt) {
    ready(mirror, 24);
    flick(toRight, 1);
    // Kept because the seven seconds below count from the use and not from the opening of the
    // door.
    const float flight = awaitOut("Door1");
    const Vec2 door = part("Loose/Door1").position();
    me->teleport(door);
    steps(2);
    EXPECT_NEAR(me->position().x, door.x, 0.3f);
    me->teleport({-15, 1.5f});
    foe->teleport(door);
    foe->playerDirection->TakeShiled();
    wait(0.3f);
    EXPECT_LT(foe->health(), 1);
    EXPECT_EQ(me->health(), 1);
    EXPECT_TRUE(shows("Weapon/92/demon"));
    foe->teleport({18, 1.5f});
    // Besides the flight, two steps of 0.02 and the wait of 0.3 seconds have gone by, which makes
    // 0.34.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 7 - flight - 0.34f, 0.05f);
    EXPECT_FALSE(shows("Weapon/92/demon"));
    EXPECT_FALSE(isOut("Door1"));
}

TEST_F(Steered, TwoDoorsLeadTheirOwnerAcrossInHisShapeAndNotBackAgain) {
    ready(mirror, 24);
    flick(toRight, 1);
    wait(1);
    flick(toLeft, 1);
    awaitOut("Door2");
    me->teleport(part("Loose/Door1").position());
    // After a single step the body has had no time to right itself, so a head well above his
    // position shows that he kept his shape.
    steps(1);
    EXPECT_GT(me->tranHead->position().y, me->position().y + 1);
    // The doors are still there, and if he could go back at once he would not be found at the
    // second.
    wait(1.5f);
    EXPECT_NEAR(me->position().x, part("Loose/Door2").position().x, 1);
}

}  // namespace
