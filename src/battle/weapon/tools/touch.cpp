/*
 * Tells what a weapon's collider has met by asking Fighter about the object on the other side,
 * first as a part of a body, then as something below a fighter.
 */
#include "battle/weapon/tools/touch.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace weapons {

Touch touchOf(const Contact& contact) {
    if (Fighter::withPart(*contact.object)) return Touch::Fighter;
    return Fighter::above(*contact.object) ? Touch::Weapon : Touch::Scenery;
}

Fighter* metBy(const Object& own, const Contact& contact) {
    // The contact may belong to a collider on another object of the weapon, so the own side is
    // compared first.
    return contact.own->object == &own ? Fighter::withPart(*contact.object) : nullptr;
}

Object* partTouching(const Collider& own) {
    for (const Collider* const other : own.touching())
        if (Fighter::withPart(*other->object)) return other->object;
    return nullptr;
}

}  // namespace weapons
