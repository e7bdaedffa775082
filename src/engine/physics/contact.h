// What the contact and trigger hooks of a behaviour are told.
#pragma once

#include <span>

#include "engine/core/math.h"

namespace engine {

class Body;
class Collider;
class Object;

/// Good until the hook returns: keep `Ref`s, not the contact.
struct Contact {
    Collider* own = nullptr;
    Collider* other = nullptr;
    Object* object = nullptr;  // carries the other collider
    Body* body = nullptr;      // the other collider's; none for scenery without a body

    // At a begin: as the two met, before the solver changed them. Later: as they are now.
    Vec2 ownVelocity;
    Vec2 otherVelocity;
    Vec2 relativeVelocity;  // the other's minus the own, at the first point, spin included

    Vec2 normal;                   // from the own collider toward the other; may be zero for overlaps
    std::span<const Vec2> points;  // in the world: one or two, none at an end
};

}  // namespace engine
