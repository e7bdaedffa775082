/*
 * Lets fighters pass between wandering doors that stand open. Each door looks for a traveller
 * among this device's fighters, asks the holder for an exit, shows the passage on both devices and
 * then moves the fighter.
 */
#include "battle/map/passing/map_door.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<MapDoor> registered;
const Registered<MapAllDoors> registeredHolder;

constexpr int restSteps = 25;
}  // namespace

void MapDoor::setStaying(bool isStay) {
    // Neither a rest nor earlier arrivals outlast an opening or closing.
    gateway_ = {};
    object->need<Collider>().setOn(isStay);
}

void MapDoor::step() {
    // Goes first, as the base's step may end the phase and close the door.
    letThrough();
    MapWanderer::step();
}

void MapDoor::letThrough() {
    Fighter* const fighter = isOpen() ? gateway_.traveller(*object) : nullptr;
    if (!fighter) return;
    MapDoor* const exit = object->parent()->need<MapAllDoors>().FindNearDoor(*this, fighter->nearestEnemy());
    if (!exit) return;
    // Before `receive`, which changes the position that the puff needs.
    showFor<&MapDoor::showPassage>(*fighter, exit, fighter->position());
    exit->gateway_.receive(*fighter, exit->wayOut());
}

void MapDoor::showPassage(MapDoor* exit, Vec2 from) {
    gateway_.showPassage(exit->gateway_, from, exit->wayOut(), restSteps);
}

MapDoor* MapAllDoors::FindNearDoor(const MapDoor& currentDoor, const Fighter* enemy) const {
    if (!enemy) return nullptr;
    // From the door itself to the enemy's head, not from the exit point.
    const auto away = [&](const MapDoor* door) {
        return distance(door->object->position(), enemy->tranHead->position());
    };
    MapDoor* nearest = nullptr;
    for (MapDoor* const door : object->allBelow<MapDoor>())
        if (door != &currentDoor && door->isOpen() && (!nearest || away(door) <= away(nearest))) nearest = door;
    return nearest;
}
