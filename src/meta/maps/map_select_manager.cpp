/*
 * Draws a map at random from the pool that suits the mode. GetRandomList builds the pool afresh at
 * each call from the table, the owned maps and, for Fusion, a stored list. GetRandomMap tries the
 * list of first maps before it draws from the pool, and AddToPools keeps the stored list up with
 * new unlocks.
 */
#include "meta/maps/map_select_manager.h"

#include "data/configs/map_config.h"
#include "data/player/stored_list.h"
#include "meta/common/shorthands.h"
#include "meta/maps/map_manager.h"

using namespace meta;
using Duel::DuelType;

namespace {

constexpr const char* onlinePoolKey = "OnlineMapRandomKey";

const MapConfig& mapTable() { return tables().GetMapConfig(); }

bool fitsMode(DuelType type, int mapId) {
    // Comes before the row is dereferenced, so isEnabled must be false for an id without a row.
    if (!mapTable().isEnabled(mapId)) return false;
    const MapConfig::Map& row = *mapTable().GetMap(mapId);
    return (type != DuelType::NetworkTwo || row.isWifi) && (type != DuelType::Fusion || row.isOnline);
}

}  // namespace

MapSelectManager::MapSelectManager() {
    const Ids firstMaps = idsWhere(mapTable().maps, [](const MapConfig::Map& row) { return row.isFirstRandom; });
    firstRandomMapList_.Load(firstMaps, [](int mapId) { return mapTable().isEnabled(mapId); });
}

MapSelectManager& MapSelectManager::GetInstance() { return engine::the<MapSelectManager>(); }

int MapSelectManager::GetRandomMap(DuelType type, bool useFirstRandom) {
    const Ids pool = GetRandomList(type);
    // The pool limits this draw too. When it yields nothing, the plain draw below takes over.
    const std::optional<int> first = useFirstRandom ? firstRandomMapList_.Draw(pool) : std::nullopt;
    return first ? *first : drawFrom(pool);
}

Ids MapSelectManager::GetRandomList(DuelType type) const {
    const auto fits = [&](int mapId) { return fitsMode(type, mapId); };
    if (type == DuelType::Fusion) {
        // Filtered at each read, so a map switched off since it was stored is not drawn. Ownership
        // is not asked here; if nothing stored fits, the owned maps decide as in other modes.
        const Ids stored = filtered(StoredList::load(onlinePoolKey), fits);
        if (!stored.empty()) return stored;
    }
    const Ids fitting = idsWhere(mapTable().maps, [&](const MapConfig::Map& row) { return fits(row.id); });
    const Ids owned = filtered(fitting, [](int mapId) { return Map::MapManager::GetInstance().isUnlock(mapId); });
    // A player who owns no fitting map draws from those that fit, so the pool is empty only if
    // none does.
    return owned.empty() ? fitting : owned;
}

void MapSelectManager::AddToPools(int mapId) {
    Ids stored = StoredList::load(onlinePoolKey);
    // An empty list means that the owned maps are the pool. Adding to it would make the new map
    // the whole online pool.
    if (!stored.empty() && fitsMode(DuelType::Fusion, mapId) && addOnce(stored, mapId))
        StoredList::save(onlinePoolKey, stored);
}
