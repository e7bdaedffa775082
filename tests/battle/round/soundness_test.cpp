// Computer players fight round after round with every weapon on every map.
#include <malloc.h>

#include "battle/map/map_reset.h"
#include "data/configs/weapon_config.h"
#include "engine/physics.h"
#include "engine/services/random.h"
#include "support/all_maps.h"
#include "support/round_test.h"

namespace {
using engine::the;

// Reads the weapons from the table, so a newly enabled one joins these tests without a change
// here.
std::vector<int> enabledWeapons() {
    const WeaponConfig& table = ConfigsManager::getInstance().GetWeaponConfig();
    return rows::enabledIds(table, table.weapons);
}

// Gives each weapon to a computer player of level 7 in a team of his own, so that everyone fights
// everyone and one survivor ends the round.
Lineup computers(int map, const std::vector<int>& weapons) {
    Lineup lineup{.map = map};
    for (const int weapon : weapons) {
        const int index = int(lineup.entrants.size());
        lineup.entrants.push_back({.team = index, .aiLevel = 7, .weapon = weapon, .suit = Suit::defaultOfSlot(index)});
    }
    return lineup;
}

// Counts the object itself and everything below it, so an object without children gives 1.
std::size_t countObjects(const engine::Object& top) {
    std::size_t count = 1;
    for (const engine::Object* const child : top.children()) count += countObjects(*child);
    return count;
}

class SoundnessTest : public RoundTest {
protected:
    /// Up to the result, or for so long. Says in how many steps.
    int fightOn(float seconds = 300) {
        int steps = 0;
        // The limit is in simulated seconds, not in real ones, so a slow machine fights just as
        // long.
        for (; !ending().result() && float(steps) * engine::stepSeconds < seconds; ++steps) {
            device.frame(engine::stepSeconds);
            for (const auto& one : stage().playerRoots)
                if (one->alive() && !stage().objMap->arena.contains(one->position())) {
                    ADD_FAILURE() << "a fighter is at " << testing::PrintToString(one->position()) << " in step "
                                  << steps;
                    // Stops at the first escape, since a fighter who stays outside would otherwise
                    // add a failure in every further step.
                    return steps;
                }
        }
        return steps;
    }
};

class MapSoundnessTest : public SoundnessTest, public testing::WithParamInterface<int> {};

TEST_P(MapSoundnessTest, ADuelAndABrawlEndInsideTheArena) {
    const int map = GetParam();
    const std::vector<int> all = enabledWeapons();
    // Spreads the weapons over the maps: map 3 takes numbers 15 and 16 for the duel and 17 to 20
    // for the brawl, map 4 goes on from 20. The remainder wraps round at the end of the list.
    const auto weapon = [&](int n) { return all[std::size_t(map * 5 + n) % all.size()]; };
    for (const auto& weapons : {std::vector{weapon(0), weapon(1)}, {weapon(2), weapon(3), weapon(4), weapon(5)}}) {
        startMatch(computers(map, weapons));
        fightOn();
        // A fight that reaches the limit of 300 seconds has no result and fails here, as does one
        // broken off by an escape.
        EXPECT_TRUE(ending().result()) << testing::PrintToString(weapons);
    }
}
INSTANTIATE_TEST_SUITE_P(Maps, MapSoundnessTest, testing::ValuesIn(allMapIds()), testing::PrintToStringParamName());

TEST_F(SoundnessTest, TheSameSeedGivesTheSameFight) {
    const auto play = [&](int seed) {
        // The seed has to be set before the match starts, so that whatever is drawn for the start
        // depends on it too.
        the<engine::Random>().reseed(std::uint64_t(seed));
        startMatch(computers(8, {7, 30}));
        const int steps = fightOn();
        return std::tuple(steps, fighter(0).health(), fighter(1).health(), fighter(0).position());
    };
    const auto first = play(5);
    // The fight with another seed does two things: it shows that the comparison can tell fights
    // apart, and it lies between the two equal ones, so that leftovers of it would show.
    EXPECT_NE(play(6), first);
    EXPECT_EQ(play(5), first);
}

// Uses a bare device and sets the duel up by hand, because a service first created in the middle
// of a fight could change its course. The places of all body parts are compared exactly after ten
// seconds.
TEST(ADevicesFirstFight, IsTheSameAsALaterOne) {
    TestDevice device;  // on which no service has been asked for yet
    device.provide<FightScreens>();
    device.provide<meta::Screens>();
    const auto play = [&] {
        the<engine::Random>().reseed(5);
        the<engine::Scenes>().loadNow("");
        GameManager::Instance().duelType = Duel::DuelType::One;
        GameManager::Instance().startDuel();
        Duel::DuelManager::Instance().startDuel(std::make_unique<FixedMode>(computers(8, {7, 30})));
        device.copy("Duel/Stage");
        device.run(10);
        std::vector<engine::Vec2> places;
        for (const auto& fighter : GameBegin::GetInstance()->_gamingPlayerManager->playerRoots)
            for (const engine::Body* const part : fighter->parts()) places.push_back(part->position());
        return places;
    };
    const auto first = play();
    EXPECT_EQ(play(), first);
}

// Both the number of test instances and the stride by which the weapons are dealt out to them, so
// that together they cover the whole list.
constexpr int carousels = 8;

/// Its share of the weapons in turn, each twice in a row so that it is also reset; the map changes every third round.
class CarouselMode : public Mode {
public:
    explicit CarouselMode(int number) : number_(number) {
        const std::vector<int> all = enabledWeapons();
        // Carousel 2 takes the weapons at places 2, 10, 18 and so on.
        for (std::size_t i = std::size_t(number); i < all.size(); i += carousels) weapons_.push_back(all[i]);
    }
    int period() const { return 2 * int(weapons_.size()); }

    Lineup draw() override {
        // Rounds count from 1, turns from 0, and after a full period the same line-ups come again.
        const int turn = (GameManager::Instance().round - 1) % period();
        const int map = maps_[std::size_t(4 * number_ + turn / 3) % maps_.size()];
        // One fighter goes through the list from the front, the other from the back. With five
        // weapons, turns 0 and 1 pair the first with the last, and turns 4 and 5 give both the
        // middle one.
        return computers(map, {weapons_[turn / 2], weapons_.rbegin()[turn / 2]});
    }

private:
    int number_;
    std::vector<int> maps_ = allMapIds(), weapons_;
};

class CarouselTest : public SoundnessTest, public testing::WithParamInterface<int> {};

TEST_P(CarouselTest, NeitherObjectsNorMemoryGrowFromRoundToRound) {
    startMatch(computers(1, {bat, bat}));
    // This carousel is made just to learn its period; the one that plays is created on the next
    // line and handed over to the manager.
    const int period = CarouselMode(GetParam()).period();
    Duel::DuelManager::Instance().startDuel(std::make_unique<CarouselMode>(GetParam()));
    const auto afterOneTurn = [&] {
        for (int round = 0; round < period; ++round) {
            fightOn(12);  // most are broken off in the middle of a skill
            GameBegin::GetInstance()->ReEnter();
        }
        device.run(3);  // the skull of a late death has gone by then
        return std::tuple(countObjects(the<engine::Scenes>().root()), the<engine::Schedule>().size(),
                          mallinfo2().uordblks);
    };
    const auto [objects, pending, bytes] = afterOneTurn();
    // The first turn has filled whatever is loaded once, so it is the base for the comparison.
    // This one is not measured, which gives a leak two whole turns in which to add up before the
    // last count.
    afterOneTurn();
    const auto [objectsLater, pendingLater, bytesLater] = afterOneTurn();
    EXPECT_EQ(objectsLater, objects);
    EXPECT_EQ(pendingLater, pending);
    constexpr std::size_t poolsThatFill = 200'000;  // of the physics library, and the phone's list of events
    // Objects and pending calls must match exactly, but the heap may grow by this allowance over
    // the two turns.
    EXPECT_LE(bytesLater, bytes + poolsThatFill);
}
INSTANTIATE_TEST_SUITE_P(Weapons, CarouselTest, testing::Range(0, carousels));

}  // namespace
