// The three creature balls and the bell.
#include "battle/fighter/steering/player_direction.h"
#include "data/duel/game_manager.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

class Creatures : public WeaponTest {
protected:
    static constexpr int plainBall = 49, bell = 55, silverBall = 63, goldenBall = 64;

    /// Until the ball has opened.
    void release(int id, int kind, float apart, Vec2 way = toRight) {
        // The ball itself does no damage, so any health lost later is the creature's doing.
        readyWith(id, kind, apart)._collision->DAMAGE = 0;
        flick(way, 2);
        awaitPhase(Phase::Cooling);
    }

    float secondsUntilGone(const std::string& name) {
        // Gives up after 12 seconds, longer than any creature here is expected to stay.
        return secondsUntil([&] { return !loose(name).active(); }, 12);
    }
    bool stiff() const { return foe->suffers(AbnormalType::Palsy); }
};

TEST_F(Creatures, ACreatureFacesTheThrowGrowsAndActsAndTheCooldownCountsFromTheOpening) {
    release(plainBall, 3, 20, {-1, 0.4f});
    EXPECT_LT(loose("Stove").right().x, 0);
    EXPECT_NEAR(secondsUntil([&] { return shows("Weapon/49/fire"); }, 2), 0.4f, 0.05f);
    // Counted from the fire at 0.4 seconds, so the creature is gone 4 seconds after the opening.
    // Another 5 make the cooldown of 9 seconds.
    EXPECT_NEAR(secondsUntilGone("Stove"), 3.6f, 0.05f);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 5, 0.05f);
}

TEST_F(Creatures, ABallThrownStraightUpCallsACreatureThatFacesAsItsWielderDoes) {
    for (const Vec2 way : {toRight, toLeft}) {
        readyWith(plainBall, 3, 20);
        // A throw straight up has no side of its own, so the wielder is first turned by a short
        // push.
        hold(way, 0.1f);
        flick(upwards, 2);
        awaitPhase(Phase::Cooling);
        // The product is positive when both point to the same side, which covers left and right in
        // one check.
        EXPECT_GT(loose("Stove").right().x * way.x, 0);
        startAnew();
    }
}

TEST_F(Creatures, ALostBallReleasesNothingAndTheWeaponCoolsDown) {
    arenaUpTo(8);
    // Without gravity the ball keeps rising until it leaves the low arena, and the weapon cools
    // down without having opened it.
    the<Physics>().gravity = {};
    release(plainBall, 1, 20, upwards);
    EXPECT_FALSE(loose("Bulb").active());
    EXPECT_NEAR(awaitPhase(Phase::Ready), 9, 0.05f);
}

TEST_F(Creatures, ThePillowPosesAsEachOfTheOthers) {
    readyWith(plainBall, 0);
    std::set<std::string> looks;
    // The look is chosen anew with each reset; fifteen tries leave room for all three to turn up.
    for (int i = 0; i < 15; ++i) {
        weapon->ResetWeapon();
        awaitPhase(Phase::Ready);
        looks.insert(part("Held/Weapon/Look").need<Sprite>().picture);
    }
    EXPECT_EQ(looks.size(), 3u);
}

TEST_F(Creatures, TheBulbShocksTwiceASecondButNotUnderNoHurt) {
    for (const bool noHurt : {false, true}) {
        startAnew();
        GameManager::Instance().isNotHurtSetting = noHurt;
        release(plainBall, 1, 6);
        int shocks = 0;
        // Counts the steps at which stiffness begins, not how long it lasts. Seven shocks in 210
        // steps are one every 30.
        for (int i = 0; i < 210; ++i) {
            const bool before = stiff();
            steps(1);
            shocks += stiff() && !before;
        }
        EXPECT_NEAR(shocks, noHurt ? 0 : 7, noHurt ? 0 : 1);
    }
}

TEST_F(Creatures, EveryCreatureButThePillowHurtsWhomTheBallHasStruckAndIsGoneBeforeTheNext) {
    const std::tuple<int, int, const char*> all[] = {
        {plainBall, 1, "Bulb"},       {plainBall, 2, "Can"},      {plainBall, 3, "Stove"},
        {silverBall, 0, "Corkscrew"}, {silverBall, 1, "Toaster"}, {silverBall, 2, "Chilli"},
        {goldenBall, 0, "Crane"},     {goldenBall, 1, "Owl"},     {goldenBall, 2, "Narwhal"}};
    for (const auto& [id, kind, name] : all) {
        startAnew();
        release(id, kind, 6);
        EXPECT_TRUE(loose(name).active()) << name;
        // Nine seconds is the cooldown of the plain ball, counted from the opening.
        EXPECT_LT(secondsUntilGone(name), 9) << name;
        EXPECT_LT(foe->health(), 1) << name;
        EXPECT_EQ(me->health(), 1) << name;
    }
}

TEST_F(Creatures, TheToasterFiresOnceAndStaysUntilItsToastHasBurst) {
    release(silverBall, 1, 20, {-0.3f, -1});
    EXPECT_NEAR(secondsUntil([&] { return loose("Toast").active(); }, 3), 1.9f, 0.07f);
    // The toast must vanish first, since the burst appears in its place; the toaster then stays
    // for another 1.5 seconds.
    secondsUntilGone("Toast");
    EXPECT_TRUE(loose("Burst").active());
    EXPECT_NEAR(secondsUntilGone("Toaster"), 1.5f, 0.05f);
    EXPECT_EQ(bulletsOut(), 0);
}

TEST_F(Creatures, TheCraneSlowsThenFreezesWhereverTheBallFell) {
    release(goldenBall, 0, 12, {-0.3f, -1});
    // A reference, so the conditions below see each change, while usual keeps a copy of the speed
    // before the crane acts.
    const float& speed = foe->playerDirection->speed;
    const float usual = speed;
    ASSERT_LT(secondsUntil([&] { return speed == 2; }, 3), 2);
    // Slowed to a speed of 2 for one second, then stiff for one more, after which speed and
    // picture must both be restored.
    EXPECT_NEAR(secondsUntil([&] { return stiff(); }, 3), 1, 0.05f);
    EXPECT_TRUE(shows("Weapon/64/ice"));
    EXPECT_NEAR(secondsUntil([&] { return speed == usual; }, 3), 1, 0.05f);
    EXPECT_FALSE(shows("Weapon/64/ice"));
    secondsUntilGone("Crane");
    EXPECT_NEAR(foe->health(), 0.8f, 0.001f);
}

TEST_F(Creatures, ACraneThatCatchesNobodyEnds) {
    release(goldenBall, 0, 12, {-0.3f, -1});
    // The loan puts the enemy on the invincible layer for the rest of the test, so the crane finds
    // nobody and has to end by its own clock.
    Loan away;
    foe->lendLayer(away, layers::invincible);
    EXPECT_NEAR(secondsUntilGone("Crane"), 5.6f, 0.1f);
    EXPECT_EQ(foe->health(), 1);
}

TEST_F(Creatures, TheOwlPushesTheEnemyAway) {
    release(goldenBall, 1, 6);
    const Vec2 start = foe->position();
    wait(2.5f);
    EXPECT_GT(foe->position().x - start.x, 3);
}

TEST_F(Creatures, TheRiderIsUprightOnEitherSideAndUnderNoHurtTouchesNobody) {
    for (const bool noHurt : {false, true}) {
        startAnew();
        GameManager::Instance().isNotHurtSetting = noHurt;
        ready(bell, 9)._collision->DAMAGE = 0;
        flick();
        EXPECT_GT(loose("Rider").up().y, 0);
        bool stiffened = false;
        // The comma lets one condition do two things: note at each step whether the enemy is
        // stiff, and stop when the weapon has finished.
        secondsUntil([&] { return stiffened |= stiff(), !weapon->running(); }, 7);
        EXPECT_EQ(stiffened, !noHurt);
        EXPECT_EQ(foe->health() == 1, noHurt);
        EXPECT_FALSE(loose("Rider").active());
        EXPECT_NEAR(awaitPhase(Phase::Ready), 8, 0.05f);
        flick(toLeft, 100);
        // Thrown to the left, the rider must be mirrored and not turned by half a circle, which
        // would put him upside down.
        EXPECT_LT(loose("Rider").right().x, 0);
        EXPECT_GT(loose("Rider").up().y, 0);
    }
}

}  // namespace
