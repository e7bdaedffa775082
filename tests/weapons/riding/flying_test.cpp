// Dragon shield, flying broom and growing staff.
#include "battle/fighter/look/fighter_look.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Tests weapons that lift their wielder off the ground or take him out of sight. The fixture's use
// readies a weapon in one of its kinds and flicks to the right, which starts the skill; the tests
// then steer with hold, for a given time, or with push, which leaves the stick where it was put.
// They check the ride, its end and that body, collider and sight are back as they were, also when
// the skill is broken off.
class Flying : public WeaponTest {
protected:
    static constexpr int dragonShield = 1, broom = 45, staff = 47;
    static constexpr int growth = 0, cloud = 1;

    void use(int id, int kind = 0, float apart = 24) {
        readyWith(id, kind, apart);
        flick(toRight, 1);
    }
};

TEST_F(Flying, TheDragonRisesPoisesAndBurnsAtAPaceWhileItsWielderIsGone) {
    use(dragonShield);
    const Vec2 place = me->position();
    EXPECT_FALSE(wielderIsSeen());
    EXPECT_TRUE(shows("Weapon/1/shadow"));
    foe->teleport(place + Vec2{3.5f, 0});
    hold(toLeft, 0.9f);
    EXPECT_TRUE(shows("Weapon/1/dragon"));
    // The enemy already stands close by, but nothing may burn him before the dragon is up.
    EXPECT_EQ(foe->health(), 1);

    // The fire reaches into the ground all the while.
    std::set<float> healths;
    // The comma stores the health at every look, while only the wielder's return ends the wait.
    const float burning = secondsUntil([&] { return healths.insert(foe->health()), wielderIsSeen(); });
    EXPECT_NEAR(burning, 2.1f, 0.05f);
    // The set keeps distinct values, and one of them is the health before the fire, so its size
    // less one is the number of burns. Six to eleven in 2.1 seconds means a pace and not a burn at
    // each step.
    EXPECT_THAT(healths.size() - 1, testing::AllOf(testing::Ge(6u), testing::Le(11u)));
    EXPECT_THAT(me->position(), IsNear(place, 0.3f));
    EXPECT_NEAR(awaitPhase(Phase::Ready), 5, 0.05f);
}

TEST_F(Flying, WhoComesBackInsideWhatHasMovedThereMeanwhileStepsOut) {
    ready(dragonShield);
    flick(toRight, 1);
    wait(0.5f);
    // Built over the place where he vanished, while he is away, so that he would come back inside
    // it.
    const Object& crate = block(me->position() + Vec2{0, 2}, {3, 4});
    awaitPhase(Phase::Cooling);
    steps(2);
    for (const Body* const part : me->parts()) {
        const Vec2 off = part->position() - crate.position();
        // Half the crate's width and half its height: a part is inside only if it is within both,
        // so clearing one side is enough.
        EXPECT_FALSE(std::abs(off.x) < 1.5f && std::abs(off.y) < 2) << part->object->name;
    }
}

TEST_F(Flying, TheRoundsEndBringsTheDragonsWielderBackAtOnce) {
    use(dragonShield);
    weapon->GameEndResetWeapon();
    // No step is made after the call, so the return must happen within it.
    EXPECT_TRUE(wielderIsSeen());
}

TEST_F(Flying, BroomAndCloudClimbHoverAreThrownBackByTheCeilingAndLetGoAtTheirEnd) {
    for (const auto& [id, cooldown] : {std::pair(broom, 8.0f), {staff, 6.0f}}) {
        SCOPED_TRACE(id);
        startAnew();
        arenaUpTo(14);
        use(id, cloud);
        hold(upwards, 0.8f);
        // Lets the climb die down before the height is noted for the hover.
        hold({}, 0.3f);
        const Vec2 chest = me->tranBodyUpper->position();
        EXPECT_GT(chest.y, 6);
        wait(1);
        EXPECT_THAT(me->tranBodyUpper->position(), IsNear(chest, 0.4f));
        push(*me, upwards);
        EXPECT_LT(secondsUntil([&] { return me->position().y > 12; }), 1.5f);
        // The stick still points up, so only the ceiling can have sent him down again.
        EXPECT_LT(secondsUntil([&] { return me->position().y < 9; }), 0.6f);
        push(*me, {});
        awaitPhase(Phase::Cooling);
        EXPECT_NEAR(awaitPhase(Phase::Ready), cooldown, 0.05f);
        EXPECT_LT(me->position().y, 3);
    }
}

TEST_F(Flying, NoPitTurnsAComputerPlayerBackInTheAir) {
    for (const int id : {broom, staff}) {
        the<Scenes>().loadNow("");
        block({-12, 0}, {20, 3});
        // The floors reach from x -22 to -2 and from 15 to 35, which leaves a pit of 17 units that
        // the computer player has to cross to get past 15.
        block({25, 0}, {20, 3});
        use(id, cloud, 26);
        foe->hold();
        me->playAsComputer(7);
        EXPECT_LT(secondsUntil([&] { return me->position().x > 15; }), 4) << id;
    }
}

TEST_F(Flying, TheStaffBearsNobodyOnAKillZone) {
    readyWith(staff, growth);
    block({0, 12}, {40, 1}).setLayer(layers::killZone);
    Loan ghost;
    me->lendLayer(ghost, layers::nothing);  // so that only the staff touches it
    me->teleport({0, 16});
    // He starts above the slab at height 12, so falling below 6 means that the staff did not come
    // to rest on it.
    EXPECT_LT(secondsUntil([&] { return me->position().y < 6; }), 3);
}

TEST_F(Flying, TheCloudStrikesWhomItMeets) {
    use(staff, cloud);
    // Leaves only the damage of the cloud itself to be seen when it comes down on him.
    weapon->_collision->DAMAGE = 0;
    hold(upwards, 1);
    foe->teleport({me->position().x, foe->position().y});
    hold({0, -1}, 0.7f);
    EXPECT_LT(foe->health(), 1);
}

TEST_F(Flying, TheStaffGrowsWithItsColliderAndIsItsOldSelfAfterwardsAndAfterAReset) {
    use(staff, growth);
    const Collider& shape = body().object->need<Collider>();
    wait(1);
    EXPECT_GT(shape.size.x, 9);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 1, 0.05f);
    EXPECT_EQ(shape.size, Vec2(4.8f, 0.2f));
    awaitPhase(Phase::Ready);
    flick();
    wait(1);
    weapon->ResetWeapon();
    // Reset in the middle of the growth, the collider must have exactly the size it has after a
    // full skill.
    EXPECT_EQ(shape.size, Vec2(4.8f, 0.2f));
}

}  // namespace
