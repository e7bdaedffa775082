// Sand gourd, slow clock, poison cask, knight's shield, night umbrella, insect spray and scythe.
#include "battle/fighter/look/fighter_look.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Each test arms the wielder with one weapon, starts its skill with a flick and then watches the
// simulated seconds go by. What the skill leaves in the world is read as named parts under Loose
// or Held, or as the weapon's bullets, while health, phases and shown pictures tell what it has
// done. The enemy is mostly teleported to a chosen spot, often through hangFoeAt, so that neither
// falling nor being pushed blurs the result. Positions of an effect are read after the flick,
// since it is the flick that brings it about.
class Fields : public WeaponTest {
protected:
    static constexpr int gourd = 62, clock = 67, cask = 79, knight = 83, umbrella = 84, spray = 87, scythe = 91;

    /// The enemy hangs there, whatever meets him.
    void hangFoeAt(Vec2 hips) {
        // He is moved first and frozen afterwards, so that the freeze pins him at the new place.
        foe->teleport(hips);
        foe->lendFreeze(hanging, Freeze::all);
    }
    std::vector<Vec2> puddles() const {
        std::vector<Vec2> places;
        // Bullets that do not answer true to IsGameObjectDirty are left out, so the list can be
        // empty while the weapon still owns bullets.
        for (const weapons::Bullet* const puddle : weapon->bullets())
            if (puddle->IsGameObjectDirty()) places.push_back(puddle->position());
        return places;
    }

    // A member and not a local, so the freeze lent in a helper lasts beyond it. The canopy test
    // lends through it to the wielder and then to the enemy.
    Loan hanging;
};

TEST_F(Fields, TheGourdIsSwollenOnlyWhileItIsReady) {
    arm(gourd);
    weapon->ResetWeapon();
    EXPECT_FLOAT_EQ(body().object->scale().x, 1);
    awaitPhase(Phase::Ready);
    EXPECT_FLOAT_EQ(body().object->scale().x, 1.1f);
    flick();
    EXPECT_FLOAT_EQ(body().object->scale().x, 1);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 5, 0.05f);
}

TEST_F(Fields, TheSandStrikesWhereTheGlowWasAndOnlyForAMoment) {
    // Arrival is the time after the flick at which the enemy gets to the glow. Coming at 0 he is
    // whole at 0.9 s and hurt by 1.4 s; coming at 1.1 s he is still hit, but at 1.26 s no more.
    for (const auto& [arrival, struck] : {std::pair(0.0f, true), {1.1f, true}, {1.26f, false}}) {
        startAnew();
        ready(gourd);
        flick();
        const Vec2 glow = part("Loose/Glow").position();
        // The glow's place is noted before the wielder is sent 8 m away, so a hit there cannot
        // come from his own position.
        me->teleport(me->position() - Vec2{8, 0});
        wait(arrival);
        hangFoeAt(glow + Vec2{0, 1});
        if (arrival == 0) {
            wait(0.9f);
            EXPECT_EQ(foe->health(), 1);
        }
        wait(0.5f);
        EXPECT_EQ(foe->health() < 1, struck) << arrival;
    }
}

TEST_F(Fields, TheDialSlowsWhatIsInItAndItsMarkerFollowsTheStickButNotPastTheEnemyThere) {
    ready(clock);
    fighterAt({-8, 0}, 2);
    flick();
    const Vec2 middle = part("Loose/Dial").position();
    EXPECT_FALSE(wielderIsSeen());
    hold(toRight, 0.6f);
    EXPECT_THAT(part("Loose/Marker").position(), IsNear(middle + Vec2{12.5f, 0}, 0.05f));

    foe->teleport(middle + Vec2{4, 3});
    hold(toRight, 0.5f);
    // The same push to the right took the marker to 12.5 before; with the enemy 4 m from the
    // middle it stops at about 5.
    EXPECT_THAT(part("Loose/Marker").position(), IsNear(middle + Vec2{5, 0}, 0.3f));
    hold({}, 0.5f);
    EXPECT_THAT(part("Loose/Marker").position(), IsNear(middle, 0.05f));
    // Two holds of half a second have passed since he was put 3 m above the middle, so this is one
    // second's fall.
    EXPECT_NEAR(middle.y + 3 - foe->position().y, 1, 0.4f) << "in free fall it would be 5 m";
    EXPECT_NEAR(part("Loose/Dial/Face").localAngle(), 60, 0.01f);
}

TEST_F(Fields, TheSnailFallsOnTheMarkerAndThenItsCallerIsFree) {
    ready(clock);
    flick();
    hangFoeAt(part("Loose/Dial").position() + Vec2{9, 3.5f});
    push(*me, toRight);  // by keys he is not to be met more exactly
    // The phase turns to cooling before the snail lands, which is why the enemy's health is looked
    // at only later.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 2.5f, 0.05f);
    const Vec2 chest = me->tranBodyUpper->position();
    hold(toLeft, 0.9f);
    EXPECT_TRUE(wielderIsSeen());
    EXPECT_THAT(me->tranBodyUpper->position(), IsNear(chest, 0.1f));
    // He is unhurt 0.9 s into the cooling and hurt at 1.1 s, so the blow lies between the two.
    EXPECT_EQ(foe->health(), 1);
    wait(0.2f);
    EXPECT_LT(foe->health(), 1);
    // 0.9 + 0.2 + 4.9 makes 6 s of cooling. In the last part the wielder gets away to the left,
    // though the same push did not move him during the first 0.9 s.
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4.9f, 0.05f);
    EXPECT_LT(me->tranBodyUpper->position().x, chest.x - 1);
}

TEST_F(Fields, PuddlesKeepApartAndGoWithTheSkill) {
    ready(cask, 28);
    flick();
    hold(toRight, 1);
    // Without two puddles at once the distance check below would compare nothing and pass, so the
    // greatest number seen is kept and tested too.
    std::size_t most = 0;
    for (push(*me, {}); weapon->running(); steps(1)) {
        const std::vector<Vec2> places = puddles();
        most = std::max(most, places.size());
        // With j below i each pair is compared once and no puddle with itself.
        for (std::size_t i = 0; i < places.size(); ++i)
            for (std::size_t j = 0; j < i; ++j) ASSERT_GE(distance(places[i], places[j]), 3);
    }
    EXPECT_GE(most, 2u);
    wait(0.5f);
    EXPECT_THAT(puddles(), testing::IsEmpty());
}

TEST_F(Fields, NoDropFallsThroughTheGroundHoweverLowTheCaskHangs) {
    ready(cask, 28);
    flick({1, -1}, 1);
    push(*me, {0, -1});
    // The drops prove something only if the spout has really been below the ground's height, y =
    // 0, at some step.
    bool dipped = false;
    for (int i = 0; i < 150; ++i) {
        steps(1);
        dipped |= part("Held/Weapon/Look/Spout").position().y < 0;
        ASSERT_GT(loose("Drops").position().y, 0);
    }
    EXPECT_TRUE(dipped);
}

TEST_F(Fields, PoisonSwellsTheHeadAndCostsOnceUnlessNobodyIsToBeHurt) {
    for (const bool noHurt : {false, true}) {
        startAnew();
        GameManager::Instance().isNotHurtSetting = noHurt;
        ready(cask);
        flick();
        me->lendFreeze(hanging, Freeze::all);
        // If no puddle comes within 2 s, at(0) below throws instead of reading past the end of an
        // empty list.
        secondsUntil([&] { return !puddles().empty(); }, 2);
        // With the weapon's collision damage at zero, a loss of health is left to the poison.
        weapon->_collision->DAMAGE = 0;
        foe->teleport({puddles().at(0).x, foe->position().y});
        wait(0.3f);
        EXPECT_TRUE(foe->suffers(AbnormalType::BigHead));
        EXPECT_FALSE(me->suffers(AbnormalType::BigHead));
        const float poisoned = foe->health();
        // Under the no-hurt setting he keeps full health but still gets the big head; otherwise he
        // loses some, and the same amount still stands 1.5 s later.
        EXPECT_EQ(poisoned == 1, noHurt);
        wait(1.5f);
        EXPECT_EQ(foe->health(), poisoned);
    }
}

TEST_F(Fields, TheKnightsGuardOutlastsTheGround) {
    arm(knight);
    EXPECT_FALSE(shows("Weapon/83/shield"));
    awaitPhase(Phase::Ready);
    EXPECT_TRUE(shows("Weapon/83/shield"));
    flick();
    EXPECT_FALSE(shows("Weapon/83/weapon"));
    // In a hand it passes through the map; as a bullet it has to meet it.
    part("Held/Shield").setLayer(me->bulletLayer());
    me->stun(400);
    push(*me, {1, -1});
    const float fall = secondsUntil([&] { return !part("Held/Shield").need<Collider>().touching().empty(); }, 3);
    // A wait that runs into its limit gives no less than 3, so this stops the test if the shield
    // has never met anything.
    ASSERT_LT(fall, 3);
    push(*me, {});
    // The guard lasts 4 s in all whatever it touches on the ground: a touch after 1 s must leave 3
    // s more.
    EXPECT_NEAR(fall + awaitPhase(Phase::Cooling), 4, 0.05f);
    EXPECT_EQ(bulletsOut(), 0);
    EXPECT_FALSE(shows("Weapon/83/shield"));
    EXPECT_LT(distanceFromFist(), 0.3f);
}

TEST_F(Fields, TheKnightsFirstTouchEndsTheGuardAndLeavesAFieldThatPushes) {
    ready(knight, 7);
    flick();
    push(*me, toRight);
    // Well short of the 4 s that the guard lasts when no enemy is met.
    EXPECT_LT(awaitPhase(Phase::Cooling), 3);
    push(*me, {});
    const Vec2 middle = part("Loose/Field").position();
    const float before = distance(foe->position(), middle);
    EXPECT_NEAR(secondsUntil([&] { return bulletsOut() == 0; }, 3), 2, 0.05f);
    EXPECT_GT(distance(foe->position(), middle), before + 1);
}

TEST_F(Fields, TheCanopyKeepsToTheChestAndHurtsOnlyWhileItsClawsAreOut) {
    ready(umbrella);
    flick();
    EXPECT_FALSE(shows("Weapon/84/weapon"));
    me->lendFreeze(hanging, Freeze::all);
    hangFoeAt(me->position() + Vec2{2.5f, 0});
    wait(0.2f);
    EXPECT_EQ(foe->health(), 1);
    const auto clawsOut = [&] { return shows("Weapon/84/claw"); };
    secondsUntil(clawsOut, 1);
    // The claws are out for 0.5 s, then hidden for 0.26 + 0.04 = 0.3 s, which makes a round of 0.8
    // s. The enemy hangs at the same distance throughout, so only the claws can make the
    // difference.
    EXPECT_NEAR(secondsUntil(std::not_fn(clawsOut), 1), 0.5f, 0.03f);
    const float clawed = foe->health();
    EXPECT_LT(clawed, 1);
    wait(0.26f);
    EXPECT_EQ(foe->health(), clawed);
    EXPECT_NEAR(secondsUntil(clawsOut, 1), 0.04f, 0.03f);
    EXPECT_THAT(part("Held/Canopy").position(), IsNear(me->tranBodyUpper->position(), 0.1f));
}

TEST_F(Fields, TheCloudStaysWhereItWasSprayedInItsOwnersColourAndHurtsWhoStaysInIt) {
    ready(spray);
    const Colour mine{0.2f, 0.4f, 0.6f, 1};
    weapon->SetWeaponColor(mine, 0);
    // The enemy carries the same weapon in another colour, so a cloud that took the wrong owner's
    // colour would show.
    give(*foe, spray).SetWeaponColor({1, 0, 0, 1}, 1);
    flick(upwards);
    const Vec2 place = part("Loose/Cloud").position();
    EXPECT_THAT(place, IsNear(body().position() + Vec2{0, 5}, 0.3f));
    EXPECT_EQ(part("Loose/Cloud/Look").need<Sprite>().colour, mine);

    hangFoeAt(place);
    hold(toLeft, 1);
    const float afterASecond = foe->health();
    wait(1);
    EXPECT_LT(foe->health(), afterASecond);
    EXPECT_EQ(part("Loose/Cloud").position(), place);
}

TEST_F(Fields, TheGhostsSpreadCircleAndDrawInAndTheirFieldDrivesEnemiesOut) {
    ready(scythe, 6);
    flick(toLeft, 1);
    const Object& ghost = *part("Loose/Ring/Ghosts").children().front();
    const Vec2 foeWas = foe->position();
    wait(2);
    // 8 m at 120 degrees is about 4 m to the left of the chest and 6.9 m above it.
    EXPECT_THAT(ghost.position(), IsNear(me->tranBodyUpper->position() + direction(120) * 8, 0.5f));
    EXPECT_GT(foe->position().x, foeWas.x + 1.5f);
    awaitPhase(Phase::Cooling);
    EXPECT_LT(foe->health(), 1);
    EXPECT_EQ(me->health(), 1);
    // The ghosts outlast the skill by half a second, while the weapon is already cooling.
    EXPECT_NEAR(secondsUntil([&] { return !ghost.activeInScene(); }, 1), 0.5f, 0.05f);
}

}  // namespace
