// Effectors: in every step they push the dynamic bodies that overlap the colliders on their object.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/physics/layers.h"

namespace engine {

class Body;

/// Pushes each body once, however many of its colliders are inside. The table of layers holds besides the mask.
class Effector : public Component {
public:
    float force = 0;
    bool byMass = false;  // `force` is an acceleration: light and heavy parts of a figure move alike
    float drag = 0;       // slows what is inside
    LayerMask mask = layers::all;

    /// Pushes what is inside; every step does this.
    void push() const;
    /// Where a body is pushed, of length 1 or 0.
    virtual Vec2 directionFor(const Body& body) const = 0;

    void enter() override;
    void leave() override;
};
BOOST_DESCRIBE_STRUCT(Effector, (), (force, byMass, drag, mask))

/// Pushes along an angle.
class AreaEffector : public Effector {
public:
    float angle = 0;
    bool ownAxes = false;  // the angle turns and mirrors with the object

    Vec2 directionFor(const Body& body) const override;
};
BOOST_DESCRIBE_STRUCT(AreaEffector, (Effector), (angle, ownAxes))

/// Pushes away from its object; a negative force pulls.
class PointEffector : public Effector {
public:
    Vec2 directionFor(const Body& body) const override;
};
BOOST_DESCRIBE_STRUCT(PointEffector, (Effector), ())

}  // namespace engine
