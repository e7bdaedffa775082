// What a piece of a weapon has met.
#pragma once

#include "engine/core/object.h"

namespace engine {
class Collider;
struct Contact;
}  // namespace engine
class Fighter;

namespace weapons {

/// A part of a body, anything else of a fighter's, or the map.
enum class Touch { Fighter, Weapon, Scenery };
BOOST_DESCRIBE_ENUM(Touch, Fighter, Weapon, Scenery)
Touch touchOf(const engine::Contact&);

/// Whose body this object of the weapon has met; none if the contact is another's, or with anything else.
Fighter* metBy(const engine::Object& own, const engine::Contact&);
/// A part of a body that touches it now, be it since long ago; none if nobody does.
engine::Object* partTouching(const engine::Collider&);

}  // namespace weapons
