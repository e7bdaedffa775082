// Pieces that hurt, give a status or end the round.
#include "battle/map/harming/area_damage.h"
#include "battle/map/making/creaters.h"
#include "battle/map/making/map_dragon_ball.h"
#include "battle/settings/game_setting_helper.h"
#include "map_test.h"

using namespace engine;

namespace {

using HarmingPieces = MapTest;

// The fighter appears only after the given wait, when the trap is about to act, and stays for the
// given time. The health must match to 0.001, so a second hit within that time fails as surely as
// none: for the spikes it must be 1 - 0.1 = 0.9, and 1 under the setting.
TEST_F(HarmingPieces, AMishapCostsItsPriceOnceAndNothingUnderTheNoHurtSetting) {
    const struct {
        const char* trap;
        int map;
        float after;
        Vec2 feet;
        float during, cost;
    } cases[] = {
        {"spikes", 1, 0, {14.6f, -7}, 0.9f, 0.1f},    {"saw", 3, 3.2f, {0, -3.2f}, 0.8f, 0.12f},
        {"hammer", 5, 2, {0, -3.6f}, 1.5f, 0.1f},     {"laser", 7, 4.5f, {8, -5.6f}, 0.78f, 0.03f},
        {"fire", 8, 8.9f, {4.8f, -5}, 0.4f, 0.06f},   {"cannon", 11, 5.5f, {9, -5}, 1, 0.1f},
        {"mire", 16, 0, {5.25f, -7.8f}, 1.9f, 0.12f}, {"signal", 17, 4, {11, -5}, 1.2f, 0.08f},
    };
    for (const bool noHurt : {false, true})
        for (const auto& [trap, id, after, feet, during, cost] : cases) {
            GameManager::Instance().isNotHurtSetting = noHurt;
            load(id);
            wait(after);
            const Fighter& fighter = fighterAt(feet);
            wait(during);
            EXPECT_NEAR(fighter.health(), noHurt ? 1 : 1 - cost, 0.001f) << trap;
        }
}

// A volley is three shots 0.3 s apart, and the next begins 5.6 s after the last began.
TEST_F(HarmingPieces, ATurretFiresItsVolleysOnTime) {
    load(7);
    const auto& bullets = piece("TurretLeft/Bullets").need<SceneGameobjectPool>();
    std::vector<float> shots;
    // At 50 steps a second this is 11 s. It ends before the third shot of the second volley, due
    // at 11.2 s, which is why five times are expected and not six.
    for (int step = 1; step <= 550; ++step) {
        device.step();
        // A bullet counts as fired while it is still left of -13.7. It may be found there in one
        // step only, or its shot would be listed twice and the lengths would differ.
        for (const Object* const bullet : bullets.inUse())
            if (bullet->position().x < -13.7f) shots.push_back(float(step) * stepSeconds);
    }
    EXPECT_THAT(shots, testing::Pointwise(testing::FloatNear(0.01f), {5.0f, 5.3f, 5.6f, 10.6f, 10.9f}));
}

// The phase of the hatch goes up with each bomb. The interval shrinks by 0.5 s from 5 s and then
// stays at 2 s, which the repeated last value checks.
TEST_F(HarmingPieces, BombsComeSoonerAndSoonerDownToTheLeastInterval) {
    load(19);
    const MapBoomCreater& hatch = piece("Hatch").need<MapBoomCreater>();
    for (const float interval : {5.0f, 4.5f, 4.0f, 3.5f, 3.0f, 2.5f, 2.0f, 2.0f}) {
        // Read anew before each wait, so that each interval is measured from the bomb before it.
        const int made = hatch.phase();
        EXPECT_NEAR(secondsUntil([&] { return hatch.phase() > made; }), interval, 0.01f);
        EXPECT_FALSE(piece("Hatch").need<SceneGameobjectPool>().inUse().empty());
    }
}

// The bomb comes from the pool twice. The fighter near it must lose 0.2 and be thrown up each
// time, while the one at the far end keeps full health through both.
TEST_F(HarmingPieces, ABombHurtsAndThrowsThoseNearItOnceAlsoWhenItIsUsedAgain) {
    load(19);
    // The hatch stops making bombs of its own, but its pool can still be asked for one.
    for (Component* const part : piece("Hatch").all<MapBoomCreater>()) part->setOn(false);
    const Fighter& far = fighterAt({10, -5}, 1);
    PlayerRoot& near = fighterAt({-10, -5});
    for (int use = 0; use < 2; ++use) {
        Object& bomb = piece("Hatch").need<SceneGameobjectPool>().ShowAt({-11.3f, -4.3f});
        wait(2.9f);
        // Putting the fighter back just before the burst also restores its health. Without that
        // the second use would leave 0.6 and not 0.8.
        near.OnResetGame({-9.6f, -5}, true);
        near.RigbodyReset();
        // These 0.6 s contain the burst: it must come between 2.9 s and 3.5 s after the bomb is
        // shown.
        EXPECT_GT(rise(near, 0.6f), 1);
        EXPECT_NEAR(near.health(), 0.8f, 0.001f);
        EXPECT_FALSE(bomb.active());
    }
    EXPECT_EQ(far.health(), 1);
}

// The ball sinks by 6 until about 9 s, then gives way to ten small ones. It is back at its home
// some 20 s after the start (9.1 + 10.9), and by then the pool must have all ten again.
TEST_F(HarmingPieces, TheBigBallBurstsIsGatheredAndComesAgain) {
    load(13);
    const MapDragonBall& ball = piece("BigBall").need<MapDragonBall>();
    const Vec2 home = piece("BigBall/Ball").position();
    wait(8.9f);
    EXPECT_THAT(piece("BigBall/Ball").position(), IsNear(home - Vec2{0, 6}, 0.1f));
    wait(0.2f);
    EXPECT_FALSE(shown("BigBall/Ball"));
    EXPECT_EQ(ball.balls->inUse().size(), 10u);
    EXPECT_NEAR(secondsUntil([&] { return shown("BigBall/Ball"); }, 20), 10.9f, 0.05f);
    EXPECT_THAT(ball.balls->inUse(), testing::IsEmpty());
    EXPECT_THAT(piece("BigBall/Ball").position(), IsNear(home, 0.1f));
}

// Three spans are measured in a row: until the status comes, until it ends, and a further second
// in which it must not return although the fighter has not been moved away.
TEST_F(HarmingPieces, AZoneGivesItsStatusAndThenLetsTheFighterGo) {
    const struct {
        int map;
        Vec2 feet;
        AbnormalType status;
        float seconds;
    } cases[] = {
        {14, {4.5f, -6}, AbnormalType::Nihility, 1.2f},
        {16, {0, -5.2f}, AbnormalType::BigHead, 5},
        {16, {10.6f, 1.4f}, AbnormalType::Lessen, 5},
        {28, {13, -4}, AbnormalType::Palsy, 1},
    };
    for (const auto& [id, feet, status, seconds] : cases) {
        load(id);
        const Fighter& fighter = fighterAt(feet);
        const auto suffers = [&, status = status] { return fighter.suffers(status); };
        ASSERT_LT(secondsUntil(suffers), 0.2f) << id;
        EXPECT_NEAR(secondsUntil(std::not_fn(suffers)), seconds, 0.1f) << id;
        // Passing here means that the status never came: when its time runs out, secondsUntil has
        // to give more than the limit.
        EXPECT_GT(secondsUntil(suffers, 1), 1) << id;
    }
}

// The two fighters together lose 10 * 0.02 = 0.2 in 100 steps, so their healths add up to 1.8.
// Only the sum is compared, as it does not matter which of them was hurt.
TEST_F(HarmingPieces, ABareDamageAreaSharesOnePace) {
    hall();
    device.build(R"({ "at": [0, 3], "components": [ { "type": "Collider", "size": [20, 3], "trigger": true },
                                                    { "type": "AreaDamage", "timeSpan": 10, "damage": 0.04 } ] })");
    const Fighter& first = fighterAt({-4, 0});
    const Fighter& second = fighterAt({4, 0}, 1);
    steps(100);
    EXPECT_NEAR(first.health() + second.health(), 2 - 10 * 0.02f, 0.001f);
}

// From (-14, -7) the player must get more than 5.6 to the right and 3.4 up within six seconds,
// although its enemy stands the other way.
TEST_F(HarmingPieces, AComputerPlayerClimbsAwayFromTheTide) {
    load(24);
    wait(5);
    PlayerRoot& fighter = fighterAt({-14, -7});
    fighter.playAsComputer(1);
    fighterAt({-17, -7}, 1).hold();
    wait(6);
    EXPECT_GT(fighter.position().x, -8.4f) << "it has left its enemy on the low floor";
    EXPECT_GT(fighter.position().y, -3.6f);
}

TEST_F(HarmingPieces, AComputerPlayerLeavesTheAltarWhenItGlows) {
    load(29);
    // The fighters come in only once the glow shows, so the player has just the next 1.5 s to get
    // from 3 to beyond 5.4, on whichever side. Its enemy in the middle gives it a reason to stay.
    secondsUntil([&] { return shown("Glow"); }, 20);
    PlayerRoot& fighter = fighterAt({3, -3});
    fighter.playAsComputer(5);
    fighterAt({0, -3}, 1).hold();
    wait(1.5f);
    EXPECT_GT(std::abs(fighter.position().x), 5.4f);
}

// Being hurt must also throw the fighter up by more than 1.5, and it must live through it.
TEST_F(HarmingPieces, SpikesAndSurfThrowBackWhoDropsOffTheEdge) {
    for (const auto& [id, feet] : {std::pair{1, Vec2{-13.4f, -6}}, {22, Vec2{17, -8}}}) {
        load(id);
        const PlayerRoot& fighter = fighterAt(feet);
        EXPECT_LT(secondsUntil([&] { return fighter.health() < 1; }), 2) << id;
        EXPECT_GT(rise(fighter, 1), 1.5f) << id;
        EXPECT_TRUE(fighter.alive()) << id;
    }
}

// The same places are tried with the toggle off, when the fighter must die, and on, when it must
// fly up faster than 7 and stay alive.
TEST_F(HarmingPieces, KillZonesEndAFighterOrThrowItBack) {
    const struct {
        int map;
        Vec2 feet;
        float by;
    } cases[] = {{2, {0, -8}, 1.5f}, {20, {27.9f, 5}, 0.5f}, {24, {13, -7}, 13}};
    for (const bool bounces : {false, true}) {
        GameManager::Instance().duelType = Duel::DuelType::TeamBattle;
        GameSettingHelper::Instance().TryGetGameSetting(GameSettingType::Map)->SetToggle(bounces);
        // The toggle is passed on before the maps are loaded, so each map starts under the setting
        // being tried.
        GameSettingHelper::Instance().OnAllGameSetting();
        for (const auto& [id, feet, by] : cases) {
            load(id);
            const Fighter& fighter = fighterAt(feet);
            const auto thrown = [&] { return fighter.velocity().y > 7; };
            // The search may last 20 s, but each case has its own bound: 1.5 s for a drop on map
            // 2, and 13 s on map 24, where the end takes longer to arrive.
            EXPECT_LT(secondsUntil([&] { return bounces ? thrown() : !fighter.alive(); }, 20), by) << id;
            EXPECT_EQ(fighter.alive(), bounces);
        }
    }
}

}  // namespace
