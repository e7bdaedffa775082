/*
 * Checks that the generator gives fixed numbers, that its ranges keep their bounds, and that the
 * one for looks is apart from the one for the fight.
 */
#include "engine/services/random.h"

#include <array>
#include <limits>
#include <vector>

#include "support/device_test.h"

using namespace engine;

TEST(Random, GivesTheSameNumbersEverywhere) {
    // The upper 16 bits of SplitMix64's published first values for the seed 0.
    Random random(0);
    for (const int expected : {0xe220, 0x6e78, 0x06c4}) EXPECT_EQ(random.range(0, 0x10000), expected);
}

TEST(Random, KeepsWithinItsRangesAndDrawsEvenly) {
    Random random(7);
    std::array<int, 6> counts{};
    // The upper bound is left out, so -2 to 3 become the indices 0 to 5; at() would throw on any
    // other.
    for (int i = 0; i < 60'000; ++i) ++counts.at(random.range(-2, 4) + 2);
    for (const int count : counts) EXPECT_NEAR(count, 10'000, 400);

    constexpr int most = std::numeric_limits<int>::max();
    // Scripted values replace the next draws: 0 picks the lowest result and 1 the highest.
    random.script({0, 1, 1, 1});
    EXPECT_EQ(random.range(3, 9), 3);
    EXPECT_EQ(random.range(3, 9), 8);
    // The width of this range does not fit into an int.
    EXPECT_EQ(random.range(-most, most), most - 1);
    EXPECT_EQ(random.range(1.f, 2.f), 2.f);
    EXPECT_EQ(random.range(5, 5), 5);
    const std::vector<int> nothing;
    EXPECT_EQ(random.pick(nothing), nullptr);
}

using RandomTest = DeviceTest;

TEST_F(RandomTest, LooksDoNotDisturbTheFight) {
    Random undisturbed;
    const float looks = the<LooksRandom>().value();
    const float fight = the<Random>().value();
    // Equal to a fresh generator's first value although looks were drawn before it.
    EXPECT_EQ(fight, undisturbed.value());
    EXPECT_NE(fight, looks);
}
