#include "meta/maps/map_select_manager.h"

#include "data/configs/map_config.h"
#include "data/player/stored_list.h"
#include "meta/common/shorthands.h"
#include "meta/maps/map_manager.h"

using namespace meta;
using Duel::DuelType;

namespace {

constexpr const char* onlinePoolKey = "OnlineMapRandomKey";

const MapConfig& Maps() { return Tables().GetMapConfig(); }

bool Fits(DuelType type, int mapId) {
    if (!Maps().isEnabled(mapId)) return false;
    const MapConfig::Map& row = *Maps().GetMap(mapId);
    return (type != DuelType::NetworkTwo || row.isWifi) && (type != DuelType::Fusion || row.isOnline);
}

}  // namespace

MapSelectManager::MapSelectManager() {
    const Ids firstMaps = IdsWhere(Maps().maps, [](const MapConfig::Map& row) { return row.isFirstRandom; });
    _firstRandomMapList.Load(firstMaps, [](int mapId) { return Maps().isEnabled(mapId); });
}

MapSelectManager& MapSelectManager::GetInstance() { return engine::the<MapSelectManager>(); }

int MapSelectManager::GetRandomMap(DuelType type, bool useFirstRandom) {
    const Ids pool = GetRandomList(type);
    const std::optional<int> first = useFirstRandom ? _firstRandomMapList.Draw(pool) : std::nullopt;
    return first ? *first : DrawFrom(pool);
}

Ids MapSelectManager::GetRandomList(DuelType type) const {
    const auto fits = [&](int mapId) { return Fits(type, mapId); };
    if (type == DuelType::Fusion) {
        const Ids stored = Filtered(StoredList::load(onlinePoolKey), fits);
        if (!stored.empty()) return stored;
    }
    const Ids fitting = IdsWhere(Maps().maps, [&](const MapConfig::Map& row) { return fits(row.id); });
    const Ids owned = Filtered(fitting, [](int mapId) { return Map::MapManager::GetInstance().isUnlock(mapId); });
    return owned.empty() ? fitting : owned;
}

void MapSelectManager::AddToPools(int mapId) {
    Ids stored = StoredList::load(onlinePoolKey);
    if (!stored.empty() && Fits(DuelType::Fusion, mapId) && AddOnce(stored, mapId)) {
        StoredList::save(onlinePoolKey, stored);
    }
}
