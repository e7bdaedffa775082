/*
 * Kills a fighter as soon as any part of him touches it, and is switched on and off through its
 * colliders while the object stays active.
 */
#include "battle/map/endgame.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<endgame> registered;
}

void endgame::SetEnable(bool isEnable) {
    for (Collider* const collider : object->all<Collider>()) collider->setOn(isEnable);
}

void endgame::contactBegin(const Contact& contact) {
    if (Fighter* const fighter = Fighter::withPart(*contact.object)) fighter->die();
}
