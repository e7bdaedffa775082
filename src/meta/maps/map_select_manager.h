// Draws the map of a fight whose map is set to "random".
#pragma once

#include <vector>

#include "meta/common/first_draw_list.h"
#include "platform/game/duel_type.h"

/// A mode's pool is the owned maps that are switched on and fit the mode. Only the online pool can be a stored list.
class MapSelectManager {
public:
    MapSelectManager();
    static MapSelectManager& GetInstance();

    /// With `useFirstRandom` a new player sees each of the first maps once before any comes again.
    int GetRandomMap(Duel::DuelType type, bool useFirstRandom);
    std::vector<int> GetRandomList(Duel::DuelType type) const;
    std::vector<int> OnlineMapRandomList() const { return GetRandomList(Duel::DuelType::Fusion); }
    /// For a map that has just been unlocked.
    void AddToPools(int mapId);

private:
    meta::FirstDrawList firstRandomMapList_{"FirstRandomMapListKey", "UseFirstRandomMapKey"};
};
