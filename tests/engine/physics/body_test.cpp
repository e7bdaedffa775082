/*
 * Checks how bodies move: what forces, impulses, moves, placing, freezing and bad numbers do to
 * position and velocity. A test makes boxes, gives their bodies orders, lets the device take steps
 * and compares. A step lasts 0.02 seconds, so step(50) is one second, and many expected values
 * follow from that. Some orders act at once and others wait for the next step, so the place of
 * step() in a test matters. There is no gravity until letThingsFall() is called.
 */
#include "physics_test.h"

namespace physics_test {

using BodyTest = PhysicsTest;

TEST_F(BodyTest, FallsByGravityTimesItsScaleAndIsSlowedByDrag) {
    letThingsFall();
    const Box usual = box("Usual", {0, 0});
    const Box light = box("Light", {3, 0});
    const Box slowed = box("Slowed", {6, 0});
    light.body->gravityScale = 0.5f;
    slowed.body->drag = 10;
    step(50);
    // Half of 9.81 over one second is 4.905. Adding up only the velocity at the end of each step
    // would give 5.0, which is outside the tolerance.
    EXPECT_NEAR(usual.object.position().y, -4.9, 0.03);
    EXPECT_NEAR(light.body->velocity().y, -4.9, 0.03);
    // Drag ends the gain in speed where it balances gravity: 9.81 / 10 is about 0.98.
    EXPECT_NEAR(slowed.body->velocity().y, -0.98, 0.01);
}

TEST_F(BodyTest, AForceActsThroughOneStepAndAnImpulseAtOnce) {
    const Box pushed = box("Pushed", {});
    pushed.body->mass = 2;
    pushed.object.setAngle(90);
    // At 90 degrees the own x axis points up in the world, so 4 over a mass of 2 gives 2 upwards
    // before a step has run.
    pushed.body->impulseOwn({4, 0});
    EXPECT_THAT(pushed.body->velocity(), IsNear(Vec2{0, 2}, 1e-4));
    // The own y axis points to the world's -x: 100 / 2 * 0.02 gives -1.
    pushed.body->forceOwn({0, 100});
    pushed.body->torque(radians(100) / 3);  // the inertia is a third
    // The second step shows that force and torque were used up in the first. Otherwise the results
    // would be -2 and 4.
    step(2);
    EXPECT_THAT(pushed.body->velocity(), IsNear(Vec2{-1, 2}, 1e-4));
    EXPECT_NEAR(pushed.body->angularVelocity(), 2, 0.01);

    pushed.body->force({100, 0});
    pushed.body->torque(5);
    // Also drops the force and the torque that still wait for the next step.
    pushed.body->stop();
    step();
    EXPECT_EQ(pushed.body->velocity(), Vec2{});
    EXPECT_EQ(pushed.body->angularVelocity(), 0);
}

TEST_F(BodyTest, ItsMassOutlivesEveryChange) {
    const std::function<void(const Box&)> changes[] = {
        [](const Box& b) {
            b.collider.size = {3, 3};
        },
        [](const Box& b) {
            b.object.setScale({0, 0});
        },
        [](const Box& b) { b.collider.setOn(false); },
        [](const Box& b) { b.body->freeze(Freeze::rotation); },
        [](const Box& b) { b.object.restart(); },
        [](const Box& b) {
            // Both changes come before the next step, so the mass has to survive the time as a
            // static body.
            b.body->setKind(BodyKind::Static);
            b.body->setKind(BodyKind::Dynamic);
        },
    };
    float x = 0;
    for (const auto& change : changes) {
        const Box heavy = box("Heavy", {x += 10, 0});
        heavy.body->mass = 5;
        step();
        change(heavy);
        step();
        // 10 over a mass of 5 gives 2. A mass that had fallen back to 1 would give 10.
        heavy.body->impulse({0, 10});
        EXPECT_NEAR(heavy.body->velocity().y, 2, 1e-4) << x;
    }
}

TEST_F(BodyTest, TurnsByTheInertiaOfItsShapesFromTheFirstMomentAndKeepsItWithoutThem) {
    const Box spun = box("Spun", {});
    // A 1 by 1 box of mass 1 has an inertia of (1 + 1) / 12, a sixth, so this adds 10 degrees per
    // second. No step has run, so the inertia must be known as soon as the box is made.
    spun.body->torqueImpulse(radians(10) / 6);
    EXPECT_NEAR(spun.body->angularVelocity(), 10, 0.01);
    // Without its only collider the body keeps that sixth, and the same push adds another 10.
    spun.collider.setOn(false);
    spun.body->torqueImpulse(radians(10) / 6);
    EXPECT_NEAR(spun.body->angularVelocity(), 20, 0.01);
}

TEST_F(BodyTest, AMoveLastsOneStepWithoutGravityOrDragAndTheLastOneWins) {
    letThingsFall();
    const Box moved = box("Moved", {});
    moved.body->drag = 5;
    moved.body->setVelocity({1, 3});
    moved.body->moveTo({-1, 0});
    moved.body->moveTo({0.5f, 0.25f});
    EXPECT_EQ(moved.object.position(), Vec2{});
    step();
    EXPECT_THAT(moved.object.position(), IsNear(Vec2{0.5f, 0.25f}, 1e-5));
    EXPECT_EQ(moved.body->velocity(), (Vec2{1, 3}));

    moved.body->moveBy({});
    step();
    EXPECT_THAT(moved.object.position(), IsNear(Vec2{0.5f, 0.25f}, 1e-5)) << "a move by zero is a move";
    step();
    // From 3, gravity alone would leave about 2.8 and drag alone about 2.7. Only both together get
    // below 2.6.
    EXPECT_LT(moved.body->velocity().y, 2.6) << "gravity and drag are back";
}

TEST_F(BodyTest, ATurnLeavesTheFallAloneAndTakesTheShorterWay) {
    letThingsFall();
    const Box turned = box("Turned", {});
    turned.body->setAngularVelocity(7);
    // 330 is 30 degrees clockwise of 0, so the body ends at -30, and its angle is not brought into
    // 0 to 360.
    turned.body->turnTo(330);
    step();
    EXPECT_NEAR(turned.body->angle(), -30, 1e-3);
    EXPECT_NEAR(turned.body->angularVelocity(), 7, 1e-3);
    EXPECT_NEAR(turned.body->velocity().y, -9.81 * 0.02, 1e-4);
}

TEST_F(BodyTest, NothingGoesFurtherThanTwoUnitsOrNinetyDegreesInAStep) {
    const Box moved = box("Moved", {0, 0});
    const Box kicked = box("Kicked", {0, 10});
    moved.body->moveBy({20, 0});
    moved.body->turnBy(150);
    // 1500 * 0.02 would be 30 units, and -20000 * 0.02 would be -400 degrees. Both are cut to the
    // limit and keep their sign.
    kicked.body->impulse({1500, 0});
    kicked.body->setAngularVelocity(-20000);
    step();
    EXPECT_NEAR(moved.object.position().x, 2, 1e-3);
    EXPECT_NEAR(moved.object.angle(), 90, 1e-2);
    EXPECT_NEAR(kicked.object.position().x, 2, 1e-3);
    EXPECT_NEAR(kicked.object.angle(), -90, 1e-2);
}

TEST_F(BodyTest, AMoveCollidesAndGivesBackNoVelocityIntoWhatItLeansOn) {
    ground();
    const Box moved = box("Moved", {0, 1});
    moved.body->setVelocity({2, -5});
    // Unhindered it would end at -1. Half its height stops it at 0.5, above the ground's edge at
    // 0.
    moved.body->moveBy({0, -2});
    step();
    EXPECT_NEAR(moved.object.position().y, 0.5, 0.03);
    EXPECT_THAT(moved.body->velocity(), IsNear(Vec2{2, 0}, 0.05));
}

TEST_F(BodyTest, AMoveDragsAlongWhatIsJoinedAndAKinematicOneCarriesItsLoad) {
    const Box hand = box("Hand", {0, 10});
    const Box arm = box("Arm", {-1, 10});
    arm.body->mass = 3;
    hinge(hand, arm.body);
    hand.body->moveBy({1, 0});
    step();
    // The hand has mass 1 and the arm 3, so the move is shared: 1 / (1 + 3) = 0.25 for both.
    EXPECT_NEAR(hand.object.position().x, 0.25, 0.01);
    EXPECT_NEAR(arm.object.position().x, -0.75, 0.01);

    letThingsFall();
    const Box lift = box("Lift", {20, -0.5f}, layers::map, {6, 1});
    const Box load = box("Load", {20, 0.51f});
    lift.body->kind = BodyKind::Kinematic;
    for (int i = 0; i < 100; ++i) {
        lift.body->moveBy({0.02f, 0.01f});
        step();
    }
    EXPECT_THAT(lift.object.position(), IsNear(Vec2{22, 0.5f}, 0.01));
    // The lift ends at 0.5, and two half heights on top make 1.5. The load may lag behind
    // sideways, hence the wider tolerance.
    EXPECT_THAT(load.object.position(), IsNear(Vec2{21.9f, 1.51f}, 0.1));
}

TEST_F(BodyTest, PlacingKeepsTheVelocityAndCallsOffAMoveButShowingStartsAtRest) {
    const Box flying = box("Flying", {});
    flying.body->setVelocity({5, 0});
    flying.body->moveBy({0, 1});
    // The waiting move is dropped but the velocity stays: 30 + 5 * 0.02 = 30.1.
    flying.body->place({30, 0}, 45);
    step();
    EXPECT_THAT(flying.object.position(), IsNear(Vec2{30.1f, 0}, 1e-3));
    EXPECT_NEAR(flying.object.angle(), 45, 1e-3);

    flying.object.restart();
    step();
    EXPECT_THAT(flying.object.position(), IsNear(Vec2{30.1f, 0}, 1e-3));
}

TEST_F(BodyTest, PlaceAllMovesAWholeFigureOnceAndLeavesItsRoot) {
    Object& figure = device.make("Figure");
    const Box trunk = box("Trunk", {0, 0});
    const Box head = box("Head", {0, 1});
    const Box hat = box("Hat", {0, 3});
    trunk.object.setParent(&figure);
    head.object.setParent(&figure);
    // The hat has its own body below the head. Moved with its parent and then again by itself, it
    // would land at 50.
    hat.object.setParent(&head.object);
    hinge(head, trunk.body);
    trunk.body->freeze(Freeze::all);
    step();
    placeAll(figure, {25, 0});
    step(2);
    EXPECT_EQ(figure.position(), Vec2{});
    EXPECT_THAT(head.object.position(), IsNear(Vec2{25, 1}, 1e-3));
    EXPECT_THAT(hat.object.position(), IsNear(Vec2{25, 3}, 1e-3));
    EXPECT_THAT(head.body->velocity(), IsNear(Vec2{}, 1e-3));
}

TEST_F(BodyTest, BelowAMovingBodyOnlyADynamicOneKeepsItsPlace) {
    struct Case {
        BodyKind kind;
        int frozen;
        bool simulated;
        bool rides;
    };
    const Case cases[] = {{BodyKind::Dynamic, Freeze::none, true, false},
                          {BodyKind::Dynamic, Freeze::all, true, false},
                          {BodyKind::Kinematic, Freeze::none, true, true},
                          {BodyKind::Static, Freeze::none, true, true},
                          {BodyKind::Dynamic, Freeze::none, false, true}};
    float y = 0;
    for (const Case& one : cases) {
        SCOPED_TRACE(y += 20);
        const Box parent = box("Parent", {0, y});
        const Box child = box("Child", {0, y + 3});
        child.object.setParent(&parent.object);
        child.body->kind = one.kind;
        child.body->frozen = one.frozen;
        child.body->simulated = one.simulated;
        parent.body->setVelocity({10, 0});
        // 10 units per second over 10 steps carry the parent 2 units.
        step(10);
        const Vec2 expected{one.rides ? 2.f : 0.f, y + 3};
        EXPECT_THAT(child.object.position(), IsNear(expected, 1e-3));
        EXPECT_EQ(the<Physics>().overlapCircle(expected, 0.1f).size(), one.simulated ? 1 : 0);

        // Without stop() the step after placing would add another 0.2.
        parent.body->stop();
        parent.body->place({12, y});
        step();
        EXPECT_THAT(child.object.position(), IsNear(expected + Vec2{10, 0}, 1e-3)) << "code carries all along";
    }
}

TEST_F(BodyTest, FrozenAxesHoldAgainstGravityPushesMovesAndWhatHangsOnThem) {
    letThingsFall();
    for (int bits = 1; bits <= Freeze::all; ++bits) {
        SCOPED_TRACE(bits);
        const Vec2 start{100.f * bits, 0};
        const Box frozen = box("Frozen", start);
        const Box load = box("Load", start + Vec2{1.5f, -1});
        // This anchor lies on the lower right corner of the frozen box, so the load pulls it down
        // and also turns it.
        hinge(load, frozen.body, {-1, 0.5f});
        frozen.body->setVelocity({3, 3});
        frozen.body->freeze(bits);
        for (int i = 0; i < 25; ++i) {
            frozen.body->impulse({0.1f, 0});
            frozen.body->moveBy({0.05f, -0.05f});
            step();
        }
        const Vec2 off = frozen.object.position() - start;
        // Compares both ways: a frozen axis must hold, and a free one must really have moved.
        EXPECT_EQ(std::abs(off.x) < 0.01, (bits & Freeze::x) != 0);
        EXPECT_EQ(std::abs(off.y) < 0.01, (bits & Freeze::y) != 0);
        EXPECT_EQ(frozen.object.angle() == 0, (bits & Freeze::rotation) != 0);
        EXPECT_EQ(frozen.body->kind, BodyKind::Dynamic);
    }
}

TEST_F(BodyTest, AFrozenBodyObeysPlaceAndIsReleasedAtRest) {
    letThingsFall();
    for (const int bits : {Freeze::position, Freeze::all}) {
        const Box frozen = box("Frozen", {});
        frozen.body->setVelocity({9, 9});
        frozen.body->freeze(bits);
        frozen.body->place({5.f * bits, 5});
        step(10);
        EXPECT_THAT(frozen.object.position(), IsNear(Vec2{5.f * bits, 5}, 1e-3));
        frozen.body->freeze(Freeze::none);
        // Neither the (9, 9) from before the freeze nor ten steps of gravity may come back on
        // release.
        EXPECT_THAT(frozen.body->velocity(), IsNear(Vec2{}, 1e-3));
    }
}

TEST_F(BodyTest, ACopyOfAnotherDevicesBodyIsOnlySteered) {
    const Box copy = box("Copy", {});
    copy.body->setDrivenHere(false);
    // Of these calls only this one counts: 5 * 0.02 = 0.1. A setVelocity() that got through would
    // stop the body.
    copy.body->steer({5, 0}, 0);
    copy.body->impulse({0, 50});
    copy.body->force({0, 50});
    copy.body->moveBy({0, 1});
    copy.body->setVelocity({});
    step();
    EXPECT_THAT(copy.object.position(), IsNear(Vec2{0.1f, 0}, 1e-4));
}

TEST_F(BodyTest, CollidersTakeTheBodysMaterialAlsoWhileTheyTouch) {
    letThingsFall();
    ground();
    const Box sliding = box("Sliding", {0, 0.51f});
    const Box ball = box("Ball", {-10, 3});
    ball.body->bounce = 1;
    // The ball falls 2.5 units, lands at about 7 units per second after some 36 steps and is still
    // rising at about 5 here.
    step(45);
    EXPECT_GT(ball.body->velocity().y, 4);

    sliding.body->friction = 0;
    sliding.body->setVelocity({3, 0});
    step(25);
    EXPECT_NEAR(sliding.body->velocity().x, 3, 0.01);
    // The collider's own friction goes before the body's 0 and takes hold during a contact that
    // already exists.
    sliding.collider.friction = 0.6f;
    step(30);
    EXPECT_NEAR(sliding.body->velocity().x, 0, 0.01);
}

TEST_F(BodyTest, NumbersThatAreNoneNeverReachTheSolver) {
    const Box sane = box("Sane", {});
    const float none = std::nanf("");
    sane.body->impulse({none, 0});
    sane.body->force({0, INFINITY});
    sane.body->moveTo({none, none});
    sane.body->turnBy(none);
    sane.body->mass = none;
    sane.body->drag = -50;
    sane.collider.size = {none, 1};
    step();
    sane.body->place({none, 0});
    step();
    // NaN equals nothing, so this also fails if one got into the position.
    EXPECT_EQ(sane.object.position(), Vec2{});
}

}  // namespace physics_test
