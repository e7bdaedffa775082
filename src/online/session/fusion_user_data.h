#pragma once

#include "data/player/stored.h"
#include "engine/core/device.h"

/// What the player last chose online, and the rules of his last room. Whoever reads an id looks it up.
struct FusionUserData {
    static FusionUserData& GetInstance() { return engine::the<FusionUserData>(); }

    // A weapon, suit or map of 0 is a random one.
    Stored<int> Weaponindex{"FUSION_USER_WEAPONINDEX_KEY"};
    Stored<int> Skinindex{"FUSION_USER_SKININDEX_KEY", 1};
    Stored<int> Colorindex{"FUSION_USER_COLORINDEX_KEY"};
    Stored<int> Mapindex{"FUSION_ROOM_MAPINDEX_KEY"};
    Stored<bool> Randomweapon{"FUSION_ROOM_RANDOMWEAPON_KEY", true};
    Stored<bool> Randommap{"FUSION_ROOM_RANDOMMAP_KEY", true};
};
