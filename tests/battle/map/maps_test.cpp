// What must hold for every map.
#include "battle/map/making/scene_pool.h"
#include "engine/sound/sound.h"
#include "engine/visual/sprite.h"
#include "map_test.h"
#include "support/all_maps.h"

using namespace engine;

namespace {

// Runs each test below once per map, on a map freshly loaded by SetUp.
class EveryMap : public MapTest, public testing::WithParamInterface<int> {
protected:
    void SetUp() override { load(GetParam()); }

    /// Where all that can be touched is, and how it looks.
    std::vector<std::string> state() const {
        // One line for each collider found, so one that appears or vanishes changes the number of
        // lines. Places are rounded to a twentieth of a unit (1.23 becomes 25) and angles to whole
        // degrees, which hides tiny differences, but scales are written as they are.
        std::vector<std::string> lines;
        for (const Collider* const collider : map->object->allBelow<Collider>()) {
            const Object& part = *collider->object;
            std::ostringstream line;
            const Vec2 place = part.position();
            line << part.path() << " " << std::lround(place.x * 20) << " " << std::lround(place.y * 20) << " "
                 << std::lround(part.angle()) << " " << part.scale().x << " " << collider->on();
            // Pictures and joints are included because a piece can look different or have come
            // loose while its collider is still in the same place.
            for (const Sprite* const sprite : part.allBelow<Sprite>()) line << " " << sprite->picture;
            for (const Joint* const joint : part.all<Joint>()) line << " " << joint->on();
            lines.push_back(line.str());
        }
        return lines;
    }
};

// The start points are where the feet go, and a fighter's position lies about 1.4 above them. The
// first two points must also mirror each other around x = 0.
TEST_P(EveryMap, FourFightersStartOnItsGroundAndAreSafeAtFirst) {
    std::vector<Fighter*> fighters;
    for (int i = 0; i < 4; ++i) fighters.push_back(&fighterAt(map->startPoint(i), i));
    wait(1);
    for (const Fighter* const fighter : fighters) {
        EXPECT_TRUE(fighter->alive());
        EXPECT_EQ(fighter->health(), 1);
        EXPECT_THAT(fighter->position(), IsNear(map->startPoint(fighter->playerIndex) + Vec2{0, 1.4f}, 2.5f));
    }
    EXPECT_EQ(map->startPoint(0).x, -map->startPoint(1).x);
}

// The same twelve seconds are recorded twice, once on the new map and once after two armed
// computer players have fought on it. Whatever ResetMap() fails to put back shows up as a
// difference.
TEST_P(EveryMap, ARoundAfterAResetRunsAsOnANewMap) {
    const auto record = [&] {
        // The seed comes before the reset, so that draws made during the reset are the same in
        // both records as well.
        the<Random>().reseed(7);
        map->ResetMap();
        // The first state is taken before any step, so index 0 is the map as the reset left it and
        // index 12 the map twelve seconds later.
        std::vector<std::vector<std::string>> states{state()};
        for (int second = 0; second < 12; ++second) {
            wait(1);
            states.push_back(state());
        }
        return states;
    };
    const auto asNew = record();
    for (const int i : {0, 1}) fighterAt(map->startPoint(i), i);
    for (Fighter* const fighter : Fighters::Instance().all()) {
        static_cast<PlayerRoot*>(fighter)->playAsComputer(9);
        giveClub(*fighter);
    }
    wait(15.3f);
    // The fighters go because the first record had none either. The loop runs over a copy of the
    // list, as destroying fighters may change the list itself.
    for (Fighter* const fighter : std::vector(Fighters::Instance().all())) fighter->object->destroy();

    const auto again = record();
    // Stops at the first second that differs, since later ones would mostly repeat the same fault.
    for (std::size_t second = 0; second < asNew.size(); ++second)
        ASSERT_EQ(again[second], asNew[second]) << "after " << second << " s";
}

// The first second lets loose pieces settle. After it, eight more seconds may change nothing in
// the state.
TEST_P(EveryMap, NothingGetsGoingBeforeTheRoundDoes) {
    GameManager::Instance().IsGameReadying = true;
    wait(1);
    const auto before = state();
    wait(8);
    EXPECT_EQ(state(), before);
}

TEST_P(EveryMap, ItsSoundsExist) {
    // Every missing sound is reported in one run, as EXPECT does not end the loop.
    for (const MapSubComponent* const part : map->object->allBelow<MapSubComponent>(Among::all))
        for (const auto& [cue, sound] : part->sounds) EXPECT_TRUE(the<Sound>().hasEffect(sound)) << sound;
}

// A map gets all these tests by having its number in allMapIds(), and that number becomes part of
// the test's name.
INSTANTIATE_TEST_SUITE_P(Maps, EveryMap, testing::ValuesIn(allMapIds()), testing::PrintToStringParamName());

}  // namespace
