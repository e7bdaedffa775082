/*
 * Reads the ids of the enabled weapons and maps from the game's tables, has the benchmarks that
 * depend on such lists registered, then lets the benchmark library read the command line and run
 * what it selects.
 */
#include <benchmark/benchmark.h>

#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "data/configs/rows.h"
#include "data/configs/weapon_config.h"
#include "each.h"
#include "engine/core/device.h"

const Each& each() {
    // Runs once, at the first call. The ids are copied out, because the device with which the
    // tables are read ends with this lambda.
    static const Each all = [] {
        engine::Device device;
        const engine::Device::Use use(device);
        const WeaponConfig& weapons = ConfigsManager::getInstance().GetWeaponConfig();
        const MapConfig& maps = ConfigsManager::getInstance().GetMapConfig();
        const auto idsOf = [](const auto& table, const auto& list) {
            const std::vector<int> ids = rows::enabledIds(table, list);
            return std::vector<std::int64_t>(ids.begin(), ids.end());
        };
        return Each{idsOf(weapons, weapons.weapons), idsOf(maps, maps.maps)};
    }();
    return all;
}

int main(int argc, char** argv) {
    addDuelBenchmarks();
    addWeaponBenchmarks();
    benchmark::Initialize(&argc, argv);
    if (benchmark::ReportUnrecognizedArguments(argc, argv)) return 1;
    benchmark::RunSpecifiedBenchmarks();
}
