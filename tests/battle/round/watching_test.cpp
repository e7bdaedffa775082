// What a player sees of a whole round: the camera, the arrows, and how the computer handles its weapon.
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/look/fighter_pointer.h"
#include "battle/weapon/logic.h"
#include "battle/weapon/new_weapon_manager.h"
#include "engine/services/random.h"
#include "engine/visual/camera.h"
#include "engine/visual/sprite.h"
#include "engine/visual/world_text.h"
#include "support/round_test.h"

namespace {
using engine::Camera;

// Sets up rounds on the safe map in which slot 0 is a person and slot 1 the computer, so that
// whatever happens comes from the computer or from the test itself.
class Watching : public RoundTest {
protected:
    static constexpr int bow = 7;

    /// A person who does nothing, against the computer.
    void face(int level, int weapon) {
        startMatch(Lineup{.map = safeMap,
                          .entrants = {{.team = 0, .stick = StickSide::Left, .weapon = bat},
                                       {.team = 1, .aiLevel = level, .weapon = weapon}}});
        waitForGo();
    }
    static const engine::Sprite& arrowOf(int index) { return *fighter(index).object->need<FighterPointer>().arrow; }
    static bool isMarked(int index) { return arrowOf(index).object->activeInScene(); }
};

TEST_F(Watching, AnArrowMarksThePlayerAndWhoeverHasLeftThePicture) {
    face(1, bat);
    EXPECT_TRUE(isMarked(0));
    EXPECT_EQ(arrowOf(0).colour, fighter(0).look->colour());
    EXPECT_FALSE(isMarked(1));

    // At this height the fighter is out of the picture; his arrow must appear, and must itself lie
    // within the view.
    fighter(1).teleport({5, 20});
    device.run(0.1f);
    EXPECT_TRUE(isMarked(1));
    EXPECT_TRUE(Camera::view().contains(arrowOf(1).object->position()));
    defeat({0});
    EXPECT_FALSE(isMarked(0));
}

TEST_F(Watching, ASticksNumberStandsUprightBelowTheScoreBoardWhereverItsFighterIs) {
    constexpr float boardShare = 0.12f;
    face(1, bat);
    engine::WorldText& number = *fighter(0).object->need<FighterPointer>().number;
    number.text = "1";
    for (const engine::Vec2 place : {engine::Vec2{0, 20}, {0, 7}, {-60, 0}, {5, -5}}) {
        fighter(0).teleport(place);
        // The number gets just 0.04 seconds to follow, so it has to keep up with a jump of the
        // fighter right across the map.
        device.run(0.04f);
        const engine::Area view = Camera::view();
        EXPECT_NEAR(engine::turnBetween(number.object->angle(), 0), 0, 0.1f);
        EXPECT_TRUE(view.contains(number.object->position()));
        // The upper edge of the number counts, not its middle. In a view 20 high that reaches up
        // to y = 10, the board takes 2.4, so the edge must stay below 7.6.
        EXPECT_LT(number.object->position().y + number.size / 2, view.max.y - view.size().y * boardShare) << place.y;
    }
}

TEST_F(Watching, TheCameraClosesInOnTheDefeatAndOpensForTheNextRound) {
    face(1, bat);
    fighter(1).teleport(fighter(0).position() + engine::Vec2{4, 0});
    // The place is noted before the defeat, as the body may move on afterwards.
    const engine::Vec2 fallen = fighter(1).position();
    defeat({1});
    device.run(1.2f);
    EXPECT_LT(Camera::view().size().y, 18);
    EXPECT_TRUE(Camera::view().contains(fallen));
    goOn();
    EXPECT_GE(Camera::view().size().y, Camera::usualHeight);
}

// A round switches the computer on before the weapon is made, so the two step in that order.
TEST_F(Watching, TheComputerLeavesNoSkillUnused) {
    // Its plans are drawn, and it lets the arm cannon charge: one wait may be long, but not the usual one.
    constexpr int longestWait = 1000;  // steps
    std::vector<int> waits;
    for (const int weaponId : Game::NewWeaponManager::weaponIds()) {
        face(6, weaponId);
        const weapons::Logic& weapon = *fighter(1).object->allBelow<weapons::Logic>().at(0);
        const auto ready = [&] { return weapon.phase() == weapons::Phase::Ready; };
        // The weapon may still be busy when the round begins, so this passes the time until it is
        // ready and the count starts from there.
        for (int step = 0; step < longestWait && !ready(); ++step) device.step();
        int waiting = 0;
        // Counts the steps in which the weapon is ready and the computer leaves it unused. The end
        // of the game also ends the wait.
        for (; waiting < longestWait && ready() && !game.IsGameEnd; ++waiting) device.step();
        EXPECT_LT(waiting, longestWait) << weaponId;
        waits.push_back(waiting);
    }
    std::ranges::sort(waits);
    // After sorting, this is the wait at nine tenths of the list: of 50 weapons it is number 45
    // counted from 0, so no more than four may take 200 steps or longer.
    EXPECT_LT(waits[waits.size() * 9 / 10], 200);
}

TEST_F(Watching, AnArcherDoesNotWalkUpToItsTarget) {
    face(6, bow);
    float apart = 0;
    constexpr int looks = 40;
    for (int look = 0; look < looks; ++look) {
        device.run(0.25f);
        // Adds a fortieth of the distance at each look, which gives the mean over ten seconds, so
        // a short approach does no harm.
        apart += engine::distance(fighter(0).position(), fighter(1).position()) / looks;
    }
    EXPECT_GT(apart, 7);
    // Keeping away is not enough: the archer must also have hit.
    EXPECT_LT(fighter(0).health(), 1);
}

// To land on its feet it pulls to and fro in the air, many times a second.
TEST_F(Watching, InALeapTheComputerTurnsNeitherItsFaceNorItsWeaponAtEveryPull) {
    constexpr int mapOfIslands = 8;
    for (int seed = 1; seed <= 3; ++seed) {
        // Fixed seeds make the three fights repeatable, and they must be set before the match is
        // started.
        engine::the<engine::Random>().reseed(seed);
        startMatch(
            Lineup{.map = mapOfIslands,
                   .entrants = {{.team = 0, .aiLevel = 7, .weapon = bow}, {.team = 1, .aiLevel = 7, .weapon = bow}}});
        waitForGo();
        // The weapon belongs to this match, so it is looked up anew for each seed.
        const weapons::Logic& weapon = *fighter(0).object->below<weapons::Logic>();
        // Two independent signs are watched: which way the face points, and whether the first
        // mirrored part of the weapon is tilted in x.
        const auto sides = [&] { return std::array{fighter(0).facesRight(), weapon.mirrored.at(0)->tilt().x == 0}; };
        std::array<bool, 2> before = sides();
        // Starts well above the limit of 8, so that the first turn of a fight passes as unhurried.
        std::array<int, 2> sinceTurn{100, 100};
        for (int step = 0; step < 1000 && !game.IsGameEnd; ++step) {
            device.step();
            const std::array<bool, 2> now = sides();
            for (const int which : {0, 1}) {
                ++sinceTurn[which];
                if (now[which] == before[which]) continue;
                // The exchange hands out the steps since the last turn and starts the count again.
                // Turns in steps 10 and 15 are 5 apart and fail, while 10 and 18 pass.
                EXPECT_GE(std::exchange(sinceTurn[which], 0), 8) << (which == 0 ? "face" : "weapon");
            }
            before = now;
        }
    }
}

}  // namespace
