#include "battle/fighter/body/stuck_check.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {

const Registered<ErrorColliderCheck> registered;
const Registered<battle::HookedCheck> registeredHooked;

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

void battle::HookedCheck::step() {
    constexpr float torn = 0.35f, whole = 0.1f;
    constexpr int fromOthers = 5;  // steps: a hard blow opens a joint for some
    constexpr int fromScenery = 10;
    constexpr int longest = 25;  // what does not help is no reason to spare him for ever
    const Fighter& fighter = *Fighter::above(*object);
    if (!fighter.decides()) return;
    if (widestGap(fighter) < (free_.empty() ? torn : whole)) steps_ = 0;
    else ++steps_;

    if (steps_ == 0 || steps_ == longest) free_.release();
    else if (steps_ == fromOthers) freeFromOthers(fighter);
    else if (steps_ == fromScenery) freeFromScenery(fighter);
}

void battle::HookedCheck::freeFromOthers(const Fighter& fighter) {
    fighter.lendLayer(free_, layers::invincible);
    for (const Body* const body : fighter.figure())
        for (Collider* const collider : body->object->allBelow<Collider>())
            if (collider->object->layer() == fighter.weaponLayer() && !collider->trigger) free_.on(*collider, false);
}

/// Two platforms have closed on a part of him. The joints draw all back to the trunk once they meet nothing.
void battle::HookedCheck::freeFromScenery(const Fighter& fighter) {
    fighter.lendLayer(free_, layers::nothing);
    free_.layer(*fighter.part(BodyPart::Trunk).object, layers::invincible);
}

void battle::HookedCheck::disabled() {
    steps_ = 0;
    free_.release();
}
