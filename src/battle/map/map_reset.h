// The root of a map's template: where the fighters start, how far the arena reaches, and the reset between rounds.
#pragma once

#include "battle/map/map_sub_component.h"
#include "engine/core/math.h"

class SceneEffectPool;

class MapReset : public engine::Behaviour {
public:
    std::vector<engine::Vec2> playerPositions;  // where the feet stand
    engine::Area arena;                         // nothing of a fight belongs outside
    float ceiling = 0;                          // whose hips rise above it is thrown back
    engine::Ref<SceneEffectPool> _effectPool;   // the puff where something comes or goes

    /// The map on stage; none outside a fight.
    static MapReset* current();

    engine::Vec2 startPoint(int playerIndex) const;
    void ResetMap();
    /// With the lots that every device draws from this seed.
    void ResetMap(unsigned seed);

    void enabled() override;
};
BOOST_DESCRIBE_STRUCT(MapReset, (), (playerPositions, arena, ceiling, _effectPool))
