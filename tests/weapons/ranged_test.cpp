// Grappling hook, trident and sniper rifle.
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Tests weapons that strike from afar by firing them at the enemy, a wall or the sky and following
// the flight through phases, positions and health. The fixture aims with flickAtFoe, measures the
// gap with apart and counts separate losses of health with woundsUntil. Since woundsUntil also
// moves time on to the given phase, checks after it see the state at the end of the flight.
class Ranged : public WeaponTest {
protected:
    static constexpr int hook = 3, trident = 6, sniper = 21;

    float apart() const { return distance(me->position(), foe->position()); }
    void flickAtFoe() { flick(foe->tranBodyUpper->position() - body().position(), 1); }
    /// Counts the times that the enemy's health falls.
    int woundsUntil(Phase phase) {
        int wounds = 0;
        float health = foe->health();
        secondsUntil([&] {
            // exchange hands back the health of the previous look and stores the new one, so a
            // fall counts once: 1, 0.9, 0.9, 0.8 gives two wounds. Several losses within one step
            // count as one. The sum comes before the phase is compared, so a wound in the last
            // step is included.
            wounds += std::exchange(health, foe->health()) > foe->health();
            return weapon->phase() == phase;
        });
        return wounds;
    }
};

TEST_F(Ranged, AHookThatMissesIsHomeAfterItsFlightAndReadyAtOnce) {
    ready(hook);
    flick(upwards, 1);
    EXPECT_TRUE(shows("Weapon/3/rope"));
    EXPECT_NEAR(awaitPhase(Phase::Ready), 1.2, 0.03);
    EXPECT_FALSE(shows("Weapon/3/rope"));
}

TEST_F(Ranged, TheHookDragsAFighterNearAndTearsAtHimThroughShield) {
    // The weapon's own blow is silenced so that it adds nothing to the wounds counted below.
    ready(hook, 14)._collision->DAMAGE = 0;
    flickAtFoe();
    ASSERT_LT(secondsUntil([&] { return weapon->bullets()[0]->isStuck(); }), 0.7);
    // The shield goes up only once the hook is in, so the 18 wounds are dealt through it.
    foe->playerDirection->TakeShiled();
    EXPECT_EQ(woundsUntil(Phase::Ready), 18);
    EXPECT_LT(apart(), 4.5);
    // The wielder must end between x -7.5 and -2.5, so it is the enemy who is dragged.
    EXPECT_NEAR(me->position().x, -5, 2.5);
}

TEST_F(Ranged, ManyShortHoldsOfTheHookHurtAsMuchAsALongOne) {
    ready(hook, 9);
    weapon->_collision->DAMAGE = 0;
    for (int holds = 0; holds < 4; ++holds) {
        // An earlier hold may have dragged him closer, so the distance is set afresh for each
        // round.
        foe->teleport(me->position() + Vec2{9, 0});
        flickAtFoe();
        ASSERT_LT(secondsUntil([&] { return weapon->bullets()[0]->isStuck(); }), 0.7);
        steps(6);
        // Disarming cuts the hold short after six steps. Four such holds together must still cost
        // health, so the time spent in one may not be lost with it.
        me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, 0.1f);
        awaitPhase(Phase::Ready);
        // Longer than the 0.1 seconds of Disarm, so that the next flick is not made under it.
        wait(0.2f);
    }
    EXPECT_LT(foe->health(), 1);
}

TEST_F(Ranged, TheHookPullsItsWielderToAWallButNotToWhatIsNoGround) {
    ready(hook);
    const Ref<Object> crate = &block({-12, 9}, {1, 9}, "");
    flick({-1, 0.2f}, 1);
    // With the crate in the way the hook is soon back and the wielder stays right of x -6. Once
    // the crate is gone, a similar flick takes him beyond x -14.
    EXPECT_LT(awaitPhase(Phase::Ready), 0.5);
    EXPECT_GT(me->position().x, -6);

    crate->destroy();
    flick({-1, 0.4f}, 1);
    EXPECT_LT(awaitPhase(Phase::Ready), 2.5);
    EXPECT_LT(me->position().x, -14);
}

TEST_F(Ranged, TheHookInAWallStillTakesWhoTouchesItAndComesHomeFromAWeapon) {
    ready(hook);
    const auto hookTheWall = [&] {
        flick({-1, 0.4f}, 1);
        const weapons::Bullet& claw = *weapon->bullets()[0];
        // Waits a second at most and ignores the result, so the position returned is that of the
        // claw at that moment, stuck or not.
        secondsUntil([&] { return claw.isStuck(); }, 1);
        return claw.position();
    };
    foe->teleport(hookTheWall() + Vec2{0.3f, -0.3f});
    EXPECT_LT(secondsUntil([&] { return foe->health() < 1; }), 0.5);
    EXPECT_TRUE(weapon->bullets()[0]->stuckIn());

    startAnew();
    ready(hook);
    const Object& club = *giveClub(*foe).object;
    const Vec2 claw = hookTheWall();
    // Shifts the enemy so that the claw lies one unit along his club. With the club at (5, 2)
    // pointing along (1, 0) and the claw at (-14, 6), he moves by (-20, 4); the club lands at
    // (-15, 6) and the claw is one unit before it.
    foe->teleport(foe->position() + claw - club.position() - club.right());
    EXPECT_LT(awaitPhase(Phase::Ready), 0.1);
    EXPECT_EQ(foe->health(), 1);
}

TEST_F(Ranged, TheTridentSpearsOneFighterAndTakesHimAlong) {
    ready(trident, 7);
    flickAtFoe();
    EXPECT_EQ(woundsUntil(Phase::Cooling), 1);
    EXPECT_GT(apart(), 9);
    steps(5);
    EXPECT_LT(distanceFromFist(), 0.2);
    EXPECT_LT(distance(foe->tranHead->position(), foe->position()), 2.5) << "nothing is torn off";
    EXPECT_NEAR(awaitPhase(Phase::Ready), 3.9, 0.03);
}

TEST_F(Ranged, TheTridentPinsItsVictimOnceHoweverManyStonesTheWallHas) {
    ready(trident, 7);
    // The two stones overlap almost entirely, so the trident meets both. Two wounds are one for
    // the spearing and one for the pinning; a third would mean that the second stone had counted
    // too.
    for (const float x : {6.0f, 6.1f}) block({x, 9}, {2, 9}, "mur");
    flickAtFoe();
    EXPECT_EQ(woundsUntil(Phase::Cooling), 2);
}

TEST_F(Ranged, TheTridentStandsInTheGroundButFliesThroughAKillZone) {
    ready(trident);
    Object& zone = block({-10, 9}, {1, 9});
    zone.setLayer(layers::killZone);
    zone.need<Collider>().trigger = true;
    flick({-1, 0.3f}, 1);
    // The zone ends at x -10.5, so a trident beyond -12 has passed through it.
    secondsUntil([&] { return body().position().x < -12; }, 1);
    EXPECT_TRUE(weapon->running());

    awaitPhase(Phase::Ready);
    flick({1, -1}, 1);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 0.55, 0.07);
}

TEST_F(Ranged, TheSniperFreezesInTheAirAndFiresThroughAShieldAtTheSecondRelease) {
    ready(sniper, 18);
    // High above the ground, so that a wielder who was not held in the air would visibly fall.
    me->teleport({-5, 9});
    flick(toLeft, 1);
    const Vec2 head = me->tranHead->position();
    EXPECT_TRUE(shows("Weapon/21/aim"));
    // The aim starts 0.55 above the origin of the upper body, in that body's own frame, and not at
    // its centre.
    hold(foe->tranBodyUpper->position() - me->tranBodyUpper->pose().toWorld({0, 0.55f}), 1.5f);
    EXPECT_THAT(me->tranHead->position(), IsNear(head, 0.05f));
    EXPECT_EQ(bulletsOut(), 0) << "no common shots meanwhile";

    foe->playerDirection->TakeShiled();
    hold({}, 0.4f);
    EXPECT_LT(foe->health(), 0.95);
    EXPECT_TRUE(shows("Weapon/21/super")) << "it flies on";
    // The empty hold before this already took 0.4 seconds after the shot, so the whole cooldown
    // agrees with the 4.4 measured in the next test.
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4, 0.05);
}

TEST_F(Ranged, TheSnipersAimEndsWithAShotByTimeAndWithoutOneByAnyChangeOfHealth) {
    ready(sniper);
    // Leaves room below full health, so that the healing further down really changes it.
    me->barre->TakeDamage(0.5f);
    flick(toLeft, 1);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 3, 0.03);
    EXPECT_TRUE(shows("Weapon/21/super"));

    awaitPhase(Phase::Ready);
    flick(toLeft, 1);
    me->barre->TakeHealing(0.01f);
    EXPECT_LT(awaitPhase(Phase::Cooling), 0.05);
    EXPECT_FALSE(shows("Weapon/21/super"));
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4.4, 0.03);
}

TEST_F(Ranged, TheSniperShootsAtItsPaceWhileTheStickIsHeld) {
    ready(sniper, 24);
    // The stick both aims and walks; without speed the wielder keeps his place while it is held.
    me->playerDirection->speed = 0;
    push(*me, foe->tranBodyUpper->position() - me->tranBodyUpper->pose().toWorld({0, 0.55f}));
    // The health to compare with is captured anew at every call. The first call only gets past the
    // first hit; the second then measures the time from one hit to the next.
    const auto nextWound = [&] { return secondsUntil([&, was = foe->health()] { return foe->health() < was; }); };
    nextWound();
    EXPECT_NEAR(nextWound(), 1.1, 0.1);
    steps(2);
    EXPECT_EQ(bulletsOut(), 0) << "a common bullet ends at its first touch";
}

}  // namespace
