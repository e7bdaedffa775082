/*
 * Takes a bomb through its phases: a moving body while it counts, a fixed trigger of the blast's
 * size while it blasts, then switched off. Being enabled resets it, so a pooled bomb starts
 * counting afresh whenever it is shown.
 */
#include "battle/map/making/map_bomb.h"

#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<MapBomb> registered;
}

float MapBomb::begin(int phase) {
    if (phase == Gone) {
        object->setActive(false);
        return 0;
    }
    const bool blasts = phase == Bombing;
    // A trigger: a solid of that size would squeeze fighters into the ground.
    Collider& collider = object->need<Collider>();
    collider.trigger = blasts;
    collider.radius = blasts ? blastRadius : radius;
    object->need<Body>().setKind(blasts ? BodyKind::Static : BodyKind::Dynamic);
    // The rule strikes each fighter once, so what the striker remembers must go before the bomb is
    // used again.
    striker_.reset();
    if (blasts) cue("blast");
    return blasts ? _bombTime : _activeTime;
}

void MapBomb::triggerBegin(const Contact& contact) {
    if (phase() != Bombing) return;
    const HitRule rule{.byZone = false, .pause = 0, .oncePerFighter = true};
    const auto blow = striker_.strike(contact, damage, rule);
    // A fighter whose shield took the blow is not thrown.
    if (blow && !blow->shielded) traps::flingFrom(*blow->struck, object->position(), knockBack);
}
