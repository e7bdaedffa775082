/*
 * Tests the passing states of a fighter, such as dizziness, palsy or shrinking. They are entered
 * through AbnormalState, or for palsy also through the fighter, and run out as the steps go by.
 * The tests look at how two of them overlap, what entering again does to the time left, what
 * happens to weapon and bullets, and whether the fighter is afterwards as before.
 */
#include "engine/sound/sound.h"
#include "engine/visual/sprite.h"
#include "support/fighter_test.h"

using namespace engine;
using enum AbnormalType;

namespace {

class Statuses : public FighterTest {
protected:
    Statuses() {
        hall();
        steps(100);
    }

    float secondsLeft(AbnormalType type) {
        // Waits the state out, so it is over once the number is known, and the next case starts
        // without it.
        return secondsUntil([&] { return !fighter.suffers(type); });
    }

    PlayerRoot& fighter = fighterAt({0, 0});
    CollisionWeapon& club = giveClub(fighter);
    AbnormalState& state = *fighter.abnormalState;
};

TEST_F(Statuses, AnyTwoOverlapAndTheFighterStandsAfterwardsAsBefore) {
    const std::string before = fingerprint(fighter);
    for (int first = 0; first < abnormalTypeCount; ++first)
        for (int second = 0; second < abnormalTypeCount; ++second) {
            state.EnterAbnormalState(AbnormalType(first), 0.4f);
            // Ten steps are half of the first state's 0.4 seconds, so the second begins in the
            // middle of it. The 25 steps after that outlast both.
            steps(10);
            state.EnterAbnormalState(AbnormalType(second), 0.4f);
            steps(25);
            EXPECT_EQ(fingerprint(fighter), before) << first << " then " << second;
            EXPECT_LT(secondsUntil([&] { return upright(fighter); }), 2) << first << " then " << second;
        }
}

TEST_F(Statuses, EnteringAgainRenewsOnlySome) {
    // The number is the time left after entering for 1 and then for 3 seconds: 3 means that the
    // new time counts, 1 that the running one stays.
    const std::pair<AbnormalType, float> cases[] = {{Dizzy, 3}, {Disarm, 3}, {Nihility, 3},
                                                    {Palsy, 1}, {Lessen, 1}, {BigHead, 1}};
    for (const auto& [type, seconds] : cases) {
        state.EnterAbnormalState(type, 1);
        state.EnterAbnormalState(type, 3);
        EXPECT_NEAR(secondsLeft(type), seconds, 0.03f) << int(type);
    }
}

TEST_F(Statuses, AReleasedPalsyDoesNotCutTheNextOneShort) {
    fighter.OnPalsy(1);
    steps(25);
    fighter.OnPalsyed();
    // The first palsy would have ended half a second from now. If its timer still ran, it would
    // free him in the middle of the second.
    fighter.OnPalsy(2);
    steps(50);
    EXPECT_EQ(fighter.corpsDeAutreStick->frozen, Freeze::rotation);
    EXPECT_NEAR(secondsLeft(Palsy), 1, 0.03f);
}

TEST_F(Statuses, OnlyAStiffnessThatLastsIsHeard) {
    for (const auto& [seconds, times] : {std::pair{0.1f, 0}, {0.5f, 1}}) {
        fighter.OnPalsy(seconds);
        // Outlasts either palsy, so the second does not begin inside the first.
        steps(30);
        EXPECT_EQ(the<Sound>().timesPlayed("frozen"), times) << seconds;
    }
}

TEST_F(Statuses, PalsyAndTeleportsTakeTheWeaponButNotWhatItHasThrown) {
    // Belongs to the fighter like the club, and yet must be neither frozen nor carried along.
    const Ref<Object> bullet =
        device.build(R"({ "components": [ { "type": "Body" }, { "type": "teleportable" } ] })", fighter.object);
    fighter.OnPalsy(1);
    EXPECT_EQ(club.object->need<Body>().frozen, Freeze::rotation);
    EXPECT_EQ(bullet->need<Body>().frozen, Freeze::none);
    fighter.teleport({12, 6});
    EXPECT_THAT(fighter.position(), IsNear(Vec2{12, 6}, 0.001f));
    EXPECT_THAT(club.object->position(), IsNear(fighter.transBout->position(), 0.05f));
    // No step has passed since it was built, so any other place would come from the teleport.
    EXPECT_EQ(bullet->position(), Vec2{});
}

TEST_F(Statuses, ShrinkingAndABigHeadMultiply) {
    state.EnterAbnormalState(Lessen, 5);
    steps(100);
    // Seven tenths of his full head height of 2.95.
    EXPECT_NEAR(fighter.tranHead->position().y, 0.7f * 2.95f, 0.2f);
    state.EnterAbnormalState(BigHead, 5);
    // The big head doubles what the shrinking has left: 2 * 0.7.
    EXPECT_FLOAT_EQ(fighter.tranHead->scale().x, 1.4f);
}

TEST_F(Statuses, AVanishedFighterIsUnseenUntouchableAndStaysWhereItIs) {
    fighter.teleport({0, 8});
    state.EnterAbnormalState(Nihility, 2);
    steps(50);
    // A second in the air without sinking: while he is gone, gravity does not move him.
    EXPECT_THAT(fighter.position(), IsNear(Vec2{0, 8}, 0.01f));
    EXPECT_TRUE(the<Physics>().overlapCircle({0, 8}, 3, {.mask = layers::bit(fighter.bodyLayer())}).empty());
    for (const Body* const part : fighter.parts())
        for (const Sprite* const sprite : part->object->allBelow<Sprite>()) EXPECT_FALSE(sprite->live());
}

TEST_F(Statuses, WeaponsHearOfADisarmOnceAndOfItsEnd) {
    std::vector<bool> told;
    fighter.onStatus.add(&club, [&](AbnormalType, bool begins) { told.push_back(begins); });
    // Leaving a state he is not in must tell nobody, or the list would begin with a false.
    state.ExitAbnormalState(Disarm);
    state.EnterAbnormalState(Disarm, 1);
    // Renews the time but is no new beginning, so no second true may appear.
    state.EnterAbnormalState(Disarm, 1);
    EXPECT_TRUE(state._objDisarm->active());
    steps(60);
    EXPECT_THAT(told, testing::ElementsAre(true, false));
    EXPECT_FALSE(state._objDisarm->active());
}

}  // namespace
