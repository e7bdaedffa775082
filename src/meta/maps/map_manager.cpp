#include "meta/maps/map_manager.h"

#include "data/configs/map_config.h"
#include "meta/common/rating_request.h"
#include "meta/common/shorthands.h"
#include "meta/maps/map_select_manager.h"

using namespace meta;

namespace Map {
namespace {

// Says whether the map is new to the player.
bool Own(int mapId) {
    if (!AddOnce(User().unlockMapList, mapId)) return false;
    MapSelectManager::GetInstance().AddToPools(mapId);
    User().SaveUnlockMapList();
    return true;
}

}  // namespace

MapManager::MapManager() { Refresh(); }

MapManager& MapManager::GetInstance() { return engine::the<MapManager>(); }

void MapManager::Refresh() {
    for (const MapConfig::Map& row : Tables().GetMapConfig().maps) {
        if (row.source == UnlockItemSource::DEFAULT) Own(row.id);
    }
}

bool MapManager::TryGetSprite(int mapID, std::string& sprite) const {
    const bool known = mapID == 0 || Tables().GetMapConfig().GetMap(mapID) != nullptr;
    sprite = known ? "MapIcon/map_icon_" + std::to_string(mapID) : "";
    return known;
}

bool MapManager::isUnlock(int mapId) const { return mapId == 0 || Contains(User().unlockMapList, mapId); }

void MapManager::unlock(int mapId) {
    if (Tables().GetMapConfig().GetMap(mapId) == nullptr || !Own(mapId)) return;
    RequestRating();
    mapUnlockEvent(mapId);
}

void MapManager::UnlockAll() {
    for (const MapConfig::Map& row : Tables().GetMapConfig().maps) Own(row.id);
}

}  // namespace Map
