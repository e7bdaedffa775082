/*
 * Answers a fighter's touch in a fixed order: cue, damage, throw, then whatever status the
 * subclass gives. `sparedUntil_` holds for each player the time before which his touches are
 * ignored. Scenery adds that a loose piece may go back to its pool, and zones supply the status
 * and its length.
 */
#include "battle/map/harming/touch_hazards.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/status/abnormal_state.h"
#include "battle/map/making/scene_pool.h"
#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<SceneDamageObject> registeredScenery;
const Registered<MapAbnormalState> registeredZone;

constexpr int hurtingScenery = 13;
}  // namespace

void TouchHazard::ResetMap() {
    sparedUntil_.clear();
    striker_.reset();
    cue("rest");
}

void TouchHazard::contactBegin(const Contact& contact) {
    Fighter* const fighter = Fighter::withPart(*contact.object);
    if (!fighter || !fighter->decides() || !roundHasBegun()) return;
    // A player who is not in the map yet gets 0 there, so his first touch passes.
    if (device().time() < sparedUntil_[fighter->playerIndex]) return;
    showFor<&TouchHazard::showTouch>(*fighter);
    if (_damage > 0) striker_.strike(contact, _damage, rule);
    traps::flingFrom(*fighter, object->position(), knockBack);
    const float lasts = afflict(*fighter);
    // A status of 1 second and a grace of 2 spare him for 3 seconds from now. Without grace
    // nothing is stored, and he can be hit again while the status lasts.
    if (graceTime > 0) sparedUntil_[fighter->playerIndex] = device().time() + lasts + graceTime;
}

void SceneDamageObject::contactBegin(const Contact& contact) {
    TouchHazard::contactBegin(contact);
    const Body* const body = contact.own->body();
    if (body && body->kind == BodyKind::Dynamic && contact.object->layer() == hurtingScenery)
        SceneGameobjectPool::takeBack(*object);
}

float MapAbnormalState::afflict(Fighter& fighter) {
    fighter.abnormalState->EnterAbnormalState(abnormalType, time);
    return time;
}
