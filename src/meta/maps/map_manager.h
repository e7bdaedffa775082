// The maps that the player owns, and their pictures.
#pragma once

#include <string>

#include "engine/core/event.h"

namespace Map {

/// Map 0 stands for "random", which is always open.
class MapManager {
public:
    MapManager();
    static MapManager& GetInstance();
    /// Adds the maps that everybody has to what the save holds.
    void Refresh();

    /// False, and `sprite` is emptied, for an id without a picture.
    bool TryGetSprite(int mapID, std::string& sprite) const;
    bool isUnlock(int mapId) const;
    /// Ignores 0, unknown ids and owned maps.
    void unlock(int mapId);
    /// Quietly: no event, no request for a rating.
    void UnlockAll();

    engine::Event<int> mapUnlockEvent;
};

}  // namespace Map
