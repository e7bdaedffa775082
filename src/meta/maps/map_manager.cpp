/*
 * Records the owned maps in the user's unlockMapList. Refresh, unlock and UnlockAll add maps
 * through own(), which also offers the new map to the draw pools and saves the list. unlock alone
 * adds the rating request and the event.
 */
#include "meta/maps/map_manager.h"

#include "data/configs/map_config.h"
#include "meta/common/rating_request.h"
#include "meta/common/shorthands.h"
#include "meta/maps/map_select_manager.h"

using namespace meta;

namespace Map {
namespace {

/// Says whether the map is new to the player.
bool own(int mapId) {
    if (!addOnce(user().unlockMapList, mapId)) return false;
    // Also reached from the MapManager constructor through Refresh, so AddToPools must not need a
    // finished MapManager.
    MapSelectManager::GetInstance().AddToPools(mapId);
    user().SaveUnlockMapList();
    return true;
}

}  // namespace

MapManager::MapManager() { Refresh(); }

MapManager& MapManager::GetInstance() { return engine::the<MapManager>(); }

void MapManager::Refresh() {
    for (const MapConfig::Map& row : tables().GetMapConfig().maps)
        if (row.source == UnlockItemSource::DEFAULT) own(row.id);
}

bool MapManager::TryGetSprite(int mapID, std::string& sprite) const {
    // Map 0 has a picture without needing a row in the table: "MapIcon/map_icon_0".
    const bool known = mapID == 0 || tables().GetMapConfig().GetMap(mapID);
    sprite = known ? "MapIcon/map_icon_" + std::to_string(mapID) : "";
    return known;
}

bool MapManager::isUnlock(int mapId) const { return mapId == 0 || contains(user().unlockMapList, mapId); }

void MapManager::unlock(int mapId) {
    // The table is asked before own(), so an unknown id never gets into the saved list.
    if (!tables().GetMapConfig().GetMap(mapId) || !own(mapId)) return;
    requestRating();
    mapUnlockEvent(mapId);
}

void MapManager::UnlockAll() {
    for (const MapConfig::Map& row : tables().GetMapConfig().maps) own(row.id);
}

}  // namespace Map
