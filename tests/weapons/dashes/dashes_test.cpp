// Spin ball, lightning palm, triple sword, surfboard and basketball.
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Each test here arms `me`, lets the weapon get ready and flicks the stick. It then judges the
// dash by what can be measured from outside: seconds between phases, distance covered, the enemy's
// health, and the layer that shows whether a dash is still under way.
class Dashes : public WeaponTest {
protected:
    static constexpr int spinBall = 57, lightningPalm = 89, tripleSword = 68, surfboard = 72, basketball = 88;

    // Only the upper body's layer is read. The tests take it as the sign of a dash: set from the
    // flick on, gone when the dash is over.
    bool untouchable() const { return me->tranBodyUpper->layer() == layers::invincible; }
};

TEST_F(Dashes, ABallRestsUnseenThenGrowsAndAMissEndsDead) {
    // The first entry spells out std::pair because the list's type is deduced from it; the second
    // can then be a bare brace.
    for (const auto& [id, firstRest] : {std::pair(spinBall, 2.0f), {lightningPalm, 3.0f}}) {
        SCOPED_TRACE(id);
        startAnew();
        arm(id, -15);
        const Object& ball = part("Held/Weapon/Ball");
        // Only the first rest after arming differs, 2 s against 3 s. The second turn starts as the
        // first dash has just ended, and from there both balls rest 3 s.
        for (const float rest : {firstRest, 3.0f}) {
            EXPECT_NEAR(secondsUntil([&] { return ball.active(); }, 9), rest, 0.05f);
            wait(1.5f);
            // The ball grows for 3 s, 1.5 before this line and 1.5 after it, so the width now must
            // be half the final one. It is copied because `ball` refers to the living object and
            // goes on growing.
            const float half = ball.scale().x;
            EXPECT_NEAR(awaitPhase(Phase::Ready), 1.5f, 0.05f);
            EXPECT_NEAR(half, ball.scale().x / 2, 0.03f);

            flick();
            const float start = me->position().x;
            // The stick is pushed against the dash for its whole length, and he must still come
            // out more than 8 to the right.
            push(*me, toLeft);
            awaitPhase(Phase::Cooling);
            push(*me, {});
            EXPECT_GT(me->position().x - start, 8) << "the stick steers nothing";
            EXPECT_LT(me->velocity().length(), 1);
        }
    }
}

TEST_F(Dashes, TheSpinBallEndsAtTheFirstFighterAndSpinsHimAwayForTwoSeconds) {
    ready(spinBall, 9);
    flick();
    EXPECT_LT(awaitPhase(Phase::Cooling), 0.5f);
    EXPECT_LT(foe->health(), 0.9f);
    // The angle runs on past full turns, so -720 below means two whole turns to the right within
    // the 2 s.
    const float angle = foe->corpsDeAutreStick->angle(), place = foe->position().x;
    wait(2);
    EXPECT_LT(foe->corpsDeAutreStick->angle() - angle, -720);
    EXPECT_GT(foe->position().x - place, 3);
    wait(3);
    // Whole turns no longer matter here, hence the turn from 0 and not the raw angle: he must
    // stand upright again within 20 degrees.
    EXPECT_NEAR(turnBetween(0, foe->corpsDeAutreStick->angle()), 0, 20);
}

TEST_F(Dashes, TheStickSteersWhomTheSpinBallHasStruck) {
    ready(spinBall, 9);
    flick();
    awaitPhase(Phase::Cooling);
    // 1.9 s stays just inside the two seconds of spinning. Unsteered he would drift to the right,
    // so a speed below -2 can only come from the stick.
    hold(toLeft, 1.9f);
    EXPECT_LT(foe->velocity().x, -2);
}

TEST_F(Dashes, TheLightningPalmPassesThroughAndItsBoltDoesTheHarmForTwoSeconds) {
    ready(lightningPalm, 7);
    flick();
    EXPECT_TRUE(untouchable());
    secondsUntil([&] { return shows("Weapon/89/shock"); }, 1);
    wait(0.2f);
    // The figure consists of several parts that the bolt can touch at once. After 0.2 s the loss
    // must equal a single helping of the zone's damage.
    const float firstLoss = 1 - foe->health();
    EXPECT_NEAR(firstLoss, part("Loose/Bolt").need<weapons::Zone>().damage, 0.001f) << "not once for each part";
    EXPECT_NEAR(secondsUntil([&] { return !shows("Weapon/89/shock"); }, 3), 1.95f, 0.15f);
    EXPECT_GT(1 - foe->health(), 3 * firstLoss);
    EXPECT_GT(me->position().x, foe->position().x);
    EXPECT_FALSE(untouchable());
}

TEST_F(Dashes, TheTripleSwordDrawsFirstThenCutsInEachDashAndEndsWithTheFifth) {
    ready(tripleSword, 6);
    flick(toRight, 1);
    EXPECT_FALSE(untouchable());
    for (int dash = 0; dash < 5; ++dash) {
        ASSERT_TRUE(weapon->running());
        const Vec2 way = dash % 2 ? toLeft : toRight;
        // Even dashes go right and odd ones left, and the enemy is put 5.5 ahead each time, so
        // that every dash has somebody to cut.
        foe->teleport(me->position() + way * 5.5f);
        const float health = foe->health();
        flick(way, 1);
        EXPECT_TRUE(untouchable());
        flick(-way, 1);  // is lost
        secondsUntil([&] { return !untouchable(); }, 1);
        // Positive means he has come out beyond the enemy in the dash's direction: going left from
        // 0 past an enemy at -5.5 to -8 gives (-2.5) * (-1) = 2.5.
        EXPECT_GT(dot(me->position() - foe->position(), way), 0);
        EXPECT_LT(foe->health(), health);
    }
    EXPECT_NEAR(awaitPhase(Phase::Ready), 2, 0.05f);
}

TEST_F(Dashes, TheTripleSwordsCutStaysUntilTheSkillEndsAndHurtsWhoComesBack) {
    // Without the blade's own damage, any loss of health below comes from the cut.
    ready(tripleSword, 5)._collision->DAMAGE = 0;
    flick(toRight, 1);
    flick(toRight, 1);
    secondsUntil([&] { return loose("Cut2").active(); }, 1);
    const Vec2 struckAt = foe->position();
    secondsUntil([&] { return !untouchable(); }, 1);
    // He is sent far off so that neither he nor his sword can have a part in what the enemy loses
    // from now on.
    me->teleport(struckAt + Vec2{20, 0});
    const float afterTheCut = foe->health();
    EXPECT_LT(afterTheCut, 1);
    foe->teleport(struckAt - Vec2{6, 0});
    wait(1);
    EXPECT_EQ(foe->health(), afterTheCut);
    foe->teleport(struckAt);
    wait(0.2f);
    EXPECT_LT(foe->health(), afterTheCut);

    // The enemy leaves before the skill ends and returns afterwards, so a cut that outlived the
    // skill would show as a further loss.
    foe->teleport(struckAt - Vec2{6, 0});
    awaitPhase(Phase::Cooling);
    const float afterTheSkill = foe->health();
    foe->teleport(struckAt);
    wait(1.5f);
    EXPECT_EQ(foe->health(), afterTheSkill);
}

TEST_F(Dashes, ADashEndsWithTheTripleSwordsSkillAndDoesNotGoOnInTheNext) {
    ready(tripleSword);
    flick(toRight, 1);
    // Late enough for the skill to run out while the next dash is still under way.
    wait(4.85f);
    flick(toRight, 1);
    awaitPhase(Phase::Cooling);
    EXPECT_FALSE(untouchable());
    awaitPhase(Phase::Ready);
    const float place = me->position().x;
    // In a new skill the first flick only draws. A dash left over from the last one would carry
    // him farther than 1.
    flick(toRight, 1);
    wait(0.4f);
    EXPECT_NEAR(me->position().x, place, 1);
}

TEST_F(Dashes, TheWaveClimbsThenKeepsItsSideAndWashesTheEnemyAlong) {
    for (const float side : {1.0f, -1.0f}) {
        startAnew();
        ready(surfboard, 7 * side);
        flick({side, 0}, 1);
        const Vec2 start = me->position(), foesStart = foe->position();
        // The stick is held against the wave while it climbs, yet he must end 5 straight above the
        // start. With the 2.68 s below, the skill lasts 4 s.
        hold({-side, 0}, 1.32f);
        EXPECT_THAT(me->position(), IsNear(start + Vec2{0, 5}, 0.5f));
        EXPECT_FALSE(shows("Weapon/72/weapon"));
        EXPECT_NEAR(awaitPhase(Phase::Cooling), 2.68f, 0.05f);
        EXPECT_GT((me->position().x - start.x) * side, 10);
        EXPECT_GT((foe->position().x - foesStart.x) * side, 5);
    }
}

TEST_F(Dashes, TheMarkKeepsToItsArcAndTheHoopToTheArena) {
    arenaUpTo(22);
    ready(basketball);
    const auto markAfter = [&](Vec2 way) {
        push(*me, way);
        // Putting him back and halting him in each step keeps falling and steering out of the
        // result, so that only the mark moves until it has settled.
        for (int i = 0; i < 60; ++i) {
            me->teleport({0, 12});
            weapons::halt(*me);
            steps(1);
        }
        return part("Held/Aim").position() - me->tranBodyUpper->position();
    };
    // The arc runs from -20 over the top to 220 degrees, which angle() gives as -140. A stick
    // outside it takes the nearer end: straight down, -90, is 50 from -140 but 70 from -20.
    EXPECT_NEAR(markAfter({0, -1}).angle(), 220 - 360, 5);
    EXPECT_NEAR(markAfter(direction(-50)).angle(), -20, 5);
    EXPECT_LT(12 + markAfter(direction(40)).y + 5, 22);
}

TEST_F(Dashes, TheBallDribblesAndTheDunkOnLevelGroundBlasts) {
    ready(basketball, 12);
    // The set sorts the heights, so its first is the lowest and its last the highest point of the
    // dribbling.
    std::set<float> heights;
    for (int i = 0; i < 50; ++i) {
        steps(1);
        heights.insert(body().position().y);
    }
    EXPECT_NEAR(*heights.begin(), 0.5f, 0.4f);
    EXPECT_GT(*heights.rbegin(), 1.5f);

    flick(toRight, 1);
    const Vec2 rim = part("Loose/Rim").position();
    float highest = 0;
    secondsUntil(
        [&] {
            // The peak is taken inside the condition because that is looked at throughout the
            // jump; afterwards he is already down again.
            highest = std::max(highest, body().position().y);
            return !weapon->running();
        },
        5);
    EXPECT_NEAR(highest, rim.y + 5, 1.6f);
    EXPECT_EQ(bulletsOut(), 1);
    wait(0.2f);
    EXPECT_LT(foe->health(), 1);
}

}  // namespace
