// The root of a map's template: where the fighters start, how far the arena reaches, and the reset between rounds.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

/// A piece of a map that has to be put back for the next round.
class MapSubComponent : public engine::Behaviour {
public:
    virtual void ResetMap() = 0;
};
BOOST_DESCRIBE_STRUCT(MapSubComponent, (), ())

class MapReset : public engine::Behaviour {
public:
    std::vector<engine::Vec2> playerPositions;  // where the feet stand
    engine::Area arena;                         // nothing of a fight belongs outside

    /// The map on stage; none outside a fight.
    static MapReset* current();

    engine::Vec2 startPoint(int playerIndex) const;
    void ResetMap();

    void enabled() override;
};
BOOST_DESCRIBE_STRUCT(MapReset, (), (playerPositions, arena))
