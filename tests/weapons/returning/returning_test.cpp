// What goes out and comes back.
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Follows weapons that leave the hand, or change their size, and return to their first state. The
// fixture reads size from the scale of the weapon's body, measures how far that body is from a
// part of the wielder, and listens for blows. Most checks compare the state in flight with that at
// Cooling, when the weapon should be home again. Times add up over successive calls, so an
// expected remainder depends on the waits before it.
class Returning : public WeaponTest {
protected:
    static constexpr int football = 53, fists = 61, bone = 74, clubs = 76, toilet = 82, ice = 93, snowball = 94;

    float size() const { return body().object->scale().x; }
    float distanceFrom(BodyPart part) const { return distance(body().position(), me->part(part).position()); }
    bool foeIsStruckWithin(float seconds) {
        bool struck = false;
        Thing listener;
        // Listens to the blows of all fighters, and one that does damage is enough, whoever it
        // strikes. Blows without damage are passed over, and after the given time without a hit
        // the answer is false.
        Fighters::Instance().onBlow.add(&listener, [&](const Blow& blow) { struck |= blow.damage > 0; });
        secondsUntil([&] { return struck; }, seconds);
        return struck;
    }
    /// Something of the enemy's touches the blade for a moment.
    void chip() {
        // Almost without mass and without gravity, so that it hardly pushes the blade and does not
        // fall away before the step in which they touch.
        const Ref<Object> stone =
            device.build(R"({ "layer": 12, "components": [ { "type": "Body", "gravityScale": 0, "mass": 0.001 },
            { "type": "Collider", "radius": 0.3 } ] })");
        stone->setPose(body().object->pose().toWorld({0.8f, 0}), 0);
        steps(1);
        stone->destroy();
        // One more step without the stone ends the contact, so that the next chip counts as a new
        // touch.
        steps(1);
    }
};

TEST_F(Returning, TheBallGoesFromFootToFootAndIsKickedWithoutAnyCooldown) {
    arm(football);
    wait(0.8f);
    EXPECT_LT(distanceFrom(BodyPart::FootLeft), 0.45);
    wait(0.4f);
    EXPECT_LT(distanceFrom(BodyPart::FootRight), 0.45);
    flick(toLeft, 1);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 2, 0.05);
    EXPECT_LT(distance(body().position(), me->position()), 2);
    // Kicked again straight from Cooling, without waiting for Ready.
    flick(toLeft, 2);
    EXPECT_TRUE(weapon->running());
}

TEST_F(Returning, AKickEndsJustAfterItHasMetABody) {
    ready(football, 7);
    flick({1, 0.15f}, 1);
    ASSERT_TRUE(foeIsStruckWithin(0.5f));
    // A kick that meets nobody takes 2 seconds to get here, as in the test before; the hit cuts
    // that to a tenth of a second.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 0.1, 0.03);
}

TEST_F(Returning, TheRubberFistsGrowWithTheirArmsAndSpringBack) {
    ready(fists);
    flick(toRight, 1);
    wait(0.35f);
    EXPECT_GT(distanceFromFist(), 7);
    // The fist gains a fifth of its size for every unit of distance: 8 units out it is 2.6 times
    // as large.
    EXPECT_NEAR(size(), 1 + 0.2 * distanceFromFist(), 0.15);
    EXPECT_TRUE(shows("Weapon/61/arm"));
    EXPECT_LT(awaitPhase(Phase::Cooling), 0.6);
    EXPECT_EQ(size(), 1);
    EXPECT_FALSE(shows("Weapon/61/arm"));
}

TEST_F(Returning, ARubberFistThatHasHitIsHarmlessForAMoment) {
    ready(fists, 7);
    flick(toRight, 1);
    const auto harmless = [&] { return body().object->layer() == layers::nothing; };
    EXPECT_LT(secondsUntil(harmless), 0.3);
    // Infinity is the answer when the time runs out, so the fist must stay on the harmless layer
    // for the whole 0.33 seconds.
    EXPECT_EQ(secondsUntil([&] { return !harmless(); }, 0.33f), INFINITY);
    awaitPhase(Phase::Ready);
    EXPECT_FALSE(harmless());
}

TEST_F(Returning, TheDogFetchesTheBoneAndRunsDownWhoIsInItsWay) {
    ready(bone, 5);
    const auto dogIsOut = [&] { return shows("Weapon/74/dog_1") || shows("Weapon/74/dog_2"); };
    flick(toRight, 1);
    // The bone is laid down at rest beyond the enemy, so the dog has to pass him on its way.
    body().place({14, 1});
    body().stop();
    EXPECT_NEAR(secondsUntil(dogIsOut), 1, 0.05);
    EXPECT_TRUE(foeIsStruckWithin(0.3f));
    EXPECT_THAT(awaitPhase(Phase::Cooling), testing::AllOf(testing::Gt(0.7), testing::Lt(1.6)));
    steps(2);
    EXPECT_FALSE(dogIsOut());
    EXPECT_LT(distanceFromFist(), 0.3);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4, 0.07);
}

TEST_F(Returning, ClubsAreJuggledAllTheTimeAndInTheSkillFasterWithBothHands) {
    ready(clubs);
    EXPECT_EQ(shotsWithin(3).size(), 6u);
    EXPECT_LE(bulletsOut(), 2) << "they are caught";
    flick(toRight, 1);
    wait(1);
    EXPECT_TRUE(shows("Weapon/76/second"));
    const std::vector<Shot> shots = shotsWithin(2);
    ASSERT_EQ(shots.size(), 10u);
    // The throws alternate between the hands: the last two start far apart, while the last and the
    // last but two come from the same hand.
    EXPECT_GT(distance(shots[8].from, shots[9].from), 2 * distance(shots[7].from, shots[9].from));
    awaitPhase(Phase::Cooling);
    EXPECT_FALSE(shows("Weapon/76/second"));
}

TEST_F(Returning, TheToiletsHeadLooksOutWhenReadyFollowsTheStickAndIsDrawnIn) {
    arm(toilet);
    EXPECT_FALSE(shows("Weapon/82/head"));
    awaitPhase(Phase::Ready);
    EXPECT_TRUE(shows("Weapon/82/head"));
    flick(toRight, 1);
    const Vec2 start = weapon->steered->position();
    wait(1);
    hold(upwards, 0.5f);
    // The head goes 10 units a second, and keeps going right in the wait although the stick was
    // let go: one second gives 10 across, half a second of up gives 5.
    EXPECT_THAT(weapon->steered->position() - start, IsNear(Vec2{10, 5}, 0.6f));
    // Brings the head back by nearly 5 of the 10 units, so the way home is short.
    hold(toLeft, 0.48f);
    push(*me, {});
    wait(0.2f);
    // The head still faces away from the body while it is drawn in.
    EXPECT_GT(dot(weapon->steered->right(), weapon->steered->position() - body().position()), 0) << "it backs in";
    EXPECT_LT(awaitPhase(Phase::Cooling), 1.3) << "it had not far to go";
    EXPECT_FALSE(shows("Weapon/82/head") || shows("Weapon/82/neck"));
}

TEST_F(Returning, TenTouchesWearTheIceDownAndItRestsAndGrowsAgain) {
    arm(ice);
    EXPECT_EQ(size(), 2);
    for (int i = 0; i < 11; ++i) chip();
    EXPECT_EQ(size(), 1);
    // Ten touches take the size from 2 to 1 with one splinter each; the eleventh finds nothing
    // left to break off.
    EXPECT_EQ(bulletsOut(), 10);
    EXPECT_NEAR(secondsUntil([&] { return size() > 1; }), 4, 0.1);
    wait(2);
    chip();
    wait(3);
    // Fits a growth of 0.5 in the two seconds, less 0.1 for the touch, and nothing more in the
    // three seconds after it.
    EXPECT_NEAR(size(), 1.4, 0.02) << "a touch stops the growing";
}

TEST_F(Returning, TheIceSwordFliesStraightAndComesBackSmall) {
    ready(ice);
    flick(toLeft, 1);
    const Vec2 start = body().position();
    wait(0.5f);
    EXPECT_THAT(body().position() - start, IsNear(Vec2{-5, 0}, 0.25f));
    // With the half second already flown, the whole flight lasts 4 seconds.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 3.5, 0.05);
    EXPECT_EQ(size(), 1);
    EXPECT_NEAR(secondsUntil([&] { return size() == 2; }, 9), 8, 0.05);
}

TEST_F(Returning, TheSnowballRollsAtTheSecondUseAsLargeAsItHasGrown) {
    const float usual = ready(snowball)._collision->DAMAGE;
    flick(toRight, 1);
    wait(2);
    // While it is still growing in the hand, the ball does no more damage than usual.
    EXPECT_EQ(damage(), usual);
    flick(toLeft, 1);
    wait(0.4f);
    // Two seconds of growth add 0.5; the last test of the snowball reaches size 2 after four.
    EXPECT_NEAR(size(), 1.5, 0.02);
    EXPECT_GT(damage(), 2 * usual);
    EXPECT_LT(body().position().x, me->position().x - 4);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 3.6, 0.05);
    EXPECT_EQ(size(), 1);
    EXPECT_EQ(damage(), usual);
}

TEST_F(Returning, ASnowballOrIceSwordThatPushesSomebodyAlongDoesNotGrindHimDown) {
    for (const int id : {snowball, ice}) {
        startAnew();
        ready(id, 9);
        // The snowball needs a first use to start growing, and the common flick below then sends
        // it off. The ice sword flies at its first use.
        if (id == snowball) {
            flick(toRight, 1);
            wait(1.5f);
        }
        int hits = 0;
        Thing listener;
        weapon->_collision->onBlow.add(&listener, [&](const Blow&) { ++hits; });
        flick(toRight, 1);
        awaitPhase(Phase::Cooling);
        EXPECT_GE(hits, 1) << id;
        // Counts the blows of the whole flight. Lasting contact may not strike anew at each step.
        EXPECT_LE(hits, 4) << id;
    }
}

TEST_F(Returning, AFullGrownSnowballRollsByItself) {
    ready(snowball);
    flick(toLeft, 1);
    // No second use is made: the joint lets go by itself after 4 seconds, when the size has
    // reached 2.
    EXPECT_NEAR(secondsUntil([&] { return !weapon->_joint->holds(); }), 4, 0.05);
    EXPECT_NEAR(size(), 2, 0.01);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 4, 0.05);
}

}  // namespace
