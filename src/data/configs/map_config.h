// The map table. Ids count from 1; 0 stands for a random map and has no row.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

#include "data/unlock_item_source.h"

struct MapConfig {
    struct Map {
        int id = 0;
        bool isNew = false;
        std::string name;  // a text key
        UnlockItemSource source = UnlockItemSource::DEFAULT;
        int difficulty = 1;
        int index = 0;  // display order
        bool isFirstRandom = false;
        bool isWifi = false;
        bool isOnline = false;
        bool isDisable = false;
    };

    std::vector<Map> maps;

    /// None for an id without a row.
    const Map* GetMap(int id) const;
    /// Whether the id names a map that is not disabled.
    bool isEnabled(int id) const;
};
BOOST_DESCRIBE_STRUCT(MapConfig::Map, (),
                      (id, isNew, name, source, difficulty, index, isFirstRandom, isWifi, isOnline, isDisable))
BOOST_DESCRIBE_STRUCT(MapConfig, (), (maps))
