// A hinge by which a part of the wielder's body holds a piece of the weapon.
#pragma once

#include "battle/fighter/fighter.h"
#include "engine/physics/joint.h"

namespace weapons {

class Grip : public engine::Hinge {
public:
    BodyPart part = BodyPart::HandLeft;
};
BOOST_DESCRIBE_STRUCT(Grip, (engine::Hinge), (part))

}  // namespace weapons
