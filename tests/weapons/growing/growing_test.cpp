// Giant's lance, prism sword, ambush knife, bamboo spear, energy disc and power fists.
#include "data/duel/game_manager.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

// These tests follow weapons whose skill makes the fighter, the weapon or its reach larger, and
// measure sizes and distances before, during and after it. The usual value is read first, because
// the grown one is judged against it. Touches are made by teleporting the enemy onto or beside the
// weapon, mostly with its collision damage at zero, so that a loss of health can be put down to
// the skill. Waiting for cooling and then for ready gives the length of the skill and of its
// pause.
class Growing : public WeaponTest {
protected:
    static constexpr int giant = 52, prism = 58, knife = 70, bamboo = 71, disc = 86, fists = 90;

    float headHeight() const { return me->tranHead->position().y; }
    // The shaft's collider is 1.09 long for each joint. Rounding matters, as a plain cast would
    // make 2 out of 2.999.
    int joints() const { return int(std::lround(body().object->need<Collider>().size.x / 1.09f)); }

    /// The enemy is put on that point of the weapon's shaft for a moment.
    void touchAt(float along) {
        // The point is given in the weapon's own frame, so it stays on the shaft however the
        // weapon is turned. He is then sent off for two steps, so that the next call makes a new
        // touch; one call takes four steps.
        foe->teleport(body().object->pose().toWorld({along, 0}));
        steps(2);
        foe->teleport({20, 1.5f});
        steps(2);
    }
};

TEST_F(Growing, TheGiantStandsTwiceAsTallTakesLessAndCanStillJump) {
    ready(giant);
    const float usual = headHeight();
    flick(toRight, 1);
    wait(1);
    EXPECT_NEAR(headHeight(), 2 * usual, 0.7f);
    EXPECT_FALSE(weapon->held->active());
    hurt(*me, 0.5f);
    // A blow of 0.5 costs the giant only 0.2.
    EXPECT_NEAR(me->health(), 0.8f, 0.001f);
    const float stood = me->position().y;
    me->playerDirection->TakeJump();
    wait(0.5f);
    EXPECT_GT(me->position().y, stood + 1.5f);
    awaitPhase(Phase::Cooling);
    // He needs time to shrink, so his height is not measured at the moment the cooling begins.
    wait(2);
    EXPECT_NEAR(headHeight(), usual, 0.4f);
}

TEST_F(Growing, TheGiantStaysWholeInADisarmAndAtTheRoundsEnd) {
    ready(giant);
    const auto widestGap = [&] {
        float widest = 0;
        // For each hinge that holds, both anchors are turned into world points; their distance is
        // how far the joint has come apart. Hinges that have let go are skipped, since their ends
        // may part freely.
        for (const Hinge* const hinge : me->object->allBelow<Hinge>())
            if (hinge->holds())
                widest = std::max(widest, distance(hinge->object->pose().toWorld(hinge->anchor),
                                                   hinge->partner->object->pose().toWorld(hinge->partnerAnchor)));
        return widest;
    };
    flick(toRight, 1);
    wait(1);
    // The same disarm twice: the second finds out whether he has come through the first one whole.
    for (const float seconds : {0.5f, 0.5f}) {
        me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, seconds);
        steps(1);
        EXPECT_LT(widestGap(), 0.3f);
        wait(seconds);
    }
    weapon->GameEndResetWeapon();
    me->hold();
    EXPECT_LT(widestGap(), 0.3f);
}

TEST_F(Growing, OnlyTheGiantsBodyHurts) {
    for (const bool grown : {false, true}) {
        startAnew();
        ready(giant, 6)._collision->DAMAGE = 0;
        if (grown) flick(toRight, 1);
        hold(toRight, 2.5f);
        // Both rounds make the same walk to the right, and only the grown one may hurt.
        EXPECT_EQ(foe->health() < 1, grown);
    }
}

TEST_F(Growing, ThePrismBladeCutsAtTwiceItsLengthWithoutPushing) {
    arm(prism);
    EXPECT_TRUE(shows("Weapon/58/blade_dull"));
    awaitPhase(Phase::Ready);
    EXPECT_FALSE(shows("Weapon/58/blade_dull"));
    flick();
    foe->teleport(body().object->pose().toWorld({4.3f, 0}));
    steps(2);
    // The loss equals a single cut of the blade's zone, so two steps of contact must not count
    // twice.
    EXPECT_NEAR(1 - foe->health(), part("Held/Weapon/Blade").need<weapons::Zone>().damage, 0.0001f);
    EXPECT_LT(std::abs(foe->velocity().x), 0.5f);
}

TEST_F(Growing, TheAmbushBringsHimBesideTheEnemyAndItsFirstTouchEndsIt) {
    for (const bool shielded : {false, true}) {
        startAnew();
        ready(knife, 20)._collision->DAMAGE = 0;
        foe->objShield->setActive(shielded);
        flick(toRight, 10);
        EXPECT_NEAR(foe->position().x - me->position().x, 3.4f, 0.8f);
        push(*me, toRight);
        const float lasted = awaitPhase(Phase::Cooling);
        EXPECT_LT(lasted, 0.9f);
        // The shield saves his health, but the touch ends the skill all the same.
        EXPECT_EQ(foe->health() == 1, shielded);
        // The pause counts from the start of the skill: if it lasted 0.5 s, 7.5 s remain.
        EXPECT_NEAR(lasted + awaitPhase(Phase::Ready), 8, 0.05f);
    }
}

TEST_F(Growing, NoAmbushLeadsIntoAWallOrAnywhereWithoutAnEnemy) {
    ready(knife, 20);
    device.build(R"({ "at": [12, 3], "layer": 10, "components": [ { "type": "Collider", "size": [3, 6] } ] })");
    flick(toRight, 1);
    EXPECT_GT(me->position().x, 5);
    // The wall reaches from x 10.5 to 13.5 and up to y 6, so he has to be beside it or above it.
    EXPECT_TRUE(std::abs(me->position().x - 12) > 1.5f || me->position().y > 6);

    awaitPhase(Phase::Ready);
    foe->object->destroy();
    const Vec2 stood = me->position();
    flick(toRight, 1);
    // With nobody to go to the skill still starts, but leaves him where he stood.
    EXPECT_EQ(weapon->phase(), Phase::Running);
    EXPECT_THAT(me->position(), IsNear(stood, 0.3f));
}

TEST_F(Growing, BambooGrowsToSevenJointsAndLosesOneAtEveryThirdTouchDownToThree) {
    ready(bamboo, 25)._collision->DAMAGE = 0;
    EXPECT_EQ(joints(), 3);
    flick(toRight, 1);
    for (int i = 0; i < 4; ++i) touchAt(2);
    // The four touches have used up 4 * 4 = 16 steps of the 2.24 s.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 2.24f - 16 * stepSeconds, 0.05f);
    EXPECT_EQ(joints(), 7);

    for (int i = 0; i < 8; ++i) touchAt(2);
    // Eight touches hold two full threes, but they fall within 32 steps, so only one joint goes.
    EXPECT_EQ(joints(), 6) << "one in a second at most";
    // The lost joint is now a bullet of its own.
    EXPECT_EQ(bulletsOut(), 1);
    for (int i = 0; i < 100; ++i) touchAt(2);
    EXPECT_EQ(joints(), 3);
}

TEST_F(Growing, TheDiscChargesFromTheSecondSecondWhileTheOtherHandShoots) {
    arm(disc, 30);
    const Object& held = part("Held/Disc");
    wait(1.9f);
    EXPECT_FALSE(held.active());
    EXPECT_EQ(bulletsOut(), 0);
    // 3.4 s have passed by then, and with the 1.6 s below the charge takes 5 s.
    wait(1.5f);
    EXPECT_NEAR(held.scale().x, 1.4f, 0.1f);
    EXPECT_EQ(bulletsOut(), 3);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 1.6f, 0.05f);
}

TEST_F(Growing, TheThrownDiscCutsOnBothWaysAndReturnsToWhereItStarted) {
    ready(disc, 10);
    // The shots are put on a layer that meets nothing, so only the disc can hurt the enemy.
    for (weapons::Bullet* const shot : weapon->bullets()) shot->object->setLayer(layers::nothing);
    flick();
    const Object& thrown = part("Loose/Thrown");
    const Vec2 start = thrown.position();
    // The wielder is sent far off, which tells a return to the starting point from a return to
    // him.
    me->teleport({-15, 1.5f});
    secondsUntil([&] { return thrown.position().x > 10; }, 4);
    const float once = foe->health();
    EXPECT_LT(once, 1);
    awaitPhase(Phase::Cooling);
    EXPECT_LT(foe->health(), once);
    EXPECT_THAT(thrown.position(), IsNear(start, 0.6f));
    EXPECT_NEAR(awaitPhase(Phase::Ready), 3, 0.05f);
}

TEST_F(Growing, TheDiscObeysTheNoHurtSettingAtOnce) {
    // The assignment gives back the setting itself, so the reference changes the real one further
    // down, in mid-flight.
    bool& noHurt = GameManager::Instance().isNotHurtSetting = true;
    ready(disc, 10);
    for (weapons::Bullet* const shot : weapon->bullets()) shot->object->setLayer(layers::nothing);
    flick();
    const Object& thrown = part("Loose/Thrown");
    bool stiffened = false;
    // The comma lets every step record whether he is stiff, while only the disc's position ends
    // the wait.
    secondsUntil([&] { return stiffened |= foe->suffers(AbnormalType::Palsy), thrown.position().x > 10; }, 4);
    EXPECT_FALSE(stiffened);
    noHurt = false;
    awaitPhase(Phase::Cooling);
    EXPECT_LT(foe->health(), 1);
}

TEST_F(Growing, TheArmThatThrewTheDiscHangsUntilTheStickIsPushedAgain) {
    ready(disc, 30);
    const auto rise = [&] {
        // The hand's height above the upper arm tells whether the arm is raised, wherever the body
        // happens to be.
        return me->part(BodyPart::HandRight).position().y - me->part(BodyPart::ArmRight).position().y;
    };
    hold(toRight, 0.5f);
    const float aimed = rise();
    flick(toRight, 1);
    wait(0.5f);
    EXPECT_LT(rise(), aimed - 0.4f);
    hold(toRight, 0.5f);
    EXPECT_NEAR(rise(), aimed, 0.2f);
}

TEST_F(Growing, PowerFistsHitTwiceAsHardAndHoldHimInTheAirUntilTheStickIsPushed) {
    ready(fists, 25);
    const float usual = damage();
    me->teleport({-15, 6});
    flick(toRight, 1);
    EXPECT_NEAR(damage(), 2 * usual, 0.0002f);
    wait(1);
    EXPECT_GT(me->position().y, 5.5f);
    hold(toRight, 1.5f);
    // After a second of hanging above 5.5 the push lets him come down, and takes him over 12 m to
    // the right from x -15.
    EXPECT_LT(me->position().y, 3);
    EXPECT_GT(me->position().x, -3);
}

TEST_F(Growing, TheirAuraPushesAway) {
    ready(fists, 25);
    flick(toRight, 1);
    foe->teleport(me->position() - Vec2{2, 0});
    wait(1);
    EXPECT_GT(me->position().x - foe->position().x, 3.2f);
}

}  // namespace
