/*
 * Leads `place_` from point to point by a fixed length a step, and gives the body the velocity
 * that takes it there.
 */
#include "battle/map/moving/map_route_object.h"

#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<MapRouteObject> registered;
}

void MapRouteObject::ResetMap() {
    if (_routes.empty()) return object->setActive(false);
    _index = firstPoint;
    sense_ = 1;
    place_ = _routes.at(_index);
    object->setLocalPosition(place_);
    aimAtNext();
}

void MapRouteObject::step() {
    Body& body = object->need<Body>();
    if (!running()) return body.stop();
    place_ = moveTowards(place_, _routes[_index], _moveSpeed);
    // Measured from where the body really is, so an error does not add up.
    body.setVelocity((object->parent()->pose().toWorld(place_) - body.position()) / stepSeconds);
    if (place_ != _routes[_index]) return;
    if (turnsBack && _index == firstPoint) sense_ = -sense_;
    aimAtNext();
}

void MapRouteObject::aimAtNext() {
    const int count = int(_routes.size());
    // Adding the count keeps the remainder from going negative: of 4 points, 0 backwards gives 3.
    _index = (_index + sense_ + count) % count;
}
