// The stage of a fight: its map and its fighters, kept from round to round where they stay the same.
#pragma once

#include "battle/round/lineup.h"
#include "engine/core/component.h"

class MapReset;
class PlayerRoot;

class GamingPlayerManager : public engine::Behaviour {
public:
    std::vector<engine::Ref<PlayerRoot>> playerRoots;  // by player index
    engine::Ref<MapReset> objMap;

    void SetMap(int mapId, unsigned seed);
    /// Dressed, at their starts, and held.
    void SetPlayers(const Lineup&);
    void SetWeapons(const Lineup&);
    void releasePlayers();
    /// The one team that still stands; none while several do.
    std::optional<int> lastTeamStanding() const;

private:
    void seat(const Lineup&);

    int _curMapID = 0;
};
BOOST_DESCRIBE_STRUCT(GamingPlayerManager, (), ())
