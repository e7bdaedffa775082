// Fire bottle, hair dryer, lightning, weather staff and fish.
#include "support/weapon_test.h"

using namespace engine;
using weapons::Bullet;

namespace {

// Some tests go through the skill with a flick; others fire a bullet by hand, where only its own
// behaviour matters and the weapon's rhythm would be in the way.
class Elements : public WeaponTest {
protected:
    static constexpr int fireBottle = 28, dryer = 29, lightning = 40, staff = 41, fish = 42;

    // Starts anew so that nothing is carried from one kind to the next in a loop. Touching the
    // weapon costs nothing, so any harm is the skill's, and the sign for the kind must show before
    // the flick uses it up.
    void use(int id, int kind, float apart, Vec2 way = toRight) {
        startAnew();
        weapons::Logic& it = readyWith(id, kind, apart);
        it._collision->DAMAGE = 0;
        EXPECT_TRUE(it.kindSigns[kind]->active());
        flick(way);
    }

    Bullet& bullet(const std::string& name) const { return loose(name).need<Bullet>(); }
    // Whatever its name suggests, the call is used here as the answer to whether the bullet is in
    // play.
    bool isOut(const std::string& name) const { return bullet(name).IsGameObjectDirty(); }
    void dropBottle(Vec2 from) {
        // Fired straight down past the skill. The bottle has landed when its fire comes into play,
        // which must happen within a second.
        bullet("Bottle").OnFire(from, {0, -10});
        secondsUntil([&] { return isOut("Fire"); }, 1);
    }
    // Counts flames that burn and are within 2.5 of the fighter, so one left behind where he
    // caught fire is not counted.
    int flamesOn(const Fighter& fighter) const {
        return int(std::ranges::count_if(weapon->object->allBelow<weapons::Follower>(), [&](const auto* flame) {
            return flame->live() && distance(flame->object->position(), fighter.position()) < 2.5f;
        }));
    }
};

TEST_F(Elements, ABottleFliesAsFastAsTheStickWasPushed) {
    ready(fireBottle);
    std::vector<float> speeds;
    for (const float share : {1.0f, 0.5f}) {
        // (0.6, 0.8) has length 1, so the stick's length is exactly the share of a full push. The
        // bottle leaves on release, hence two steps held and one let go.
        me->playerDirection->input.stick = Vec2{0.6f, 0.8f} * (StickInput::fullLength * share);
        steps(2);
        push(*me, {});
        steps(1);
        speeds.push_back(bullet("Bottle").body().velocity().x);
        EXPECT_NEAR(awaitPhase(Phase::Ready), 8, 0.05f);
    }
    // Without this, two bottles that do not move at all would pass the next line, as 0 is twice 0.
    EXPECT_GT(speeds[1], 1);
    EXPECT_NEAR(speeds[0], 2 * speeds[1], 0.1f);
}

TEST_F(Elements, WhoIsCaughtBurnsWhereverHeRunsUntilTheFireIsOut) {
    arm(fireBottle);
    dropBottle(foe->position() + Vec2{2, 0});
    wait(0.2f);
    // He runs far from the fire, so what he loses from now on is due to the flames he carries.
    foe->teleport({0, 1.5f});
    wait(1);
    EXPECT_EQ(flamesOn(*foe), 2);
    const float soFar = 1 - foe->health();
    EXPECT_GT(soFar, 0);
    // With the 0.2 and 1 s already waited, the fire lasts 3 s when it has caught somebody; the
    // next test expects about 0.1 s when it has not.
    EXPECT_NEAR(secondsUntil([&] { return !isOut("Fire"); }, 3), 1.8f, 0.05f);
    wait(1);
    EXPECT_NEAR((1 - foe->health()) / soFar, 2.8f, 0.3f);
    EXPECT_EQ(flamesOn(*foe), 0);
}

TEST_F(Elements, AFireThatCatchesNobodyIsGoneAtOnce) {
    arm(fireBottle);
    dropBottle(foe->position() + Vec2{5, 0});
    EXPECT_NEAR(secondsUntil([&] { return !isOut("Fire"); }, 3), 0.1f, 0.07f);
    EXPECT_EQ(foe->health(), 1);
}

TEST_F(Elements, BothWindsPushTheHotOneBurnsAndTheColdOneMakesStiff) {
    for (const int kind : {0, 1}) {
        use(dryer, kind, 20);
        // Given in the dryer's own coordinates, 4.5 ahead and 0.6 aside, so he stands in the
        // stream however the arm is turned.
        foe->teleport(body().object->pose().toWorld({4.5f, 0.6f}));
        const float stood = foe->position().x;
        bool stiff = false;
        for (int i = 0; i < 50; ++i) {
            steps(1);
            // Gathered over all the steps, because a look at the end alone could miss a stiffness
            // that has passed.
            stiff |= foe->suffers(AbnormalType::Palsy);
        }
        EXPECT_GT(foe->position().x, stood + 1) << kind;
        EXPECT_EQ(foe->health() < 1, kind == 0);
        EXPECT_EQ(stiff, kind == 1);
        EXPECT_NEAR(awaitPhase(Phase::Cooling), 3, 0.05f);
    }
}

TEST_F(Elements, AThrownDryerComesBackAlsoIfItMeetsNothingButNotDuringADisarm) {
    use(dryer, 2, 20, upwards);
    // On this layer the dryer meets nothing, so it has to turn back by itself.
    bullet("Thrown").object->setLayer(layers::nothing);
    EXPECT_FALSE(weapon->held->active());
    // The disarm of 4 s outlasts the flight of less than 3.5, so the dryer is back but must stay
    // hidden until the disarm is over.
    me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, 4);
    EXPECT_LT(awaitPhase(Phase::Cooling), 3.5f);
    EXPECT_FALSE(weapon->held->active());
    wait(2);
    EXPECT_TRUE(weapon->held->active());
}

TEST_F(Elements, LightningStrikesWhereTheHeadWasASecondAgo) {
    for (const bool flees : {false, true}) {
        startAnew();
        ready(lightning);
        flick(toLeft, 1);
        wait(0.9f);
        EXPECT_EQ(foe->health(), 1);
        // The place is already marked but not yet struck. Whoever leaves now must stay unharmed.
        if (flees) foe->teleport({8, 1.5f});
        wait(0.7f);
        EXPECT_EQ(foe->health() == 1, flees);
        EXPECT_EQ(bulletsOut(), 0);
        EXPECT_NEAR(awaitPhase(Phase::Ready), 3.4f, 0.05f);
    }
}

TEST_F(Elements, WhomABoltOrTheBigFishStrikesIsThrownAndLosesByThePartThatIsHit) {
    for (const auto& [id, name] : {std::pair(lightning, "Strike"), {staff, "Light1"}, {fish, "Big"}}) {
        startAnew();
        arm(id);
        Bullet& striker = bullet(name);
        // Fired without speed right at the enemy, so the strike does not depend on aim or flight.
        striker.OnFire(foe->position() - Vec2{0.5f, 1}, {});
        EXPECT_LT(secondsUntil([&] { return foe->velocity().length() > 5; }, striker.life), striker.life) << name;
        EXPECT_LT(foe->health(), 1) << name;
        // The loss is smaller than the zone's full damage, since the part that is hit takes only
        // its share.
        EXPECT_GT(foe->health(), 1 - striker.object->need<weapons::Zone>().damage) << name;
    }
}

TEST_F(Elements, WithoutAnEnemyNobodyIsMarked) {
    ready(lightning);
    foe->object->destroy();
    flick();
    EXPECT_EQ(weapon->phase(), Phase::Running);
    EXPECT_EQ(bulletsOut(), 0);
}

TEST_F(Elements, TheStaffsBoltsStrikeOneAfterAnotherFromNearToFar) {
    use(staff, 0, 25);
    wait(0.9f);
    EXPECT_FALSE(shows("Weapon/41/strike"));
    float before = me->position().x;
    for (int i = 0; i < 5; ++i) {
        wait(0.2f);
        const auto strikes = [](const Bullet* bolt) {
            // Not every bullet has an `afterWait`, so it is tested before it is asked.
            return bolt->live() && bolt->afterWait && bolt->afterWait->active();
        };
        ASSERT_EQ(std::ranges::count_if(weapon->bullets(), strikes), 1);
        const float x = (*std::ranges::find_if(weapon->bullets(), strikes))->position().x;
        // exchange hands back the last bolt's place and stores this one's, so each must strike
        // more than 1 beyond the one before, the first beyond the wielder.
        EXPECT_GT(x, std::exchange(before, x) + 1);
    }
}

TEST_F(Elements, TheBubbleHurtsThroughAShieldAndByThePartThatIsHit) {
    use(staff, 1, 20);
    foe->objShield->setActive(true);
    foe->teleport(body().object->pose().toWorld({4.2f, 0}));
    steps(3);
    // The shield still being up shows that the harm went through it and did not follow its loss.
    EXPECT_TRUE(foe->shieldUp());
    EXPECT_LT(foe->health(), 1);
    EXPECT_GT(foe->health(), 1 - part("Held/Weapon/Bubble").need<weapons::Zone>().damage);
}

TEST_F(Elements, TheGustStaysWhereItWasCastAndBlowsAlongTheAim) {
    use(staff, 2, 20, toLeft);
    const Vec2 cast = bullet("Wind").position();
    me->teleport({10, 1.5f});
    foe->teleport({cast.x, 1.5f});
    // The wielder now stands elsewhere and pushes the other way; the gust must heed neither.
    hold(toRight, 1);
    EXPECT_THAT(bullet("Wind").position(), IsNear(cast, 0.01f));
    EXPECT_LT(foe->position().x, cast.x - 3);
}

TEST_F(Elements, TheBigFishRisesHarmlesslyBitesAndIsNotTakenAwayByTheNextOne) {
    ready(fish, 25);
    Bullet& small = bullet("Small");
    small.object->need<CollisionWeapon>().DAMAGE = 0;
    small.OnFire({8, 0.5f}, {});
    EXPECT_NEAR(secondsUntil([&] { return isOut("Big"); }, 4), 3, 0.05f);
    EXPECT_NEAR(bullet("Big").position().y, small.position().y - 3, 0.1f);
    foe->teleport({8, 1.5f});
    small.OnFire({0, 0.5f}, {});
    // Longer than the 3 s after which a small fish calls the big one, so the second call falls
    // while the first big fish is still out. It must still come up under the enemy and bite 0.7 s
    // later.
    wait(4.9f);
    EXPECT_EQ(bulletsOut(), 2);
    EXPECT_EQ(foe->health(), 1);
    wait(0.7f);
    EXPECT_LT(foe->health(), 1);
    EXPECT_EQ(bulletsOut(), 1);
}

}  // namespace
