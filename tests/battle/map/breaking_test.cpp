// Pieces that give way, and come back with the next round.
#include "battle/fighter/body/fling.h"
#include "map_test.h"

using namespace engine;

namespace {

using BreakingPieces = MapTest;

// Each case drops a fighter on the piece twice, first from just above and then from high up. The
// collider must still be live after the first landing and be gone after the second.
TEST_F(BreakingPieces, WhatHangsBearsAStepButNotAHardLanding) {
    const struct {
        int map;
        const char* piece;
        Vec2 soft, hard;  // where the feet start
    } cases[] = {
        {2, "Slab", {0, -0.2f}, {2.3f, 8}},
        {3, "Lanterns", {0, 1.5f}, {0, 8}},
        {19, "TubLeft", {-5.6f, 1.9f}, {-5.6f, 8.4f}},
        {27, "GirderRight/Beam", {7, 1.4f}, {7, 9}},
    };
    for (const auto& [id, name, soft, hard] : cases) {
        SCOPED_TRACE(name);
        load(id);
        // A structured binding cannot be captured by a lambda before C++20, so name is copied in.
        // The piece is looked up anew at each call.
        const auto bears = [&, name = name] { return piece(name).need<Collider>().live(); };
        PlayerRoot& fighter = fighterAt(soft);
        wait(2.5f);
        EXPECT_TRUE(bears());

        fighter.OnResetGame(hard, true);
        fighter.RigbodyReset();
        wait(2);
        EXPECT_FALSE(bears());

        // The fighter goes before the reset, so that nobody lands on the restored piece during the
        // six seconds in which it must hold.
        fighter.object->destroy();
        map->ResetMap();
        // Home is read straight after the reset, before a step runs. The last check therefore
        // finds a piece that comes back but then sags or drifts by more than 0.2.
        const Vec2 home = piece(name).position();
        wait(6);
        EXPECT_TRUE(bears());
        EXPECT_THAT(piece(name).position(), IsNear(home, 0.2f));
    }
}

TEST_F(BreakingPieces, AHeadFromBelowBreaksNothing) {
    load(27);
    fling(fighterAt({9.3f, -6.4f}), {0, 14});
    wait(2);
    EXPECT_TRUE(piece("GirderRight/Beam").need<Collider>().live());
    EXPECT_NEAR(piece("GirderRight/Beam").position().y, 0.4f, 0.5f);
}

// The scale runs evenly from 1 to 0 in four seconds: after 2 s it is 1 - 2/4 = 0.5. The tolerance
// of 0.05 is worth 0.2 s, which covers the short fall onto the plank.
TEST_F(BreakingPieces, APlankShrinksAwayInFourSecondsFromTheFirstTouch) {
    load(8);
    fighterAt({-6.4f, -5});
    wait(2);
    EXPECT_NEAR(piece("Plank1").scale().x, 0.5f, 0.05f);
    wait(2.2f);
    EXPECT_FALSE(shown("Plank1"));
    EXPECT_EQ(piece("Plank4").scale().x, 1);
}

// The first round of five strikes takes no square away, the second takes one with each strike, in
// the order 3, 2, 4, 1, 5.
TEST_F(BreakingPieces, TheHammerStrikesEachSquareTwiceFromTheMiddleOutwardsAndThenRests) {
    load(5);
    const auto bridge = [&] {
        std::string squares;
        for (const char* const name : {"Square1", "Square2", "Square3", "Square4", "Square5"})
            squares += shown(name) ? '#' : '.';
        return squares;
    };
    // Five strikes at 3.3 s apart, and 0.1 s more so that each reading falls just after a strike.
    // The first reading comes at 16.6 s, the one with no squares left at 33.1 s.
    wait(5 * 3.3f + 0.1f);
    for (const char* const expected : {"#####", "##.##", "#..##", "#...#", "....#", "....."}) {
        EXPECT_EQ(bridge(), expected);
        wait(3.3f);
    }
    EXPECT_THAT(piece("Hammer").position(), IsNear(Vec2{0, 9}, 0.1f));
    EXPECT_FALSE(shown("Hammer/Face"));
    map->ResetMap();
    // No step runs between the reset and this reading, so the reset itself has to bring all the
    // squares back.
    EXPECT_EQ(bridge(), "#####");
}

}  // namespace
