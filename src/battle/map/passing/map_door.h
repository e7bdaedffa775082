// Doors that wander, stop and open. An open door leads to the open one that is nearest to the traveller's enemy.
#pragma once

#include "battle/map/moving/map_wanderer.h"
#include "battle/map/passing/gateway.h"

class MapDoor : public MapWanderer {
public:
    engine::Vec2 exitPoint;  // where the hips come out, in its own axes

    bool isOpen() const { return phase() == Staying; }

private:
    void setStaying(bool isStay) override;
    void during(int phase, float share) override;

    Gateway gateway_;
};
BOOST_DESCRIBE_STRUCT(MapDoor, (MapWanderer), (exitPoint))

/// On the object that holds the doors.
class MapAllDoors : public engine::Behaviour {
public:
    /// None without an enemy or without another open door. Of two that are equally near, the later one.
    MapDoor* FindNearDoor(const MapDoor& currentDoor, const Fighter* enemy) const;
};
BOOST_DESCRIBE_STRUCT(MapAllDoors, (), ())
