// Pieces that move, carry, lift and send elsewhere.
#include "battle/map/making/scene_pool.h"
#include "battle/map/moving/map_wanderer.h"
#include "map_test.h"

using namespace engine;

namespace {

using MovingPieces = MapTest;

// The times of the stops add up: the cloud is looked at after 3, 4, 10 and 14 s. Two stops with
// the same place, as its first two, check that it stands still or is there again.
TEST_F(MovingPieces, KeepTheirTimetables) {
    const struct {
        int map;
        const char* piece;
        std::vector<std::pair<float, Vec2>> stops;  // after so many more seconds
    } cases[] = {
        {1, "EitherWay/Cloud", {{3, {6, 1.6f}}, {1, {6, 1.6f}}, {6, {-6, 1.6f}}, {4, {0, 1.6f}}}},
        {3, "Saw", {{2.2f, {0, -10}}, {1, {0, -4.8f}}, {1.4f, {0, -4.8f}}, {1, {0, -10}}}},
        {6, "CabinsLeft/Lower", {{4.34f, {-6.3f, 3}}, {1.4f, {-2.1f, 3}}, {5.74f, {-6.3f, -10}}}},
        {15, "EitherWay/Step1", {{3.2f, {5.6f, -1.4f}}, {9.6f, {0, 4.2f}}, {3.2f, {-5.6f, -1.4f}}}},
    };
    for (const auto& [id, name, stops] : cases) {
        load(id);
        for (const auto& [seconds, place] : stops) {
            wait(seconds);
            EXPECT_THAT(piece(name).position(), IsNear(place, 0.15f)) << name;
        }
    }
}

// A draw of 0 sends the step to the left and a draw of 1 to the right.
TEST_F(MovingPieces, WhatHasOneWayOnlySetsOutToEitherSide) {
    load(15);
    for (const float side : {-1.0f, 1.0f}) {
        // Scripted before the reset, so that the new round finds the draw ready.
        the<Random>().script({side < 0 ? 0.0 : 1.0});
        map->ResetMap();
        wait(3.2f);
        EXPECT_NEAR(piece("EitherWay/Step1").position().x, side * 5.6f, 0.15f);
    }
}

// After 10 s the cloud is at -6 by its timetable, so a rider that began at 0 is near it only if it
// was carried.
TEST_F(MovingPieces, APlatformTakesItsRiderAlong) {
    load(1);
    const Fighter& rider = fighterAt({0, 1.6f});
    wait(10);
    EXPECT_THAT(rider.position(), IsNear(piece("EitherWay/Cloud").position() + Vec2{0, 1.4f}, 1.5f));
}

// After 6 s the snake has made one full turn, to 360 or -360 depending on the draw, and after 12 s
// it is back at 0. This works because angle() counts whole turns and does not wrap them to 0.
TEST_F(MovingPieces, TheSnakeTurnsBackAndStartsEitherWay) {
    load(9);
    std::vector<float> angles;
    for (const double draw : {0.0, 1.0}) {
        the<Random>().script({draw});
        map->ResetMap();
        wait(6);
        angles.push_back(piece("Snake").angle());
        wait(6);
        EXPECT_NEAR(piece("Snake").angle(), 0, 1);
    }
    EXPECT_NEAR(angles[0], 360, 1);
    EXPECT_NEAR(angles[1], -360, 1);
}

// The 1400 steps are 28 s, and the beam must be on for about 600 of them, or 12 s.
TEST_F(MovingPieces, TheSaucerStaysInItsRangeAndShinesOnlyWhileItStands) {
    load(7);
    int shining = 0;
    for (int step = 0; step < 1400; ++step) {
        // Place and beam are read before the step: if the beam was on then, that step may not move
        // the saucer at all.
        const float before = piece("Saucer").position().x;
        const bool shone = shown("Saucer/Beam");
        device.step();
        ASSERT_LT(std::abs(piece("Saucer").position().x), 8.1f);
        ASSERT_TRUE(!shone || piece("Saucer").position().x == before);
        shining += shone;
    }
    EXPECT_NEAR(shining, 600, 5);
}

// The wait brings each lifter to the moment when it works, and the fighter is put in only then. On
// map 5 that is after 34 s, when the hammer has already broken the whole bridge. The upper bounds
// matter as much as the lower, for too strong a throw also fails.
TEST_F(MovingPieces, WhatBouncesOrBlowsLiftsAsHighAsItsMapNeeds) {
    const struct {
        int map;
        Vec2 feet;
        float after, least, most;
    } cases[] = {
        {4, {12, 0.1f}, 0, 4, 7},     {5, {4, -9.6f}, 34, 8, 12},   {16, {17.25f, -7.1f}, 0, 3, 7},
        {4, {0, -3.4f}, 2.9f, 7, 12}, {8, {4.8f, -5}, 8.9f, 6, 12}, {21, {16.5f, -1.2f}, 3.9f, 6, 12},
        {29, {0, -3}, 8.9f, 6, 11},   {13, {18, -6.9f}, 0, 8, 12},
    };
    for (const auto& [id, feet, after, least, most] : cases) {
        load(id);
        wait(after);
        EXPECT_THAT(rise(fighterAt(feet), 2.2f), testing::AllOf(testing::Ge(least), testing::Le(most))) << id;
    }
}

TEST_F(MovingPieces, TheCornersOfTheMarshThrowEverybodyOut) {
    load(16);
    for (const float side : {-1.0f, 1.0f}) {
        const Fighter& fighter = fighterAt({17.25f * side, -7.1f}, side < 0 ? 0 : 1);
        // Multiplying by the side turns the left corner into the right one: -17.25 * -1 = 17.25,
        // so below 14 means inwards for both.
        EXPECT_LT(secondsUntil([&] { return fighter.position().x * side < 14; }, 5), 5) << side;
    }
}

// A turn lasts 4 s: warnings are looked for at 3.5, 7.5 and 11.5 s, and the whirlwind a second
// after each.
TEST_F(MovingPieces, WhirlwindsTakeTurnsEachAfterAWarningInItsPlaceAndWithTheWindFromItsSide) {
    load(9);
    wait(3.5f);
    float lastX = 0;
    for (int turn = 0; turn < 3; ++turn) {
        ASSERT_TRUE(shown("Wind/Warning"));
        const float x = piece("Wind/Warning").position().x;
        // As the last place begins at 0, this also says that the first warning is not in the
        // middle, which the checks by side below need.
        EXPECT_NE(x, lastX);
        wait(1);
        EXPECT_EQ(shown("Wind/Left"), x < 0);
        EXPECT_EQ(shown("Wind/Right"), x > 0);
        // The product is positive only if the streaks are on the same side as the warning was.
        EXPECT_GT(piece("Wind/Streaks/Look").position().x * x, 0);
        EXPECT_FALSE(shown("Wind/Warning"));
        lastX = x;
        wait(3);
    }
}

// The shoe is not waited for: once the fighter has come to rest on the left end, the shoe is put
// over the right end and made to enter its staying phase there.
TEST_F(MovingPieces, TheShoeFlipsTheSpoonAndThrowsWhoStandsOnItsOtherEnd) {
    load(28);
    MapWanderer& shoe = piece("Shoe").need<MapWanderer>();
    const Fighter& fighter = fighterAt({-5.5f, -4.9f});
    wait(1.5f);
    piece("Shoe").setPosition({5, -6.7f});
    shoe.EnterPhase(MapWanderer::Staying);
    EXPECT_GT(rise(fighter, 2), 7);
}

// What the fighter holds must come along, but a loose body must stay, even though it hangs below
// the fighter's object and is marked as teleportable.
TEST_F(MovingPieces, APortalSendsTheWholeFigureOnceAndLeavesItsBulletsBehind) {
    load(7);
    Fighter& fighter = fighterAt({18.5f, -2.2f});
    push(fighter, {1, 0});
    const Object& club = *giveClub(fighter).object;
    // Without gravity the bullet has no reason to move by itself, so any change of its place would
    // come from the portal.
    const Ref<Object> bullet = device.build(
        R"({ "at": [-8, 12], "components": [ { "type": "Body", "gravityScale": 0 }, { "type": "teleportable" } ] })",
        fighter.object);
    const Vec2 bulletPlace = bullet->position();

    ASSERT_LT(secondsUntil([&] { return fighter.position().x < 0; }), 0.2f);
    // Steering ends here, so the fighter stays in the portal where it came out. That one must not
    // send it back during the next three seconds.
    push(fighter, {});
    EXPECT_LT(distance(club.position(), fighter.position()), 4);
    EXPECT_EQ(bullet->position(), bulletPlace);
    EXPECT_GT(secondsUntil([&] { return fighter.position().x > 0; }, 3), 3) << "it has not left the portal yet";
    EXPECT_TRUE(upright(fighter, -2.2f));
}

// Whoever falls into the pit at x = 6 comes out above y = 10 at about x = -11 and falls again,
// this time onto ground.
TEST_F(MovingPieces, AFallThroughAPitEndsOnTheOtherSideWhereTheEnemyCanReach) {
    load(23);
    const Fighter& fighter = fighterAt({6, 0});
    ASSERT_LT(secondsUntil([&] { return fighter.position().y > 10; }), 3);
    EXPECT_NEAR(fighter.position().x, -11, 0.5f);
    // Going astray is leaving the arena or getting faster than 24, as endless falling would do.
    // Neither may happen in the six seconds after the passage.
    const auto astray = [&] { return !map->arena.contains(fighter.position()) || fighter.velocity().length() > 24; };
    EXPECT_GT(secondsUntil(astray, 6), 6);
    EXPECT_TRUE(upright(fighter, -5));
}

// Standing in the gate for a second does nothing. The same fighter is through within a second once
// it is steered to the right.
TEST_F(MovingPieces, ASideGateTakesWhoSteersAndNobodyWhoIsOnlyPushed) {
    load(23);
    Fighter& fighter = fighterAt({18.6f, -5});
    EXPECT_GT(secondsUntil([&] { return fighter.position().x < 0; }, 1), 1);
    push(fighter, {1, 0});
    EXPECT_LT(secondsUntil([&] { return fighter.position().x < 0; }, 1), 1);
}

// The fighter waits at one door while another is put near the enemy. At 3.96 s it must still be
// where it was, and at 4.16 s it must be at the other door.
TEST_F(MovingPieces, AnOpenDoorLeadsToTheOneNearestToTheEnemy) {
    load(6);
    wait(3.9f);
    const Fighter& enemy = fighterAt({-12.3f, 0.4f}, 1);
    const Fighter& fighter = fighterAt({piece("Doors/LobbyRight").position().x, -6});
    // The door is moved to the enemy's side by hand, so that it is clear which door is nearest.
    piece("Doors/GalleryLeft").setPosition({-16.5f, 2.4f});
    wait(0.06f);
    EXPECT_GT(fighter.position().x, 0) << "the door is still shut";
    wait(0.2f);
    EXPECT_THAT(fighter.position(), IsNear(piece("Doors/GalleryLeft").position(), 1));
    EXPECT_NEAR(enemy.position().x, -12.3f, 1);
}

// Both maps get four fighters who do nothing for 30 s, and nobody may end up more than 1 from the
// place above the start point.
TEST_F(MovingPieces, NoDoorTakesWhoStandsWhereFightsBegin) {
    for (const int id : {6, 14}) {
        load(id);
        for (int i = 0; i < 4; ++i) fighterAt(map->startPoint(i), i);
        wait(30);
        for (const Fighter* const fighter : Fighters::Instance().all())
            EXPECT_THAT(fighter->position(), IsNear(map->startPoint(fighter->playerIndex) + Vec2{0, 1.4f}, 1)) << id;
    }
}

// The count is compared right after the reset with no step between, so the reset has to put the
// logs out itself, as loading did.
TEST_F(MovingPieces, EveryRoundBeginsWithLogsOnTheirWay) {
    load(22);
    const auto& logs = piece("Logs").need<SceneGameobjectPool>();
    const std::size_t atFirst = logs.inUse().size();
    EXPECT_GT(atFirst, 0u);
    wait(7);
    map->ResetMap();
    EXPECT_EQ(logs.inUse().size(), atFirst);
}

TEST_F(MovingPieces, LogsKeepComingWithoutPilingUp) {
    load(22);
    wait(40);
    const auto logs = piece("Logs").need<SceneGameobjectPool>().inUse();
    EXPECT_NEAR(logs.size(), 10, 1);
    // Ten or so logs are in use after 40 s and the pool holds 13 objects at the most, which works
    // only if logs that are done get used again.
    EXPECT_LE(piece("Logs").children().size(), 13u);
    // Logs keep to two lanes, at 12.6 on either side, and may not be knocked out of them.
    for (const Object* const log : logs) EXPECT_NEAR(std::abs(log->position().x), 12.6f, 0.01f);
}

}  // namespace
