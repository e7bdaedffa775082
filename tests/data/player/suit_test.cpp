// The draws that turn a random suit into a real one always end, and end with one that can be worn.
#include <set>

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/player/user_data_manager.h"
#include "data/progress_hooks.h"
#include "support/device_test.h"

namespace {

using Skin::RandomSkinType;

// Stands in for the game's progress and hands out the same heroes for every type, so a test
// decides alone what can be drawn.
struct OnePool : ProgressHooks {
    std::vector<int> heroes;
    std::vector<int> skinPool(RandomSkinType) override { return heroes; }
};

class Suits : public DeviceTest {
protected:
    // Refers to the object the device now uses, so changing heroes in a test affects the next
    // draw.
    OnePool& pool = device.provide<ProgressHooks, OnePool>();
};

TEST_F(Suits, WhatADrawCanGive) {
    constexpr int disabled = 9;
    constexpr int notForLan = 3;
    // Taken as a reference, so the two flags below change the loaded table itself. The ids serve
    // as row numbers.
    auto& table = ConfigsManager::getInstance().table<AvatarConfig>().avatars;
    table[disabled].isDisable = true;
    table[notForLan].isWifi = false;

    // An empty pool turns to the owned suits. Of 0, 1, 3 and 9 the 0 is no real suit and 9 is
    // disabled, which leaves 1 and 3, and on the LAN only 1. With nothing but 0 owned, the draw
    // gives 46.
    const struct {
        const char* what;
        RandomSkinType role;
        std::vector<int> pool, owned;
        // The hero of the other side. 0 stands for a random suit and rules nothing out.
        int other;
        std::set<int> drawn;
    } cases[] = {
        {"the other's hero is avoided", RandomSkinType::LevelModel, {5, 8}, {0}, 5, {8}},
        {"a random other avoids nothing", RandomSkinType::LevelModel, {5, 8}, {0}, 0, {5, 8}},
        {"the only hero is repeated", RandomSkinType::LevelModel, {5}, {0, 8}, 5, {5}},
        {"disabled and unknown ones are skipped", RandomSkinType::LevelModel, {5, disabled, 900}, {0}, 0, {5}},
        {"an empty pool gives owned ones", RandomSkinType::LevelModel, {}, {0, 1, notForLan, disabled}, 0, {1, 3}},
        {"on the LAN only those allowed", RandomSkinType::Network, {}, {0, 1, notForLan}, 0, {1}},
        {"nothing owned", RandomSkinType::LevelModel, {}, {0}, 0, {46}},
    };
    for (const auto& test : cases) {
        pool.heroes = test.pool;
        UserDataManager::GetInstance().UnlockSkins = test.owned;
        const Suit other(test.other, test.other, 0);
        std::set<int> drawn;
        // Enough draws for each possible hero to turn up: were two equally likely, one would be
        // missed about once in 2 to the power of 59 runs.
        for (int draw = 0; draw < 60; ++draw) {
            // Made anew for each draw, because a drawn suit no longer has the avatar 0 that asks
            // for a random one.
            Suit suit(0, 0, 6);
            suit.RandomSuitInUnlock(test.role, &other);
            // The dress follows the avatar, and the colour 6 is left alone.
            EXPECT_EQ(suit, Suit(suit._avatarIndex, suit._avatarIndex, 6));
            drawn.insert(suit._avatarIndex);
        }
        // The sets must be equal, so this fails both for a hero that should not come and for one
        // that never does.
        EXPECT_EQ(drawn, test.drawn) << test.what;
    }
}

TEST_F(Suits, ATeamSharesAHeroOnlyWhenThePoolRunsOut) {
    pool.heroes = {5, 8, 9};
    std::vector<int> taken = {5};
    Suit suit;
    // The expected size of taken after each draw. From {5}, the first two draws add 8 and 9 in
    // some order. By the third the pool of three is used up, so a hero is repeated and the list
    // stays at 3.
    for (std::size_t count : {2, 3, 3}) {
        suit.RandomSuitInUnlock(taken, RandomSkinType::TeamPlayerOne);
        EXPECT_THAT(pool.heroes, testing::Contains(suit._avatarIndex));
        EXPECT_EQ(taken.size(), count);
    }
}

TEST_F(Suits, AColourOutsideItsTableIsTheFirst) {
    EXPECT_EQ(Suit(0, 0, 2).GetTeamBattleSkin(), engine::Colour::hex(0xFF0000));
    // 4 is past the end of the team colours and falls back to the first, while 2 above still gives
    // its own.
    EXPECT_EQ(Suit(0, 0, 4).GetTeamBattleSkin(), Suit(0, 0, 0).GetTeamBattleSkin());
    // The skin colours have a longer table, which 18 leaves at one end and -1 at the other.
    EXPECT_EQ(Suit::GetSkinColor(18), Suit::GetSkinColor(0));
    EXPECT_EQ(Suit::GetSkinColor(-1), Suit::GetSkinColor(0));
}

}  // namespace
