// Disc shotgun, gatling, arm cannon and the LAN's ball.
#include "support/weapon_test.h"

using namespace engine;

namespace {

// A flick starts the gun, and shotsWithin then gathers the bullets of one name with their time and
// direction, so that rhythm and aim can be checked shot by shot. The stick is turned between or
// during these windows to see whether the gun follows it. Windows, waits and phases run on from
// one another, so changing one duration shifts all that is measured after it. The last test needs
// no gun: it builds a ball from a template and fires it at the ground.
class Guns : public WeaponTest {
protected:
    static constexpr int discShotgun = 12, gatling = 35, armCannon = 43;

    // Counts the lamps that are really on in the scene, which is how the cannon shows its finished
    // stages.
    int lampsLit() const {
        return int(std::ranges::count_if(part("Held/Weapon/Look/Lamps").children(), &Object::activeInScene));
    }
};

TEST_F(Guns, TheShotgunFiresSixVolleysAtTheDiscWhereverTheStickPoints) {
    ready(discShotgun, 30);
    flick(toRight, 1);
    EXPECT_TRUE(shows("Weapon/12/shotgun"));
    EXPECT_FALSE(shows("Weapon/12/weapon"));
    push(*me, toLeft);
    const std::vector<Shot> pellets = shotsWithin(5.1f, "Pellet");
    ASSERT_EQ(pellets.size(), 12u);
    for (int i = 0; i < 12; ++i) {
        // Two pellets share a volley, hence the whole-number i / 2: pellets 0 and 1 come at 2 s,
        // 10 and 11 at 4.5 s.
        EXPECT_NEAR(pellets[i].time, 2 + 0.5f * float(i / 2), 0.03f);
        EXPECT_GT(pellets[i].way.x, 0.9f);
    }
    EXPECT_TRUE(shows("Weapon/12/weapon"));
    // 5.1 s of shooting and 2.9 s more make 8 s from the flick to ready.
    EXPECT_NEAR(awaitPhase(Phase::Ready), 2.9f, 0.05f);
    EXPECT_EQ(bulletsOut(), 0);
}

TEST_F(Guns, TheArmThatAlwaysPointsBearsNobodyForLongInTheAir) {
    arm(gatling);
    wait(0.5f);
    me->teleport({0, 12});
    // With the trunk fixed in the air the arm alone has to bear the load.
    me->part(BodyPart::Trunk).freeze(Freeze::all);
    push(*me, toRight);
    const auto droopUnderLoad = [&](float seconds) {
        for (; seconds > 0; seconds -= stepSeconds) {
            body().force({0, -250});
            steps(1);
        }
        return -turnBetween(0, body().angle());
    };
    // The two calls run on from each other: under the same load the arm holds for 3 s and has
    // given way after 5.
    EXPECT_LT(droopUnderLoad(3), 30);
    EXPECT_GT(droopUnderLoad(2), 60);
}

TEST_F(Guns, PelletsPassThroughAShieldAndHurt) {
    ready(discShotgun, 30);
    flick(toRight, 1);
    // The first volley comes at 2 s, so the shield goes up just before it.
    wait(1.9f);
    foe->teleport(me->position() + Vec2{5, 0});
    foe->playerDirection->TakeShiled();
    wait(0.4f);
    // Had the shield dropped by now, his wound would prove nothing.
    ASSERT_TRUE(foe->shieldUp());
    EXPECT_LT(foe->health(), 1);
}

TEST_F(Guns, AGatlingsBurstFollowsTheStickAndLeavesItHotForItsCooldown) {
    arm(gatling, 30);
    const Sprite& gun = part("Held/Weapon/Look").need<Sprite>();
    wait(1);
    EXPECT_EQ(gun.colour, Colour{});
    awaitPhase(Phase::Ready);
    flick();
    const std::vector<Shot> first = shotsWithin(1, "Shell");
    push(*me, toLeft);
    // Shells come 0.2 s apart, five in each second; the extra 0.04 s keeps the tenth from falling
    // just outside.
    const std::vector<Shot> then = shotsWithin(1.04f, "Shell");
    ASSERT_EQ(first.size(), 5u);
    ASSERT_EQ(then.size(), 5u);
    EXPECT_NEAR(first.front().time, 0.2f, 0.01f);
    EXPECT_GT(first.back().way.x, 0.9f);
    EXPECT_LT(then.back().way.x, -0.9f);
    EXPECT_LT(gun.colour.g, 0.05f);
    EXPECT_TRUE(part("Held/Weapon/Smoke").active());
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4, 0.1f);
    EXPECT_EQ(gun.colour, Colour{});
    EXPECT_FALSE(part("Held/Weapon/Smoke").active());
}

TEST_F(Guns, TheCannonFiresItsHighestFinishedStageAndStartsFromNothing) {
    ready(armCannon, 30);
    flick(upwards, 1);
    // The second and the fourth fall into the next stage's charge.
    for (const auto& [seconds, stage] : {std::pair(0.7f, 1), {1.4f, 1}, {1.9f, 2}, {2.8f, 2}, {6.0f, 3}}) {
        SCOPED_TRACE(seconds);
        wait(seconds);
        EXPECT_EQ(lampsLit(), stage);
        push(*me, upwards);
        // The push lasts one step, and the shot is looked for in the step after the stick is let
        // go.
        steps(1);
        push(*me, {});
        EXPECT_EQ(shotsWithin(stepSeconds, "Shot" + std::to_string(stage)).size(), 1u);
        EXPECT_EQ(lampsLit(), 0);
    }
    EXPECT_NEAR(awaitPhase(Phase::Ready), 0.6f, 0.03f);
}

TEST_F(Guns, NoWishToFireTheCannonOutlivesAReset) {
    ready(armCannon, 30);
    useButtons();
    weapon->TakeSkill();
    weapon->ResetWeapon();
    // The wait has to run out; a shot would end it early and give less than 4.
    EXPECT_GT(secondsUntil([&] { return bulletsOut() > 0; }, 4), 4);
}

TEST_F(Guns, TheBallEndsFourStepsAfterItsFirstTouchOrAtOnce) {
    for (const auto& [instant, expected] : {std::pair("false", 4), {"true", 1}}) {
        const Ref<Object> made = device.build(std::string(R"({ "template": "Duel/Shapes/Bullet", "change": {
            ":Collider": { "radius": 0.3 }, ":Body": { "bounce": 1 },
            ":weapons.Bullet": { "type": "Networkball", "InstantDestroy": )") +
                                              instant + " } } }");
        auto& ball = made->need<weapons::Bullet>();
        ball.OnInit();
        // Fired straight down with full bounce, so the first upward velocity marks the touch.
        ball.OnFire({0, 2}, {0, -10});
        secondsUntil([&] { return ball.body().velocity().y > 0; });
        // Divided by the length of a step, the time becomes a number of steps: 4, or 1 with
        // InstantDestroy.
        EXPECT_NEAR(secondsUntil([&] { return ball.isSpent(); }) / stepSeconds, expected, 0.1f);
        made->destroy();
    }
}

}  // namespace
