#include "battle/map/making/map_litter.h"

#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<MapLitter> registered;
}

void MapLitter::step() {
    age_ += stepSeconds;
    const bool tooOld = seconds > 0 && age_ >= seconds;
    if (tooOld) traps::puffAt(object->position());
    if (tooOld || !inside.contains(object->position())) object->setActive(false);
}

void MapLitter::contactBegin(const Contact& contact) {
    const bool loose = object->need<Body>().kind == BodyKind::Dynamic;
    if (loose && contact.object->layer() == layers::killZone) object->setActive(false);
}
