// The base's tools, each on a weapon that does nothing else.
#include "battle/fighter/look/fighter_look.h"
#include "battle/weapon/tools/grip.h"
#include "engine/sound/sound.h"
#include "rig.h"

using namespace engine;
using test::Rig;
using weapons::Bullet;
using weapons::Throw;

namespace {

class Tools : public test::RigTest {
protected:
    /// A weapon with a pool of two small bullets, and one of blasts.
    Rig& gun(const std::string& bulletFields, bool trigger = false, float apart = 20) {
        // `bulletFields` fills the bullet's object from its beginning and so takes no comma in
        // front, unlike the fields of rig().
        return rig("",
                   R"(, "Loose": {
            "components": [ { "type": "weapons.Pool", "model": "Loose/Shot", "count": 2 },
                            { "type": "weapons.Pool", "model": "Loose/Blast" } ],
            "children": [
              { "name": "Blast", "template": "Duel/Shapes/Blast", "change": { ":Collider": { "radius": 1 } } },
              { "name": "Shot", "template": "Duel/Shapes/Bullet", "change": {
                ":Collider": { "radius": 0.2, "trigger": )" +
                       std::string(trigger ? "true" : "false") + R"( }, ":weapons.Bullet": {)" + bulletFields +
                       "} } } ] }",
                   apart);
    }
    // Counts from 0, while the paths in the JSON count from 1: pool(1) is "Loose:weapons.Pool#2".
    weapons::Pool& pool(int which = 0) const { return *part("Loose").get<weapons::Pool>(which); }
    Bullet& fire(Vec2 from, Vec2 velocity) {
        Bullet& bullet = pool().next();
        bullet.OnFire(from, velocity);
        return bullet;
    }

    Throw& thrower(const std::string& throwFields, const std::string& shape = "OneHanded") {
        // `throwFields` follows the type of the component and therefore begins with a comma.
        rig("",
            R"(, "Held/Weapon": { "components": [ { "type": "Collider", "radius": 0.4 }, { "type": "weapons.Throw")" +
                throwFields + "} ] }",
            12, shape);
        return body().object->need<Throw>();
    }
};

TEST_F(Tools, AWeaponsEndThatPassesIntoTheGroundIsHeardOnceInHalfASecond) {
    rig();
    Object& tip = part("Held/Weapon/Tip");
    for (int step = 0; step < 20; ++step) {
        // Above the ground in even steps and below it in odd ones: ten ways down in 20 steps, of
        // which one may be heard.
        tip.setPosition({0, step % 2 == 0 ? 1.0f : -1.0f});
        steps(1);
    }
    EXPECT_EQ(the<Sound>().timesPlayed("strike"), 1);
}

TEST_F(Tools, ACooldownFromTheFiringShowsWhileTheSkillRunsAndIsKeptWhenThatEndsEarly) {
    Rig& it = rig();
    const TwoHandController& buttons = useButtons();
    // Both clocks start with the firing: 3 seconds of skill and 8 of cooldown. After 1 second they
    // stand at 2 and 7.
    decide([&] { it.runSkillInCooldown(3, 8); });
    wait(1);
    EXPECT_NEAR(buttons.skillWait().left, 7, 0.05);
    EXPECT_NEAR(it.timeLeft(), 2, 0.05);
    // The skill ends 2 seconds early, but the cooldown goes on from 7 and neither starts again at
    // 8 nor gets shorter.
    it.GameEndResetWeapon();
    EXPECT_EQ(it.phase(), Phase::Cooling);
    EXPECT_EQ(buttons.skillWait().whole, 8) << "the sector does not begin anew";
    EXPECT_NEAR(awaitPhase(Phase::Ready), 7, 0.05);
}

TEST_F(Tools, TheButtonsCountdownStandsStillInADisarmAsTheCooldownDoes) {
    Rig& it = rig();
    const TwoHandController& buttons = useButtons();
    decide([&] { it.coolDown(4); });
    me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, 2);
    wait(2.5f);
    // Of the 2.5 seconds 2 were spent disarmed, so about 3.5 of the 4 should be left. What the
    // button shows is compared with the time that really passes, so the two clocks cannot drift
    // apart unnoticed.
    const float shown = buttons.skillWait().left;
    EXPECT_NEAR(awaitPhase(Phase::Ready), shown, 0.05);
}

TEST_F(Tools, ASecondUseKeepsTheButtonFreeUntilTheSkillEnds) {
    Rig& it = rig();
    const TwoHandController& buttons = useButtons();
    int seconds = 0, endings = 0;
    it.onUseAgain = [&] { ++seconds; };
    // The first time it runs out, the skill is given 1 more second; the second time it ends. That
    // makes the 2 + 1 = 3 seconds expected below.
    it.onRanOut = [&] { ++endings == 1 ? it.endSkillIn(1) : it.endSkill(); };
    decide([&] {
        it.runSkill(2, 4);
        it.allowUse();
    });
    EXPECT_TRUE(buttons.maySkill());
    press();
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 3, 0.05);
    // In the cooldown a press is no second use any more, so the count stays at 1.
    press();
    EXPECT_EQ(seconds, 1);
    EXPECT_EQ(endings, 2);
}

TEST_F(Tools, ASkillOnAConditionIsReadyOnlyWhileThatHolds) {
    Rig& it = rig();
    const TwoHandController& buttons = useButtons();
    // The last round matters too: a weapon that is already ready has to lose that again when its
    // condition fails.
    for (const bool holds : {false, true, false}) {
        it.condition = holds;
        steps(2);
        EXPECT_EQ(it.phase() == Phase::Ready, holds);
        EXPECT_EQ(buttons.maySkill(), holds);
    }
}

TEST_F(Tools, AKindIsDrawnByItsOddsAndItsSignShownWhileItIsReady) {
    // The odds add up to 4, so kind 0 takes the lots up to 0.25, kind 1 none and kind 2 the rest.
    Rig& it = rig(R"(, "kindOdds": [1, 0, 3], "kindSigns": ["Loose/0", "Loose/1", "Loose/2"])",
                  R"(, "Loose": { "children": [ { "name": "0" }, { "name": "1" }, { "name": "2" } ] })");
    // 0.24 and 0.26 lie on either side of the border, and 1.0 must still give the last kind and
    // not run past the end.
    for (const auto& [lot, kind] : {std::pair{0.0, 0}, {0.24, 0}, {0.26, 2}, {1.0, 2}}) {
        // The cooldown hides the signs and leads to a new draw. The lot has to be scripted before
        // the weapon becomes ready, because the kind is drawn by then.
        decide([&] { it.coolDown(1); });
        EXPECT_EQ(std::ranges::count_if(it.kindSigns, &Object::active), 0);
        the<Random>().script({lot});
        awaitPhase(Phase::Ready);
        EXPECT_EQ(it.kind(), kind) << lot;
        EXPECT_TRUE(it.kindSigns[kind]->active());
        EXPECT_EQ(std::ranges::count_if(it.kindSigns, &Object::active), 1);
    }
}

TEST_F(Tools, AWeaponThatIsPutAwayIsNotDisarmedAndADisarmDoesNotBringItBack) {
    Rig& it = rig();
    decide([&] { it.runSkill(2, 4); });
    it.skillLoan.shown(*it.held, false);
    me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, 1);
    wait(1.5f);
    EXPECT_FALSE(it.held->active());
    // The skill's clock stood still for the 1 second of the disarm. Just 0.5 of the 1.5 seconds
    // counted, which leaves 1.5 of 2.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 1.5, 0.05);
    EXPECT_TRUE(it.held->active());
}

TEST_F(Tools, AChainOnAFootIsClosedAtOnceByAReset) {
    Rig& it = rig("", R"(, "Held/Weapon:weapons.Grip": { "part": "FootLeft" }, "Held": { "children": [
        { "name": "Link", "components": [ { "type": "Body" }, { "type": "Hinge", "partner": "Held/Weapon",
          "partnerAnchor": [1, 0], "autoAnchor": false, "autoAngle": false, "snaps": true } ] } ] })");
    // Weapon and link are put far from the foot and from each other. No step follows before the
    // checks, so the reset itself has to bring them together, and the solver gets no time to help.
    part("Held/Link").setPosition({15, 9});
    body().place({10, 9});
    it.ResetWeapon();
    EXPECT_LT(distance(body().position(), me->tranLeftPied->position()), 0.6);
    // The hinge holds the link at 1 from the middle of the weapon, its partnerAnchor.
    EXPECT_NEAR(distance(part("Held/Link").position(), body().position()), 1, 0.01);
}

TEST_F(Tools, WhatIsWornKeepsToItsPartAndItsSideAndStrikes) {
    rig("", R"(, "Held": { "children": [ { "name": "Saw", "template": "Duel/Shapes/Worn", "change": {
        ":Collider": { "radius": 0.5 }, ":weapons.Follower": { "part": "Head", "offSet": [2, 0], "sided": true } } } ] })",
        12);
    const auto offset = [&] { return part("Held/Saw").position() - me->tranHead->position(); };
    hold(toLeft, 1);
    // The offset of 2 is meant for a fighter facing right; "sided" mirrors it when he turns left.
    EXPECT_THAT(offset(), IsNear(Vec2{-2, 0}, 0.2f));
    me->teleport({0, 2});
    hold(toRight, 0.5f);
    EXPECT_THAT(offset(), IsNear(Vec2{2, 0}, 0.2f));
    EXPECT_LT(secondsUntil([&] { return foe->health() < 1; }), 3);
}

TEST_F(Tools, AFollowerWithALagTrailsAndCatchesUp) {
    rig("", R"(, "Loose": { "children": [ { "name": "Ring", "components": [
        { "type": "weapons.Follower", "part": "Torso", "lag": 0.2 } ] } ] })");
    const auto behind = [&] { return me->tranBodyUpper->position().x - part("Loose/Ring").position().x; };
    me->teleport(me->position() + Vec2{10, 0});
    wait(0.2f);
    // After one lag of 0.2 seconds about 1/e of the 10 is left, near 3.7. A follower that jumped
    // or moved at an even speed would be elsewhere.
    EXPECT_NEAR(behind(), 3.9, 0.5);
    wait(1.5f);
    EXPECT_NEAR(behind(), 0, 0.2);
}

TEST_F(Tools, TheHeadsPictureIsLent) {
    Rig& it = rig();
    const auto wears = [&] { return std::ranges::count(me->look->parts, "Weapon/18/head", &Sprite::picture) > 0; };
    // Lent to the round's loan, which is why the weapon's reset gives the head its own picture
    // back.
    me->look->lendHead(it.roundLoan, "Weapon/18/head");
    EXPECT_TRUE(wears());
    it.ResetWeapon();
    EXPECT_FALSE(wears());
}

TEST_F(Tools, AWeaponPointsAlongTheStickWithinAFifthOfASecond) {
    for (const char* shape : {"OneHanded", "TwoHanded"}) {
        // The collider is long and off centre, so the turn is tried on a weapon that is not easy
        // to swing.
        rig(R"(, "pointsAlongStick": "Always")",
            R"(, "Held/Weapon": { "components": [ { "type": "Collider", "size": [2.5, 0.3], "offset": [0.8, 0] } ] })",
            20, shape);
        // First to the upper left, then to the right: the second way asks for a turn of more than
        // 150 degrees.
        for (const Vec2 way : {Vec2{-1, 0.5f}, Vec2{1, 0}}) {
            hold(way, 0.24f);
            EXPECT_NEAR(turnBetween(body().angle(), way.angle()), 0, 8) << shape;
        }
        // Both fighters go before the next shape, whose rig() sets up a new pair.
        for (Fighter* const fighter : {me.get(), foe.get()}) fighter->object->destroy();
    }
}

TEST_F(Tools, ATriggerBulletPassesWhatItShouldEndsAtTheRestAndFiresTheNextPool) {
    // The enemy stands at 15, between the muzzle and the wall, and has to be passed. From 10 to
    // the wall at 20 the bullet needs 10 / 20 = 0.5 seconds.
    const Rig& it = gun(R"("flight": "Straight", "stepsAfterTouch": 1, "passes": "Fighter",
                           "thenFires": "Loose:weapons.Pool#2", "upright": true)",
                        /*trigger*/ true);
    const Bullet& bullet = fire({10, 2}, {20, 0});
    EXPECT_NEAR(secondsUntil([&] { return !bullet.IsGameObjectDirty(); }), 0.5, 0.05);
    EXPECT_THAT(it.bulletsEndedAt, testing::ElementsAre(IsNear(Vec2{20, 2}, 0.5f)));
    EXPECT_EQ(pool(1).inUse(), 1);
    // The blast starts where the bullet ended, not where the bullet was fired.
    EXPECT_EQ(pool(1).model->position(), it.bulletsEndedAt[0]);
    // Flying left, a bullet turned along its course would be upside down; "upright" prevents that.
    EXPECT_GT(fire({0, 9}, {-5, 0}).object->up().y, 0.9);
}

TEST_F(Tools, ABulletWaitsHarmlessAndThenFlies) {
    gun(R"("flight": "Straight", "wait": 0.8)");
    // Put right inside the enemy, so that any harm done during the wait would show at once.
    const Vec2 from = foe->tranBodyUpper->position();
    const Bullet& bullet = fire(from, {-3, 0});
    wait(0.76f);
    EXPECT_THAT(bullet.position(), IsNear(from, 0.001f));
    EXPECT_EQ(foe->health(), 1);
    // Now 1.8 seconds have passed. 0.8 of them were the wait, and in the remaining 1 it flew its 3
    // to the left.
    wait(1.04f);
    EXPECT_NEAR(bullet.position().x, from.x - 3, 0.3);
    EXPECT_LT(foe->health(), 1);
}

TEST_F(Tools, AGuidedBulletFollowsItsSteeringPointFirst) {
    gun(R"("flight": "Guided")");
    Bullet& bullet = fire({0, 9}, {10, 0});
    for (int i = 0; i < 50; ++i) {
        // Steers for one step at a time. The speed of 10 must survive the quarter turn, and the
        // picture has to turn along with the course.
        bullet.steerTowards(upwards, 0.1f);
        steps(1);
    }
    EXPECT_THAT(bullet.body().velocity(), IsNear(Vec2{0, 10}, 0.2f));
    EXPECT_NEAR(bullet.object->angle(), 90, 2);
}

TEST_F(Tools, WindBendsTheCourseOfABulletThatGivesWayAndOfNoOther) {
    const auto flight = [&](const std::string& fields) {
        startAnew();
        gun(fields);
        // The wind blows upwards between x = 3 and 7. At 20 a second the bullet is inside for a
        // little over 0.2 seconds and gains some 10 a second upwards, a course of nearly 30
        // degrees.
        device.build(
            R"({ "at": [5, 9], "layer": 12, "components": [ { "type": "Collider", "size": [4, 4], "trigger": true },
                          { "type": "AreaEffector", "force": 50, "byMass": true, "angle": 90 } ] })");
        const Bullet& bullet = fire({0, 9}, {20, 0});
        steps(30);
        return bullet.object->pose();
    };
    // The plain physical flight is the yardstick: with "givesWay" the other two kinds have to end
    // at the same place, without it they keep to their height of 9.
    const Pose free = flight(R"("flight": "Free")");
    EXPECT_GT(free.position.y, 11);
    for (const std::string way : {"Straight", "Guided"}) {
        EXPECT_NEAR(flight("\"flight\": \"" + way + "\"").position.y, 9, 0.2f);
        const Pose bent = flight(R"("givesWay": true, "flight": ")" + way + "\"");
        EXPECT_THAT(bent.position, IsNear(free.position, 0.1f));
        EXPECT_NEAR(bent.angle, 30, 4) << "it turns with its course";
    }
}

TEST_F(Tools, ABulletRidesInThePartThatItStruckUntilThatIsGone) {
    // The two lives differ so that the wait of 2 seconds below tells which one counts: after
    // "life" the bullet would be gone, under "lifeStuck" it is still there.
    gun(R"("flight": "Straight", "sticksIn": "Fighter", "life": 1, "lifeStuck": 5)");
    const Bullet& bullet = fire({10, 2.2f}, {20, 0});
    // An ASSERT, because stuckIn() is used below and needs a bullet that sticks.
    ASSERT_LT(secondsUntil([&] { return bullet.isStuck(); }), 0.4);
    const float health = foe->health();
    EXPECT_LT(health, 1);
    foe->teleport({5, 2});
    wait(2);
    EXPECT_LT(distance(bullet.position(), bullet.stuckIn()->position()), 1.2);
    // Riding along in the body must do no further harm.
    EXPECT_EQ(foe->health(), health);
    foe->deadAnimation();
    steps(1);
    EXPECT_EQ(bulletsOut(), 0);
}

TEST_F(Tools, ABulletMayComeFromOutsideTheArenaAndAFullPoolGivesItsOldest) {
    arenaUpTo(20);
    gun(R"("flight": "Straight", "life": 9)");
    const Bullet& first = fire({-35, 10}, {20, 0});
    // A step between the shots gives them different ages.
    steps(1);
    const Bullet& second = fire({0, 12}, {});
    steps(1);
    EXPECT_EQ(&pool().next(), &first);
    // This uses the first bullet again, which makes it the younger of the two, so the second is
    // next.
    fire({-35, 10}, {});
    steps(1);
    EXPECT_EQ(&pool().next(), &second);
    // Starts 5 above the edge and comes into the arena after 1 second. Being outside must not end
    // a bullet that is on its way in.
    const Bullet& falling = fire({0, 25}, {0, -5});
    wait(2);
    EXPECT_TRUE(falling.IsGameObjectDirty());
}

TEST_F(Tools, AThrownPieceLeavesBothHandsAndTheFigureAndComesHomeThroughEverything) {
    Throw& piece = thrower(R"(, "pierces": true, "damage": 0.1, "homeSpeed": 20)", "TwoHanded");
    Rig& it = static_cast<Rig&>(*weapon);
    const Vec2 from = body().position();
    decide([&] {
        // No end by time: the cooldown can begin only when the piece is home.
        it.runSkill(weapons::endless, 4);
        // 14 a second for 1 second, hence the 14 it is away when it turns back.
        piece.launch((foe->position() - from).unit() * 14, 1);
    });
    // In the air the weapon does not count as part of the figure; once caught it is the one piece
    // more at the end.
    EXPECT_EQ(me->figure().size(), std::size_t(bodyPartCount));
    secondsUntil([&] { return piece.way() == Throw::Way::Back; });
    EXPECT_NEAR(distance(body().position(), from), 14, 1);
    EXPECT_NEAR(me->position().x, -5, 0.5);
    const float health = foe->health();
    EXPECT_LT(health, 1);

    // 14 at a speed of 20 would take 0.7 seconds, a little less because it is caught before the
    // very middle.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 0.65, 0.1);
    // The way home leads through the enemy again and has to cost him nothing.
    EXPECT_EQ(foe->health(), health);
    EXPECT_LT(distanceFromFist(), 0.2);
    EXPECT_EQ(me->figure().size(), std::size_t(bodyPartCount) + 1);
}

TEST_F(Tools, APieceThatCannotCatchUpIsHomeAfterItsLongestTime) {
    Throw& piece = thrower(R"(, "straight": true, "homeSpeed": 0.1, "longestWayHome": 2)");
    decide([&] {
        static_cast<Rig&>(*weapon).runSkill();
        piece.launch({0, 10}, 1);
    });
    // 1 second out and the longest way home of 2 make 3; at a speed of 0.1 it could not have
    // arrived by itself.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 3, 0.05);
}

TEST_F(Tools, ARopeReachesFromEndToEndAndABeamToTheWall) {
    rig("", R"(, "Loose": { "children": [ { "name": "A", "at": [5, 3] }, { "name": "B", "at": [8, 7] },
        { "name": "Rope", "template": "Duel/Shapes/Rope", "change": { ":weapons.Stretch": { "from": "Loose/A", "to": "Loose/B" } } },
        { "name": "Beam", "template": "Duel/Shapes/Rope", "change": { ":weapons.Stretch": { "from": "Loose/A", "reach": 50 } } } ] })");
    // The stretching is done when a frame is drawn, not in a step, so one frame without any time
    // is enough.
    device.frame(0);
    const auto endOf = [&](const char* path) {
        // The picture begins at the object's own place, so its far end lies one width along the
        // local x axis.
        return part(path).pose().toWorld({part(path).need<Sprite>().size.x, 0});
    };
    EXPECT_THAT(endOf("Loose/Rope"), IsNear(part("Loose/B").position(), 0.01f));
    // The reach of 50 would lead to x = 55, but the wall at 20 cuts the beam short.
    EXPECT_THAT(endOf("Loose/Beam"), IsNear(Vec2{20, 3}, 0.05f));
}

}  // namespace
