// For benchmarks that run with each weapon or on each map: `main` adds them, since the game's tables cannot be read
// any earlier.
#pragma once

#include <cstdint>
#include <vector>

/// The ids of all that is in the game.
struct Each {
    std::vector<std::int64_t> weapons, maps;

    /// Any number gives a map, and the next one another.
    int mapFor(int number) const { return int(maps[std::size_t(number) % maps.size()]); }
};
const Each& each();

void addDuelBenchmarks();
void addWeaponBenchmarks();
