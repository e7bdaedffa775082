/*
 * Lets computer fighters play in small scenes and checks what comes of it: who wins, how long
 * something takes, or in how many steps a condition holds. Where a test needs several runs,
 * newScene() comes first, then the ground, then the fighters. Fixed seeds make the counts
 * repeatable, so the thresholds are compared with the same fights each time.
 */
#include "battle/fighter/computer/ai_logic.h"
#include "engine/services/random.h"
#include "support/fighter_test.h"

using namespace engine;

namespace {

class Computer : public FighterTest {
protected:
    PlayerRoot& computerAt(Vec2 feet, int index, int level) {
        PlayerRoot& fighter = fighterAt(feet, index);
        giveClub(fighter);
        fighter.playAsComputer(level);
        return fighter;
    }

    // References to fighters of the scene before must not be used after this.
    void newScene(int seed) {
        the<Scenes>().loadNow("");
        the<Random>().reseed(seed);
    }

    /// How often the left one wins.
    int duels(int count, int leftLevel, int rightLevel) {
        // A draw by death in the same step is no win for the left one. A duel that runs out of
        // time fails the test, but still counts as a win if the left one lives.
        int wins = 0;
        for (int seed = 1; seed <= count; ++seed) {
            newScene(seed);
            hall();
            const PlayerRoot& left = computerAt({-8, 0}, 0, leftLevel);
            const PlayerRoot& right = computerAt({8, 0}, 1, rightLevel);
            EXPECT_LT(secondsUntil([&] { return !left.alive() || !right.alive(); }, 120), 120);
            wins += left.alive();
        }
        return wins;
    }
};

// Level 15 is beyond the scale and must be cut to 9. The second check reads the scene of the last
// duel, which is still loaded.
TEST_F(Computer, TheHighestLevelBeatsTheLowestAndAHigherOneCountsAsIt) {
    EXPECT_GE(duels(9, 15, 1), 7);
    EXPECT_EQ(the<Scenes>().findFirst<AILogic>()->level(), 9);
}

TEST_F(Computer, TheLowestLevelIsAnOpponent) {
    hall();
    const PlayerRoot& idle = fighterAt({8, 0}, 1);
    computerAt({-8, 0}, 0, 1);
    EXPECT_LT(secondsUntil([&] { return !idle.alive(); }, 60), 60);
}

// Exact equality is meant: the health left over shows a difference in the course of the fight even
// when the same one wins.
TEST_F(Computer, TheSameSeedGivesTheSameFight) {
    const auto ending = [&] {
        duels(1, 5, 5);
        return std::pair{Fighters::Instance().withIndex(0)->health(), Fighters::Instance().withIndex(1)->health()};
    };
    EXPECT_EQ(ending(), ending());
}

// A jump or shield takes several steps of holding the control, and a new decision in between would
// cut it short. The dummy cannot be hurt and has no computer, so the fight goes on and the plans
// noted are those of the one fighter.
TEST_F(Computer, ASingleDecisionToJumpOrShieldIsCarriedOut) {
    hall();
    PlayerRoot& dummy = fighterAt({0, 0}, 1);
    Loan ghost;
    dummy.lendLayer(ghost, layers::invincible);
    const PlayerRoot& fighter = computerAt({-3, 0}, 0, 7);
    std::set<AILogic::Plan> carriedOut;
    const auto note = [&] { carriedOut.insert(fighter.aiLogic->plan()); };
    Fighters::Instance().onJump.add(&dummy, note);
    Fighters::Instance().onShield.add(&dummy, note);
    for (int i = 0; i < 6000; ++i) {
        const AILogic::Plan before = fighter.aiLogic->plan();
        const int held = fighter.playerDirection->AbilityControl;
        steps(1);
        // A count that rises from 3 to 4 means the control is still held, so the plan must be the
        // same; one that falls from 3 to 0 means it was let go, and the plan may change.
        const bool goesOn = held > 0 && fighter.playerDirection->AbilityControl > held;
        const bool holding = goesOn && (before == AILogic::Plan::Jump || before == AILogic::Plan::Shield);
        ASSERT_TRUE(!holding || fighter.aiLogic->plan() == before) << "given up after " << held << " steps";
    }
    // Other plans may jump or shield as well, so more than these two are allowed.
    EXPECT_THAT(carriedOut, testing::IsSupersetOf({AILogic::Plan::Jump, AILogic::Plan::Shield}));
}

TEST_F(Computer, ItLetsTheStickGoToFireSkillsMoreOftenAtHigherLevels) {
    const auto releases = [&](int level) {
        newScene(1);
        hall();
        // Nobody loses health, so the fight cannot end before the 3000 steps are over.
        GameManager::Instance().isNotHurtSetting = true;
        fighterAt({3, 0}, 1);
        const PlayerRoot& fighter = computerAt({-3, 0}, 0, level);
        int count = 0;
        for (int i = 0; i < 3000; ++i) {
            steps(1);
            // Counts steps without touch, not separate releases: letting go for three steps adds
            // three.
            count += !fighter.playerDirection->input.touching;
        }
        return count;
    };
    const int medium = releases(5);
    EXPECT_LT(releases(2), medium / 2);
    // Keeps the comparisons from resting on a handful of steps.
    EXPECT_GT(medium, 15);
    EXPECT_GT(releases(9), medium);
}

TEST_F(Computer, ItBreaksOutOfAClinchButNotOverAnEdge) {
    const auto withdrawals = [&](float floorWidth) {
        newScene(1);
        block({0, 0}, {floorWidth, 3});
        PlayerRoot& dummy = fighterAt({0, 0}, 1);
        Loan ghost;
        dummy.lendLayer(ghost, layers::invincible);
        dummy.hold();
        const PlayerRoot& fighter = computerAt({-2, 0}, 0, 9);
        int count = 0;
        for (int i = 0; i < 1500; ++i) {
            steps(1);
            count += fighter.aiLogic->plan() == AILogic::Plan::Withdraw;
        }
        return count;
    };
    // Blocks are centred on their x: the wide floor ends 20 from the dummy and leaves room to
    // withdraw, the narrow one ends only 6 away.
    EXPECT_GT(withdrawals(40), 0);
    EXPECT_EQ(withdrawals(12), 0);
}

TEST_F(Computer, ItFindsItsWayToTheEnemy) {
    struct Block {
        Vec2 top, size;
    };
    struct Case {
        const char* name;
        std::vector<Block> ground;
        Vec2 start, enemy;
    };
    const Block floor{{0, 0}, {40, 3}};
    // The gap is 8 wide, from -4 to 4, and the next one 17, from -8.5 to 8.5. The y is that of the
    // upper side, so the block of height 3.4 with its top at 3.4 stands on the floor.
    const Case cases[] = {{"over a gap", {{{-10, 0}, {12, 3}}, {{10, 0}, {12, 3}}}, {-9, 0}, {11, 0}},
                          {"over a wide gap", {{{-14, 0}, {11, 3}}, {{14, 0}, {11, 3}}}, {-13, 0}, {15, 0}},
                          {"over a block", {floor, {{0, 3.4f}, {4, 3.4f}}}, {-9, 0}, {9, 0}},
                          {"up from beneath", {floor, {{0, 6}, {8, 1.4f}}}, {0, 0}, {0, 6}},
                          {"down from above", {floor, {{0, 6}, {8, 1.4f}}}, {0, 6}, {0, 0}},
                          {"back from a fall", {{{0, 0}, {16, 3}}}, {-12, 3}, {3, 0}},
                          {"to one who hangs", {{{-11, 0}, {12, 3}}, {{11, 0}, {12, 3}}}, {-9, 0}, {4.2f, -2.5f}}};
    for (const Case& one : cases) {
        int arrivals = 0;
        for (int seed = 1; seed <= 4; ++seed) {
            newScene(seed);
            for (const Block& part : one.ground) block(part.top, part.size);
            PlayerRoot& enemy = fighterAt(one.enemy, 1);
            enemy.hold();
            // The four seeds also run through the levels 1, 3, 5 and 7, so even the lowest has to
            // find the way.
            computerAt(one.start, 0, 2 * seed - 1);
            // Arrival is measured by the first harm done to the enemy, which takes getting there
            // and hitting.
            arrivals += secondsUntil([&] { return enemy.health() < 1; }, 25) < 25;
        }
        EXPECT_EQ(arrivals, 4) << one.name;
    }
}

TEST_F(Computer, ItKeepsAwayWithAWeaponThatShootsUntilThatProvesVain) {
    hall();
    PlayerRoot& enemy = fighterAt({8, 0}, 1);
    Loan ghost;
    enemy.lendLayer(ghost, layers::invincible);
    enemy.hold();
    const PlayerRoot& fighter = computerAt({-8, 0}, 0, 9);
    // The club is no shooting weapon, so the distance to keep is set by hand.
    fighter.aiLogic->standOff = 9;
    const auto stepsInReach = [&] {
        int count = 0;
        for (int i = 0; i < 450; ++i) {
            steps(1);
            count += distance(fighter.position(), enemy.position()) < 4;
        }
        return count;
    };
    // The enemy cannot be hurt, so keeping away brings nothing. After 450 steps and a pause of
    // 100, the next 450 must show more than twice as many steps in reach.
    const int atFirst = stepsInReach();
    steps(100);
    EXPECT_GT(stepsInReach(), 2 * atFirst);
}

TEST_F(Computer, OnlyAnEasyOneLeavesAlone) {
    struct Case {
        const char* whom;
        float floorWidth;
        bool lies;
    };
    // The floor of 22 ends at 11, only 2 behind the enemy at 9; the one of 60 leaves 21 behind
    // him.
    for (const Case& one : {Case{"who has fallen", 60, true}, Case{"who has an abyss behind him", 22, false}}) {
        const auto stepsInReach = [&](int level) {
            newScene(1);
            block({0, 0}, {one.floorWidth, 3});
            PlayerRoot& enemy = fighterAt({9, 0}, 1);
            Loan ghost;
            enemy.lendLayer(ghost, layers::invincible);
            enemy.hold();
            push(enemy, {-1, 0});
            const PlayerRoot& fighter = computerAt({0, 0}, 0, level);
            int count = 0;
            for (int i = 0; i < 1000; ++i) {
                // Renewed before each step, so that he does not get up during the count.
                if (one.lies) enemy.stun(100);
                steps(1);
                count += distance(fighter.position(), enemy.position()) < 3;
            }
            return count;
        };
        // If level 5 is in reach for 300 steps, level 1 must stay under 100.
        EXPECT_LT(stepsInReach(1), stepsInReach(5) / 3) << one.whom;
    }
}

TEST_F(Computer, WithoutWeightItGetsToWhomeverDrifts) {
    struct Case {
        const char* where;
        Vec2 enemy;
    };
    const Case cases[] = {
        {"at the ceiling", {4, 9}}, {"over the abyss, below the floor", {13, -4}}, {"under it", {0, -5}}};
    for (const Case& one : cases) {
        newScene(1);
        the<Physics>().gravity = {};
        block({0, 0}, {18, 1});
        // With its top at 33 and a height of 20, its underside is a ceiling at 13, above the
        // highest enemy at 9.
        block({0, 33}, {60, 20}, "mur");
        PlayerRoot& enemy = fighterAt(one.enemy, 1);
        enemy.hold();
        const PlayerRoot& fighter = computerAt({-5, 0}, 0, 9);
        EXPECT_LT(secondsUntil([&] { return enemy.health() < 1; }, 60), 60) << one.where;
        // Reaching the enemy must not end in drifting far away below.
        EXPECT_GT(fighter.position().y, -12) << one.where;
    }
}

TEST_F(Computer, ItDoesNotFollowTheEnemyIntoAnAbyss) {
    block({0, 0}, {20, 3});
    fighterAt({18, 0}, 1).hold();
    const PlayerRoot& fighter = computerAt({-8, 0}, 0, 9);
    // The floor ends at 10 and the enemy is held 8 beyond it. Below -3 the fighter would be under
    // the floor's lower side; the wait has to run out without that.
    EXPECT_GT(secondsUntil([&] { return fighter.position().y < -3; }, 30), 30);
}

}  // namespace
