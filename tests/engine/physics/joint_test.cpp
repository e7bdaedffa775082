/*
 * Checks hinges and ties: where they hold a body, how limits and angles count, and what happens
 * when a partner is hidden, changed or destroyed. A joint sits on one object and names the body of
 * another, or the world, as its partner. The fixture has a static post at the origin and an arm
 * whose left end lies on it, and shoulder() joins them there. A test then disturbs the pair, takes
 * steps and looks at the pose that results.
 */
#include "physics_test.h"

namespace physics_test {

class JointTest : public PhysicsTest {
protected:
    const Box post = box("Post", {});
    const Box arm = box("Arm", {1, 0}, layers::plain, {2, 0.2f});

    JointTest() { post.body->kind = BodyKind::Static; }

    // The arm is 2 long with its centre at x = 1, so (-1, 0) is its left end, which lies on the
    // post's centre.
    Hinge& shoulder() { return hinge(arm, post.body, {-1, 0}); }
};

TEST_F(JointTest, TheAngleIsThePartnersMinusTheOwnAndLimitsHoldIt) {
    letThingsFall();
    Hinge& joint = shoulder();
    joint.setLimits(-5, 30);
    step(100);
    EXPECT_NEAR(arm.object.angle(), -30, 2.1);
    // The arm sinks clockwise to -30 and the post stays at 0, so 0 - (-30) reaches the upper limit
    // of 30, not the lower one.
    EXPECT_NEAR(joint.angle(), 30, 2.1);
    EXPECT_THAT(arm.object.pose().toWorld({-1, 0}), IsNear(Vec2{}, 0.01));
    EXPECT_THAT(arm.ear.heard, IsEmpty()) << "joined bodies do not touch";
}

TEST_F(JointTest, AStruckLimbStaysInItsJoint) {
    post.body->kind = BodyKind::Dynamic;
    post.body->mass = 10;
    shoulder();
    const Box hand = box("Hand", {2.25f, 0}, layers::plain, {0.5f, 0.2f});
    hinge(hand, arm.body, {-0.25f, 0}).setLimits(-35, 35);
    // With a mass of 1 this is 80 units per second, and still no joint may open by more than 0.02
    // in any of the steps.
    hand.body->impulse({0, 80});
    for (int i = 0; i < 10; ++i) {
        step();
        EXPECT_THAT(hand.object.pose().toWorld({-0.25f, 0}), IsNear(arm.object.pose().toWorld({1, 0}), 0.02));
        EXPECT_THAT(arm.object.pose().toWorld({-1, 0}), IsNear(post.object.position(), 0.02));
    }
}

TEST_F(JointTest, ASeesawWithItsWeightBelowTheHingeRightsItself) {
    letThingsFall();
    const Box deck = box("Deck", {20, 0}, layers::map, {4, 0.5f});
    // The weight lies 1.5 below the hinge, so the deck swings like a pendulum, and the drag brings
    // it to rest.
    deck.body->centreShift = {0, -1.5f};
    deck.body->angularDrag = 3;
    hinge(deck, Partner::theWorld());
    deck.object.setAngle(30);
    step(500);
    EXPECT_NEAR(deck.object.angle(), 0, 1);
    EXPECT_THAT(deck.body->centreOfMass(), IsNear(Vec2{20, -1.5f}, 0.05));
}

TEST_F(JointTest, MirroringTurnsAnchorsAndLimitsRound) {
    letThingsFall();
    Hinge& joint = shoulder();
    joint.setLimits(-5, 30);
    arm.object.setTilt({0, 180});
    step(100);
    // The mirrored arm reaches to the left: -cos(30) is about -0.87. Sinking now turns it to +30,
    // yet the joint still reads 30 as before.
    EXPECT_LT(arm.object.position().x, -0.8);
    EXPECT_NEAR(arm.object.angle(), 30, 2.1);
    EXPECT_NEAR(joint.angle(), 30, 2.1);
}

TEST_F(JointTest, AnchorsChangeInEveryStepWithoutSagAndScaleReachesThem) {
    letThingsFall();
    Hinge& joint = shoulder();
    joint.setLimits(-3, 3);
    for (int i = 0; i < 100; ++i) {
        // 100 times 0.005 moves the anchor from -1 to -1.5, which pushes the arm's centre out to
        // 1.5. Scaling by 2 then makes it 3.
        joint.anchor.x -= 0.005f;
        step();
    }
    EXPECT_NEAR(arm.object.angle(), -3, 2.1);
    EXPECT_NEAR(arm.object.position().x, 1.5, 0.02);
    arm.object.setScale({2, 2});
    step(10);
    EXPECT_NEAR(arm.object.position().x, 3, 0.03);
}

TEST_F(JointTest, LimitsThatAreSwitchedOnDoNotUnwindWholeTurns) {
    Hinge& joint = shoulder();
    joint.anchor = joint.partnerAnchor = {};
    for (int i = 0; i < 10; ++i) {
        arm.body->turnBy(73);
        step();
    }
    EXPECT_NEAR(joint.angle(), -730, 1);
    joint.setLimits(-1, 1);
    step(30);
    // Ten turns of 73 make 730. The limits are taken around the nearest whole turns, 720, so the
    // arm goes back to 721 and not to 1.
    EXPECT_NEAR(arm.object.angle(), 721, 2.1);

    arm.object.setAngle(0);
    step(30);
    EXPECT_NEAR(arm.object.angle(), 0, 1) << "nor does a pose that is reset";
}

TEST_F(JointTest, HoldsNothingWithoutAPartnerAndWaitsForAHiddenOne) {
    Hinge& joint = shoulder();
    post.object.setActive(false);
    arm.body->moveBy({0.5f, 0});
    step();
    EXPECT_FALSE(joint.holds());
    EXPECT_NEAR(arm.object.position().x, 1.5, 1e-4);

    post.object.setActive(true);
    step(3);
    EXPECT_NEAR(arm.object.position().x, 1, 0.01);

    post.object.destroy();
    letThingsFall();
    step(50);
    EXPECT_LT(arm.object.position().y, -4.8);
}

TEST_F(JointTest, ANewPartnerIsMeasuredOnlyWhereThatIsAutomatic) {
    Hinge& joint = shoulder();
    joint.setLimits(0, 0);
    arm.body->place({5, 5}, 40);
    // Setting the partner again measures anchor and angle from the present pose, so limits of 0
    // hold the arm at 40 degrees where it is.
    joint.setPartner(post.body);
    step(10);
    EXPECT_THAT(arm.object.position(), IsNear(Vec2{5, 5}, 0.01));
    EXPECT_NEAR(arm.object.angle(), 40, 0.1);

    // Has to come before setPartner(), which would otherwise measure again. With the given values
    // the arm is drawn back to the post.
    joint.autoAnchor = joint.autoAngle = false;
    joint.partnerAnchor = {};
    joint.zeroAngle = 0;
    joint.setPartner(post.body);
    step(50);
    EXPECT_THAT(arm.object.position(), IsNear(Vec2{1, 0}, 0.05));
}

TEST_F(JointTest, WhatSnapsComesBackIntoTheHandWithoutPullingIt) {
    post.body->kind = BodyKind::Dynamic;
    Hinge& joint = shoulder();
    joint.snaps = true;
    step();
    joint.setOn(false);
    arm.body->place({9, 4}, 200);
    arm.body->setVelocity({30, 0});
    post.body->place({-2, 0}, 90);
    step();
    joint.setOn(true);
    step(5);
    EXPECT_THAT(post.object.position(), IsNear(Vec2{-2, 0}, 1e-3));
    // The post is turned by 90, so the arm points up from it: its centre is 1 above (-2, 0). Its
    // own velocity of 30 leaves no trace.
    EXPECT_THAT(arm.object.position(), IsNear(Vec2{-2, 1}, 1e-3));
    EXPECT_NEAR(arm.object.angle(), 90, 0.01);
}

TEST_F(JointTest, BreaksAboveItsForceTellsItsObjectAndCanBeMended) {
    letThingsFall();
    const Box lamp = box("Lamp", {10, 0});
    Hinge& hook = hinge(lamp, Partner::theWorld(), {0, 1});
    hook.breakForce = 100;
    // 10 * 9.81 is 98.1, just below the limit of 100. With 10.5 it is 103 and the hook breaks.
    lamp.body->mass = 10;
    step(20);
    EXPECT_FALSE(hook.broken());
    lamp.body->mass = 10.5f;
    step(20);
    EXPECT_TRUE(hook.broken());
    EXPECT_THAT(lamp.ear.heard, ElementsAre("broke"));
    EXPECT_LT(lamp.object.position().y, -0.5);

    lamp.body->mass = 1;
    lamp.body->stop();
    lamp.body->place({10, 0});
    // Switching it on mends the broken hook. The lamp is light, at rest and back in its place by
    // then.
    hook.setOn(true);
    step(20);
    EXPECT_FALSE(hook.broken());
    EXPECT_NEAR(lamp.object.position().y, 0, 0.01);
}

TEST_F(JointTest, ATieDrawsInGently) {
    arm.body->place({10, 0});
    arm.object.add<Tie>([&](Tie& tie) {
        tie.partner = post.body;
        tie.length = 3;
    });
    step();
    // The tie is 7 too long, but a single step may take in only a little of that.
    EXPECT_GT(arm.object.position().x, 9.7);
    step(150);
    EXPECT_NEAR(arm.object.position().x, 3, 0.02);

    arm.body->setKind(BodyKind::Kinematic);
    step();
    EXPECT_NEAR(arm.object.position().x, 3, 0.02) << "between two bodies that it cannot move it does nothing";
}

TEST_F(JointTest, EachCopyOfATemplateHangsOnItsOwnPartnersAndWhereItWasPut) {
    letThingsFall();
    the<Templates>().define("Chain", R"({ "children": [
        { "name": "Top", "components": [ { "type": "Body" }, { "type": "Hinge", "partner": "world" } ] },
        { "name": "End", "at": [0, -2], "components": [
            { "type": "Body" }, { "type": "Tie" }, { "type": "Hinge", "partner": "Top", "anchor": [0, 1] } ] } ] })");
    const auto first = device.copyAt("Chain", {10, 0});
    const auto second = device.copy("Chain");
    step();
    // Moved after a step has already run, so the hinge to the world must come along instead of
    // pulling the chain back.
    second->setPosition({20, 5});
    step(50);
    EXPECT_THAT(first->find("End")->position(), IsNear(Vec2{10, -2}, 0.02));
    EXPECT_THAT(second->find("End")->position(), IsNear(Vec2{20, 3}, 0.02));
    // Index 1 is the hinge, since the tie comes first. Its partner must be the Top of the same
    // copy, not that of the first.
    EXPECT_EQ(second->find("End")->get<Joint>(1)->partner.get(), second->find("Top")->get<Body>());
}

}  // namespace physics_test
