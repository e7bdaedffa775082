// Layers, shapes, queries and effectors.
#include "physics_test.h"

namespace physics_test {

using WorldTest = PhysicsTest;

TEST(LayersTest, TheTableSaysWhoMeetsWhom) {
    struct Case {
        int first, second;
        bool meet;
    };
    // Each pair is asked in both orders, since the table must be symmetric. The last two pairs
    // hold 32 and -1, which lie outside the 32 layers of a mask and meet nothing.
    const Case cases[] = {{8, 8, false},  {8, 9, false},  {9, 18, false},  {26, 29, false}, {8, 11, true},
                          {9, 12, true},  {18, 27, true}, {8, 10, true},   {19, 16, true},  {9, 10, false},
                          {25, 0, false}, {0, 13, true},  {22, 9, true},   {22, 21, true},  {22, 20, false},
                          {21, 10, true}, {21, 8, false}, {21, 21, false}, {20, 10, false}, {5, 9, true},
                          {5, 21, false}, {5, 20, false}, {8, 32, false},  {-1, 8, false}};
    for (const auto& [first, second, meet] : cases) {
        EXPECT_EQ(layers::meet(first, second), meet) << first << " " << second;
        EXPECT_EQ(layers::meet(second, first), meet) << second << " " << first;
    }
    EXPECT_EQ(layers::ofEnemies(0), 0x3F081800u);
    EXPECT_EQ(layers::ofEnemies(3), 0x130C1B00u);
    EXPECT_EQ(layers::named("SolRouge"), 19);
    EXPECT_EQ(layers::named("unheard of"), -1);
    EXPECT_EQ(layers::nameOf(21), "invicible");
}

TEST_F(WorldTest, AnyOutlineFillsExactlyItsInside) {
    struct Case {
        std::vector<Vec2> points;
        std::function<bool(Vec2)> holds;
    };
    std::vector<Vec2> wheel;
    // Sixty corners, 6 degrees apart, on a circle of radius 3. The edges come as near to the
    // centre as 2.996, still beyond the outermost inner sample at 2.915.
    for (int corner = 0; corner < 60; ++corner) {
        wheel.push_back(direction(6.f * corner) * 3);
    }
    // A cup open at the top with walls one unit thick: (2.5, 0.5) and (0.5, -2.5) are inside,
    // (0.5, 0.5) is not.
    const auto inCup = [](Vec2 p) { return std::abs(p.x) < 3 && std::abs(p.y) < 3 && (std::abs(p.x) > 2 || p.y < -2); };
    // The third outline is the same cup with a point amid a straight edge, a doubled corner and
    // its first point repeated at the end. The last two enclose no area and so must hold nothing.
    const Case cases[] = {
        {wheel, [](Vec2 p) { return p.length() < 3; }},
        {{{-3, 3}, {-3, -3}, {3, -3}, {3, 3}, {2, 3}, {2, -2}, {-2, -2}, {-2, 3}}, inCup},
        {{{-2, 3}, {-2, -2}, {0, -2}, {2, -2}, {2, 3}, {3, 3}, {3, 3}, {3, -3}, {-3, -3}, {-3, 3}, {-2, 3}}, inCup},
        {{{0, 0}, {1, 1}, {2, 2}}, [](Vec2) { return false; }},
        {{{0.5f, 0.5f}}, [](Vec2) { return false; }},
    };
    const Box outline = shape("Outline", {});
    for (const Case& one : cases) {
        outline.collider.points = one.points;
        step();
        // Samples lie at halves from -3.5 to 3.5, clear of the cups' edges at whole numbers, so
        // rounding cannot decide a case.
        for (float x = -3.5f; x < 4; ++x) {
            for (float y = -3.5f; y < 4; ++y) {
                // A circle of radius 0 asks about a single point.
                EXPECT_EQ(!the<Physics>().overlapCircle({x, y}, 0).empty(), one.holds({x, y}))
                    << &one - cases << " at " << x << " " << y;
            }
        }
    }
}

TEST_F(WorldTest, ShapesFollowScaleMirrorAndTheirPlaceOnTheBody) {
    const Box trunk = box("Trunk", {});
    const Box nose = shape("Nose", {2, 0}, {1, 1}, &trunk.object);
    nose.collider.offset = {1, 0};
    // Shoots from one side towards the origin and gives the x where the ray first meets the shape,
    // which is the nose's outer end.
    const auto farEnd = [](float from) { return the<Physics>().ray({from, 0}, {-from, 0}, 50).value().point.x; };
    // Place 2, offset 1 and half a width of 0.5 make 3.5; the doubled scale below makes it 7, and
    // the half turn puts it at -7.
    EXPECT_NEAR(farEnd(20), 3.5, 1e-3);
    trunk.object.setScale({2, 1});
    EXPECT_NEAR(farEnd(20), 7, 1e-3);
    trunk.object.setTilt({0, 180});
    EXPECT_NEAR(farEnd(-20), -7, 1e-3);
    nose.object.setLocalPosition({3, 0});
    nose.collider.radius = 1;
    // Place 3, offset 1 and the radius 1, which replaces the half width, make 5; doubled and
    // mirrored that is -10.
    EXPECT_NEAR(farEnd(-20), -10, 1e-3);
    trunk.object.setScale({});
    EXPECT_FALSE(the<Physics>().ray({-20, 0}, {1, 0}, 50));
}

TEST_F(WorldTest, RaysPassTriggersAndObeyTheirMask) {
    const Box floor = ground();
    const Box crate = box("Crate", {0, 3});
    zone("Fog", {0, 7});
    // The direction has length 3, yet the distance comes in world units: from 10 down to the
    // crate's top at 3.5 is 6.5. The fog at 7 lies in between and is passed.
    const auto first = the<Physics>().ray({0, 10}, {0, -3}, 50);
    ASSERT_TRUE(first);
    EXPECT_EQ(first->collider, &crate.collider);
    EXPECT_NEAR(first->distance, 6.5, 1e-3);
    EXPECT_THAT(first->normal, IsNear(Vec2{0, 1}, 1e-3));
    EXPECT_EQ(the<Physics>().ray({0, 10}, {0, -1}, 50, layers::bit(layers::map))->collider, &floor.collider);
    // A reach of 6 ends half a unit above the crate.
    EXPECT_FALSE(the<Physics>().ray({0, 10}, {0, -1}, 6));
    EXPECT_FALSE(the<Physics>().ray({0, 10}, {}, 50));
}

TEST_F(WorldTest, OverlapsAndCastsLeaveOutTheOwnBody) {
    const Box asking = box("Asking", {}, layers::weapon[0]);
    shape("Own", {}, {1, 1}, &asking.object);
    // Far is made before Near, so the order of the hits below shows that they are sorted by
    // distance.
    const Box far = shape("Far", {8, 0});
    const Box near = shape("Near", {4, 0});
    const Box fog = zone("Fog", {});
    const Box mate = box("Mate", {0, 0.5f}, layers::body[0]);
    Physics& physics = the<Physics>();
    EXPECT_THAT(physics.overlap(asking.collider), ElementsAre(&fog.collider, &mate.collider));
    EXPECT_THAT(physics.overlap(asking.collider, {.triggers = false}), ElementsAre(&mate.collider));

    // Casting against scenery without triggers leaves out both the mate and the fog, which overlap
    // the asking box at its start.
    const auto hits = physics.cast(asking.collider, {10, 0}, {layers::scenery, false});
    ASSERT_EQ(hits.size(), 2);
    EXPECT_EQ(hits[0].collider, &near.collider);
    EXPECT_EQ(hits[1].collider, &far.collider);
    // Centres 4 apart, less half a width on each side, leave a way of 3; the touch is on Near's
    // left side at 3.5.
    EXPECT_NEAR(hits[0].distance, 3, 0.03);
    EXPECT_NEAR(hits[0].point.x, 3.5, 0.03);
    EXPECT_THAT(hits[0].normal, IsNear(Vec2{-1, 0}, 1e-3));
}

TEST_F(WorldTest, AnAreaPushesEachBodyOnceWhereMaskAndTableAllow) {
    const Box wind = zone("Wind", {}, {40, 4});
    wind.object.setLayer(layers::bullet[0]);
    AreaEffector& effector = *wind.object.add<AreaEffector>();
    effector.force = 100;
    effector.mask = ~layers::bit(layers::body[2]);
    const Box enemy = box("Enemy", {0, 0}, layers::body[1]);
    shape("Second", {}, {1, 1}, &enemy.object).object.setLayer(layers::body[1]);
    enemy.body->mass = 2;
    const Box spared[] = {box("Own", {4, 0}, layers::body[0]), box("Masked", {8, 0}, layers::body[2]),
                          box("Outside", {0, 9}, layers::body[1])};
    step();
    // A force of 100 on mass 2 over a step of 0.02 seconds gives 1. Pushing once for each of the
    // enemy's two shapes would give 2.
    EXPECT_THAT(enemy.body->velocity(), IsNear(Vec2{1, 0}, 1e-4));
    for (const Box& one : spared) {
        EXPECT_EQ(one.body->velocity(), Vec2{}) << one.object.name;
    }

    wind.object.setTilt({0, 180});
    // Along its own axes the turned wind blows towards negative x, and by mass the force acts as
    // an acceleration: 100 * 0.02 takes 2 off the speed of 1.
    effector.ownAxes = effector.byMass = true;
    step();
    EXPECT_THAT(enemy.body->velocity(), IsNear(Vec2{-1, 0}, 1e-4));

    effector.force = 0;
    effector.drag = 50;
    step();
    // The step with drag halves the speed to -0.5; the step after it, with the effector off, must
    // leave it there.
    effector.setOn(false);
    step();
    EXPECT_THAT(enemy.body->velocity(), IsNear(Vec2{-0.5f, 0}, 1e-4));
}

TEST_F(WorldTest, APointPullsWithANegativeForce) {
    // The box lies (3, 4) from the centre, at distance 5. A pull of 250 over 0.02 seconds gives a
    // speed of 5, which splits into -3 and -4.
    zone("Hole", {1, 1}, {20, 20}).object.add<PointEffector>()->force = -250;
    const Box pulled = box("Pulled", {4, 5});
    step();
    EXPECT_THAT(pulled.body->velocity(), IsNear(Vec2{-3, -4}, 1e-3));
}

TEST_F(WorldTest, WhatOutlivesASceneGoesOnInTheNextOnesWorld) {
    letThingsFall();
    const Box floor = ground();
    const Box crate = box("Crate", {0, 0.51f});
    the<Scenes>().keep(floor.object);
    the<Scenes>().keep(crate.object);
    box("Gone", {5, 1});
    step(5);
    the<Scenes>().loadNow("");
    step(50);
    EXPECT_NEAR(crate.object.position().y, 0.5, 0.03);
    // The ear's list covers the whole test, so a contact that ended and began again with the
    // change of scene would show as further entries.
    EXPECT_THAT(crate.ear.heard, ElementsAre("begin Ground"));
    EXPECT_THAT(floor.collider.touching(), ElementsAre(&crate.collider));
}

}  // namespace physics_test
