#include "battle/fighter/body/stuck_check.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics/physics.h"

using namespace engine;

namespace {

const Registered<ErrorColliderCheck> registered;

constexpr float probeRadius = 0.02f;

}  // namespace

void ErrorColliderCheck::ResetCount() {
    steps_ = 0;
    timesInside_ = 0;
}

void ErrorColliderCheck::step() {
    if (++steps_ < frameMaxRate) return;
    steps_ = 0;
    const Body& body = object->need<Body>();
    const Filter ground{.mask = layers::bit(layers::map), .triggers = false};
    const bool inside = !(body.frozen & Freeze::position) &&
                        !the<Physics>().overlapCircle(body.centreOfMass(), probeRadius, ground).empty();
    timesInside_ = inside ? timesInside_ + 1 : 0;
    Fighter* const fighter = Fighter::above(*object);
    if (timesInside_ >= maxTimeCount && fighter->decides()) fighter->ResetPlayerPosition();
}
