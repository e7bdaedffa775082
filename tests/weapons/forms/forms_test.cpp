// Weapons that change their form.
#include "battle/fighter/look/fighter_look.h"
#include "data/duel/game_manager.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Each test notes a weapon's plain state, starts the skill that changes its form and compares
// look, damage and hold on the hands with what was noted. The phases serve as the clock: the time
// until cooling is the length of the skill, and after it the old form has to be back. For the
// great sword swingWave and standBefore work as a pair, the first giving the flying wave and the
// second putting the enemy on its path. Where only the new form may hurt, the weapon's collision
// damage is set to zero first.
class Forms : public WeaponTest {
protected:
    static constexpr int ghost = 14, saws = 18, lance = 20, nunchakus = 39, moon = 46;

    /// From the wielder's head, to the right.
    float beside(std::string_view path) const { return part(path).position().x - me->tranHead->position().x; }
    bool rages() const {
        // The count is turned into a bool, so one part of the look with that picture is enough.
        return std::ranges::count(me->look->parts, "Weapon/18/head", [](const Sprite* part) { return part->picture; });
    }
    /// Draws the great sword and swings its wave to the right.
    weapons::Bullet& swingWave() {
        // The first flick starts the skill and the second, with the sword drawn, sends the wave.
        // The skill must therefore be ready, or there may be no bullet for front() to give.
        flick();
        flick(toRight, 5);
        return *weapon->bullets().front();
    }
    /// Puts the enemy's torso that far ahead of the wave.
    void standBefore(const weapons::Bullet& wave, float way) {
        foe->teleport(wave.position() + wave.object->right() * way);
        foe->hold();
    }
};

TEST_F(Forms, TheGhostHangsBehindTheBodyAndTakesTheBlackSwordsPlaceForFourSeconds) {
    arm(ghost);
    for (const Vec2 way : {toLeft, toRight}) {
        hold(way, 1);
        // Multiplying by way.x turns both directions into one check: pushed left, a back 0.5 m to
        // the right gives 0.5 * -1 = -0.5, which is behind him.
        EXPECT_LT((part("Back").position().x - me->tranBodyUpper->position().x) * way.x, -0.2);
    }
    const float plain = damage();
    flick();
    EXPECT_FALSE(shows("Weapon/14/weapon") || part("Back").active());
    EXPECT_TRUE(shows("Weapon/14/ghost"));
    EXPECT_GT(damage(), 1.5f * plain);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 4, 0.03);
    EXPECT_TRUE(shows("Weapon/14/weapon") && part("Back").active());
    // Exactly equal, so nothing of the bonus may stay behind after the skill.
    EXPECT_EQ(damage(), plain);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4, 0.03);
}

TEST_F(Forms, TheSawsCostAShareOfWhatIsLeftButNeverAllOfIt) {
    ready(saws);
    flick();
    const float kept = me->health();
    EXPECT_LT(kept, 0.99);
    awaitPhase(Phase::Ready);
    flick(toLeft);
    // Each use keeps the same share of what is left. If the first leaves 0.9, the second leaves
    // 0.81, where a fixed price would leave 0.8.
    EXPECT_NEAR(me->health(), kept * kept, 1e-4);

    // A multiplier this high would make the price more than he has, yet he must live on with a
    // little.
    GameManager::Instance().damageMultiplier = 50;
    awaitPhase(Phase::Ready);
    flick();
    wait(0.1f);
    EXPECT_LT(me->health(), 0.2);
    EXPECT_TRUE(me->alive());
}

TEST_F(Forms, TheSawsPartTheHandsAndTheThirdKeepsBeforeARagingFace) {
    ready(saws);
    flick();
    EXPECT_TRUE(rages());
    // The weapon's second hinge has to let go, or the hands could not part.
    EXPECT_FALSE(shows("Weapon/18/weapon") || body().object->all<Hinge>()[1]->holds());
    for (const Vec2 way : {toLeft, toRight}) {
        hold(way, 1);
        EXPECT_GT(beside("Held/Head") * way.x, 0.8);
    }
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 2, 0.03);
    EXPECT_FALSE(rages() || shows("Weapon/18/saw"));
}

TEST_F(Forms, TheLanceWhirlsThroughAnEnemyBeyondItsLengthAndIsSolidAgain) {
    // The ordinary blow is put to zero, so the wounds counted below are the whirl's.
    ready(lance)._collision->DAMAGE = 0;
    flick(toRight, 1);
    wait(0.5f);
    foe->teleport({body().position().x + 3.6f, foe->position().y});
    const float angle = body().angle(), place = foe->position().x;
    int wounds = 0;
    Thing listener;
    // Blows that cost nothing are not counted, only those with damage above zero.
    Fighters::Instance().onBlow.add(&listener, [&](const Blow& blow) { wounds += blow.damage > 0; });
    wait(1);
    EXPECT_GT(body().angle() - angle, 3 * 360);
    EXPECT_NEAR(wounds, 7, 1) << "in batches";
    EXPECT_LT(foe->health(), 0.97);
    EXPECT_NEAR(foe->position().x, place, 0.3);

    // 0.5 s and 1 s have gone by already, so the skill lasts about 3 s in all.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 1.5, 0.03);
    wait(0.2f);
    const float health = foe->health();
    wait(1);
    // The same enemy, no longer whirled at, loses nothing in a whole second.
    EXPECT_EQ(foe->health(), health);
    EXPECT_FALSE(body().object->need<Collider>().trigger);
    EXPECT_GT(me->tranHead->position().y, 2.7) << "he has stayed on his feet";
}

TEST_F(Forms, TheNunchakusBecomeARoundDiscAndTheChainIsWholeAfterwards) {
    ready(nunchakus);
    // Taken before the change and read again after it, so the very same piece has to come back to
    // the chain.
    const Object& second = part("Held/Chain/Second");
    // Below -0.5 means that it points more than 30 degrees downwards.
    EXPECT_LT(second.right().y, -0.5) << "it dangles";
    flick();
    EXPECT_TRUE(shows("Weapon/39/disc"));
    EXPECT_FALSE(shows("Weapon/39/weapon") || shows("Weapon/39/link") || shows("Weapon/39/second"));
    hold(toLeft, 1);
    // Small probes 1.3 m to the left, to the right and above must all meet the weapon's layer. A
    // straight stick could not reach all three at once.
    for (const Vec2 way : {toLeft, toRight, upwards})
        EXPECT_FALSE(
            the<Physics>().overlapCircle(body().position() + way * 1.3f, 0.05f, {1u << me->weaponLayer()}).empty());
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 3, 0.03);
    steps(1);
    EXPECT_LT(distance(second.position(), body().position()), 1.8);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4, 0.05);
}

TEST_F(Forms, TheGreatSwordStrikesTwiceAsHardAndItsTimeOutCoolsTheButtonToo) {
    ready(moon);
    const float plain = damage();
    flick();
    EXPECT_EQ(damage(), 2 * plain);
    // Fetched while the skill still runs, so the buttons are in use when the time-out comes and
    // their wait can be read right after it.
    TwoHandController& buttons = useButtons();
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 6, 0.03);
    EXPECT_EQ(bulletsOut(), 0);
    EXPECT_EQ(damage(), plain);
    EXPECT_NEAR(buttons.skillWait().left, 6, 0.05);
}

TEST_F(Forms, OnlyTheSpentSwordTakesTheFogAway) {
    arm(moon);
    const Object& fog = part("Held/Weapon/Fog");
    for (const bool reset : {true, false}) {
        EXPECT_TRUE(fog.active());
        awaitPhase(Phase::Ready);
        flick();
        EXPECT_TRUE(fog.active());
        // The first round is cut short by a reset and must find the fog in place again at the top
        // of the second; the second is left to run out.
        if (reset) weapon->ResetWeapon();
    }
    awaitPhase(Phase::Cooling);
    EXPECT_FALSE(fog.active());
    awaitPhase(Phase::Ready);
    EXPECT_TRUE(fog.active());
}

TEST_F(Forms, TheStickDrawsTheGreatSword) {
    for (const float angle : {60.0f, 150.0f, -60.0f}) {
        SCOPED_TRACE(angle);
        startAnew();
        ready(moon);
        flick(toRight, 1);
        hold(direction(angle), 0.5f);
        float off = 0;
        for (int i = 0; i < 50; ++i) {
            steps(1);
            // The mean of the absolute error over 50 steps. Swinging 40 degrees to either side
            // counts as 40 and does not cancel out, while a short overshoot is forgiven.
            off += std::abs(turnBetween(angle, body().angle())) / 50;
        }
        EXPECT_LT(off, 30);
    }
}

TEST_F(Forms, TheMoonWaveHaltsAtAHitAndStrikesAgainOnlyAfterHalfASecondOfFlight) {
    ready(moon)._collision->DAMAGE = 0;
    weapons::Bullet& wave = swingWave();
    EXPECT_TRUE(shows("Weapon/46/weapon"));
    standBefore(wave, 2.5f);
    ASSERT_LT(secondsUntil([&] { return foe->health() < 1; }), 0.3);
    EXPECT_TRUE(foe->suffers(AbnormalType::Palsy));
    const Vec2 halted = wave.position();
    const float health = foe->health(), hitAt = wave.age();
    steps(4);
    EXPECT_LT(distance(wave.position(), halted), 0.01);
    wait(0.5f);
    EXPECT_EQ(foe->health(), health);

    standBefore(wave, 2.5f);
    secondsUntil([&] { return foe->health() < health; }, 0.3f);
    EXPECT_LT(foe->health(), health);
    // Half a second of flight and one halt of about 0.1 s lie between the two hits.
    EXPECT_GE(wave.age() - hitAt, 0.59);
    secondsUntil([&] { return bulletsOut() == 0; });
    // An undisturbed wave lasts 1 s, as the next test shows; two halts of about 0.1 s each make it
    // 1.2.
    EXPECT_NEAR(wave.age(), 1.2, 0.03);
}

TEST_F(Forms, TheMoonWavePassesWhomItMayNotHurtWithoutAHalt) {
    ready(moon)._collision->DAMAGE = 0;
    for (const bool shielded : {true, false}) {
        awaitPhase(Phase::Ready);
        Loan shield;
        shield.shown(*foe->objShield, shielded);
        // One reason at a time: first the shield with hurting allowed, then no shield with the
        // setting on.
        GameManager::Instance().isNotHurtSetting = !shielded;
        standBefore(swingWave(), 4);
        // 1 s is the plain flight; a halt would make it longer.
        EXPECT_NEAR(secondsUntil([&] { return bulletsOut() == 0; }), 1, 0.03);
        EXPECT_EQ(foe->health(), 1);
        // Out of the way, so that the next wave does not meet him before he is placed.
        foe->teleport({25, 2});
    }
}

}  // namespace
