/*
 * Gives a dropped thing back to its pool when its time is up, when it has left its area or when,
 * as a loose body, it touches a kill zone. Only the first of these shows a puff.
 */
#include "battle/map/making/map_litter.h"

#include "battle/map/making/scene_pool.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<MapLitter> registered;
}

void MapLitter::step() {
    age_ += stepSeconds;
    const bool tooOld = seconds > 0 && age_ >= seconds;
    if (tooOld || !inside.contains(object->position())) SceneGameobjectPool::takeBack(*object, /*withPuff*/ tooOld);
}

void MapLitter::contactBegin(const Contact& contact) {
    const bool loose = object->need<Body>().kind == BodyKind::Dynamic;
    if (loose && contact.object->layer() == layers::killZone) SceneGameobjectPool::takeBack(*object);
}
