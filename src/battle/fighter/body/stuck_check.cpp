#include "battle/fighter/body/stuck_check.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {

const Registered<ErrorColliderCheck> registered;
const Registered<HookedCheck> registeredHooked;

constexpr float probeRadius = 0.02f;

/// How far the widest of the fighter's joints stands open.
float widestGap(const Fighter& fighter) {
    float widest = 0;
    for (const Body* const part : fighter.parts())
        if (const Hinge* const hinge = part->object->get<Hinge>(); hinge && hinge->on() && hinge->partner)
            widest = std::max(widest, hinge->gap().length());
    return widest;
}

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

void HookedCheck::step() {
    constexpr float torn = 0.35f, whole = 0.1f;
    constexpr int patience = 5;  // a hard blow opens a joint for some steps
    constexpr int longest = 20;  // what fighters do not hold open stays so, and is no reason to spare him for ever
    const Fighter& fighter = *Fighter::above(*object);
    if (!fighter.decides()) return;
    const float gap = widestGap(fighter);
    ++steps_;
    if (!untouchable_.empty()) {
        if (gap < whole || steps_ > longest) untouchable_.release();
    } else if (gap < torn) {
        steps_ = 0;
    } else if (steps_ == patience) {
        lendUntouchable(fighter);
    }
}

void HookedCheck::lendUntouchable(const Fighter& fighter) {
    fighter.lendLayer(untouchable_, layers::invincible);
    for (const Body* const body : fighter.figure())
        for (Collider* const collider : body->object->allBelow<Collider>())
            if (collider->object->layer() == fighter.weaponLayer() && !collider->trigger)
                untouchable_.on(*collider, false);
}

void HookedCheck::disabled() {
    steps_ = 0;
    untouchable_.release();
}
