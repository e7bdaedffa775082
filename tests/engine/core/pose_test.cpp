/*
 * Checks how an object's place, angle and scale combine with those of its parent, and what is kept
 * when it gets a new one. The fixture builds an arm with a hand below it, so a wrong order of
 * scaling, turning and moving shows in the hand's numbers.
 */
#include "support/device_test.h"

namespace {
using namespace engine;

constexpr float close = 1e-4f;

class PoseTest : public DeviceTest {
protected:
    Ref<Object> arm = device.build(R"({ "at": [10, 0], "angle": 90, "scale": 2,
        "children": [ { "name": "hand", "at": [1, 0], "angle": 30 } ] })");
    Object& hand = *arm->find("hand");
};

TEST_F(PoseTest, AChildStandsInItsParentsPose) {
    // (1, 0) doubled is (2, 0), turned by 90 degrees it is (0, 2), and moved by (10, 0) it is (10,
    // 2).
    EXPECT_THAT(hand.position(), IsNear(Vec2{10, 2}, close));
    EXPECT_EQ(hand.angle(), 120);
    hand.setPosition({8, 0});
    EXPECT_THAT(hand.localPosition(), IsNear(Vec2{0, 1}, close));
}

TEST_F(PoseTest, AHalfTurnAboutYMirrorsWhatIsBelowAndLeavesTheAngle) {
    arm->setTilt({0, 180});
    EXPECT_EQ(arm->angle(), 90);
    EXPECT_THAT(arm->right(), IsNear(Vec2{0, -1}, close));
    EXPECT_THAT(hand.position(), IsNear(Vec2{10, -2}, close));
    // Mirroring reverses the child's own turn: 90 - 30 = 60.
    EXPECT_EQ(hand.angle(), 60);
    EXPECT_TRUE(hand.pose().mirrored());
}

TEST_F(PoseTest, ANewParentKeepsThePlaceInTheWorldUnlessAskedNotTo) {
    hand.setParent(nullptr);
    EXPECT_THAT(hand.position(), IsNear(Vec2{10, 2}, close));
    EXPECT_EQ(hand.angle(), 120);
    EXPECT_EQ(hand.scale(), (Vec2{2, 2}));
    hand.setParent(arm, false);
    EXPECT_THAT(hand.localPosition(), IsNear(Vec2{10, 2}, close));
    EXPECT_EQ(hand.pose().stretch, (Vec2{4, 4}));
}

TEST_F(PoseTest, TurningAnAxisIgnoresZeroAndTakesTheOppositeAsAHalfTurn) {
    arm->setAngle(0);
    arm->setRight({});
    EXPECT_EQ(arm->angle(), 0);
    arm->setRight({-3, 0});
    EXPECT_THAT(arm->up(), IsNear(Vec2{0, -1}, close));
    EXPECT_FALSE(arm->pose().mirrored());
}

TEST_F(PoseTest, AtScaleZeroEverythingStaysANumber) {
    // Dividing by this scale to get back to local values would give infinity or NaN.
    arm->setScale({0, 0});
    hand.setPosition({3, 3});
    hand.setParent(nullptr);
    hand.setParent(arm);
    EXPECT_TRUE(std::isfinite(hand.localPosition().length() + hand.scale().length()));
}

TEST_F(PoseTest, WhatGlidesIsSeenBetweenTwoStepsAndWhatJumpsIsNot) {
    // After one and a half steps the view is halfway: a move of 1 is seen at 0.5, while 9 counts
    // as a jump and is seen at its end.
    for (const auto& [way, seen] : {std::pair{1.f, 0.5f}, {9.f, 9.f}}) {
        TestDevice fresh;
        Object& ball = fresh.make("ball");
        the<Schedule>().after(nullptr, 0, [&ball, way = way] { ball.setPosition({way, 0}); });
        fresh.frame(1.5f * stepSeconds);
        EXPECT_NEAR(ball.seenPose().position.x, seen, close);
    }
}

}  // namespace
