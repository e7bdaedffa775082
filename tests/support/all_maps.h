// For the parameters of tests, which are listed before any has a device.
#pragma once

#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "data/configs/rows.h"
#include "engine/core/device.h"

inline std::vector<int> allMapIds() {
    engine::Device device;
    const engine::Device::Use use(device);
    const MapConfig& table = ConfigsManager::getInstance().GetMapConfig();
    return rows::enabledIds(table, table.maps);
}
