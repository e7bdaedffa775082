/*
 * Drives a fighter against the edges of loaded maps: beside an unseen wall he must fall within the
 * time limit however he jumps, the wall must shimmer where and while he presses on it, and above
 * the ceiling he must be thrown back. Each test loads a map, places the fighter, then steps the
 * device until a condition or a time limit is met.
 */
#include "battle/map/unseen_wall.h"
#include "engine/visual/sprite.h"
#include "map_test.h"

using namespace engine;

TEST_F(MapTest, NobodyClimbsBetweenAnIsleAndTheUnseenWall) {
    for (const int beat : {20, 30, 45}) {
        load(1);
        PlayerRoot& fighter = fighterAt({-16, -1.6f});
        push(fighter, {-1, 0});
        int step = 0;
        // The predicate also plays the fighter: it counts its own calls, so with beat 20 he jumps
        // at calls 0, 20, 40 and so on.
        const auto hasFallen = [&] {
            if (step++ % beat == 0) fighter.playerDirection->TakeJump();
            return !fighter.alive();
        };
        EXPECT_LT(secondsUntil(hasFallen, 20), 12) << "a jump every " << beat << " steps";
    }
}

TEST_F(MapTest, TheUnseenWallShimmersWhereAndWhileItIsTouched) {
    load(4);
    PlayerRoot& fighter = fighterAt({16, -6});
    const Sprite& shimmer = *piece("Barriers/Right").need<battle::UnseenWall>().shimmers[0];
    device.run(0.3f);
    EXPECT_FALSE(shimmer.on());
    push(fighter, {1, 0});
    device.run(2);
    EXPECT_TRUE(shimmer.on());
    EXPECT_THAT(shimmer.object->position(), IsNear(Vec2{20, fighter.position().y}, 1.5f));
    push(fighter, {-1, 0});
    device.run(2);
    EXPECT_FALSE(shimmer.on());
}

TEST_F(MapTest, WhoFliesOutOfThePictureIsThrownBackWithWeightOrWithout) {
    load(1);
    PlayerRoot& fighter = fighterAt(map->startPoint(0));
    // The second pass has zero gravity, so there the way back down cannot be a mere fall.
    for (const Vec2 gravity : {Physics::usualGravity, {}}) {
        the<Physics>().gravity = gravity;
        for (Body* const part : fighter.figure()) part->setVelocity({0, 25});
        EXPECT_LT(secondsUntil([&] { return fighter.position().y > map->ceiling; }), 2);
        EXPECT_LT(secondsUntil([&] { return fighter.position().y < map->ceiling - 3; }), 0.7f);
    }
}
