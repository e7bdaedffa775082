/*
 * Tests what must be fresh or gone when a round, a fighter or a team changes. The main test spoils
 * a fighter in every way it can, resets him and compares fingerprint, pose and number of
 * components with those taken at the start. The others cover clean destruction, the move to
 * another team's layers and the choice of the nearest enemy.
 */
#include "support/fighter_test.h"

using namespace engine;

namespace {

class Rounds : public FighterTest {
protected:
    Rounds() { hall(); }

    // Counts switched-off components too, so an effect that is merely hidden still shows up as a
    // leftover.
    static std::size_t componentCount() { return the<Scenes>().root().allBelow<Component>(Among::all).size(); }
};

TEST_F(Rounds, TheNextRoundFindsNothingOfTheLast) {
    PlayerRoot& fighter = fighterAt({-5, 0});
    const Object& club = *giveClub(fighter).object;
    // Taken with the club already in hand, since he keeps it through the resets.
    const std::string fresh = fingerprint(fighter);
    const Vec2 head = fighter.tranHead->position() - Vec2{-5, 0};
    const std::size_t components = componentCount();

    // Survives once and dies twice, so that a reset is also tried on a fighter who has died
    // before.
    for (const bool dies : {false, true, true}) {
        push(fighter, {1, 0});
        steps(40);
        fighter.playerDirection->TakeShiled();
        // Two full turns look like none, but the angle has grown by 720, and the reset must unwind
        // it.
        for (Body* const body : fighter.figure()) body->place(body->position(), body->angle() + 720);
        for (int i = 0; i < abnormalTypeCount; ++i) fighter.abnormalState->EnterAbnormalState(AbnormalType(i), 60);
        fighter.SetHeadAndFootConstraints(Freeze::all);
        fighter.stun(1000);
        fighter.barre->SetPercentageDamage(3);
        // With the factor 3, a hit of 0.1 costs 0.3 and leaves him alive, while 1 kills.
        fighter.barre->TakeDamage(dies ? 1 : 0.1f);
        steps(1);
        if (dies) fighter.deadAnimation();

        fighter.OnResetGame({8, 0}, false);
        steps(100);
        // He now faces left, so the head's distance from the feet is mirrored. He is still exactly
        // in place after 100 steps because he is held until RigbodyReset().
        EXPECT_THAT(fighter.tranHead->position(), IsNear(Vec2{8 - head.x, head.y}, 0.01f));
        EXPECT_THAT(club.position(), IsNear(fighter.transBout->position(), 0.05f));
        EXPECT_LT(club.right().x, -0.8f);
        fighter.RigbodyReset();
        EXPECT_EQ(fingerprint(fighter), fresh);
        EXPECT_TRUE(fighter.alive() && !fighter.limp() && !fighter.shieldUp() && !fighter.facesRight());
        EXPECT_TRUE(fighter.playerDirection->mayShield());
        // Covers both at once: health is full and the damage factor of 3 is gone.
        EXPECT_EQ(fighter.health() * fighter.barre->_percentageDamage, 1);
        EXPECT_EQ(componentCount(), components);
        steps(100);
        EXPECT_TRUE(upright(fighter));
        EXPECT_NEAR(fighter.position().x, 8, 0.5f);
    }
}

TEST_F(Rounds, ADestroyedFighterTakesItsEffectsAlong) {
    const std::size_t components = componentCount();
    fighterAt({0, 0}).object->destroy();
    // Lets the destruction take effect before counting.
    steps(2);
    EXPECT_EQ(componentCount(), components);
    EXPECT_TRUE(Fighters::Instance().all().empty());
}

TEST_F(Rounds, EverythingKeepsItsRoleOnAnotherTeamsLayers) {
    PlayerRoot& fighter = fighterAt({0, 0});
    const Ref<Object> gun = device.build(
        R"({ "layer": 9, "children": [ { "name": "Bullet", "layer": 18, "active": false }, { "name": "Feeler" } ] })",
        fighter.object);
    // Team, then the layers of body, weapon and bullet. Each seat starts from the layers of the
    // team before, so a layer's role must be recognised from any team, not just the first.
    for (const auto& [team, body, weapon, bullet] :
         {std::array{3, 26, 27, 29}, {1, 11, 12, 19}, {2, 24, 25, 28}, {0, 8, 9, 18}}) {
        fighter.seat(1, team);
        EXPECT_EQ(fighter.tranHead->layer(), body);
        EXPECT_EQ(gun->layer(), weapon);
        EXPECT_EQ(gun->find("Bullet")->layer(), bullet);
        // A part on no team's layer must stay where it is.
        EXPECT_EQ(gun->find("Feeler")->layer(), 0);
        EXPECT_FALSE(fighter.enemyMask() & (layers::bit(body) | layers::bit(weapon) | layers::bit(bullet)));
    }
}

TEST_F(Rounds, TheNearestEnemyIsAliveAndOfAnotherTeamOrNone) {
    PlayerRoot& fighter = fighterAt({0, 0}, 0);
    PlayerRoot& far = fighterAt({-15, 0}, 1);
    PlayerRoot& near = fighterAt({9, 0}, 2);
    // The closest of them, but put on the fighter's own team, so he must be passed over.
    fighterAt({3, 0}, 3).seat(3, fighter.team);
    EXPECT_EQ(fighter.nearestEnemy(), &near);
    near.die();
    EXPECT_EQ(fighter.nearestEnemy(), &far);
    // Dead in another way than by die(), and still no longer an enemy to be found.
    far.deadAnimation();
    EXPECT_EQ(fighter.nearestEnemy(), nullptr);
}

}  // namespace
