// Doors that wander, stop and open. An open door leads to the open one that is nearest to the traveller's enemy.
#pragma once

#include "battle/map/moving/map_wanderer.h"
#include "battle/map/passing/gateway.h"

class MapDoor : public MapWanderer {
public:
    engine::Vec2 exitPoint;  // where the hips come out, in its own axes

    bool isOpen() const { return phase() == Staying; }

    void step() override;

private:
    void setStaying(bool isStay) override;
    void letThrough();
    void showPassage(MapDoor* exit, engine::Vec2 from);
    engine::Vec2 wayOut() const { return object->pose().toWorld(exitPoint); }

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
