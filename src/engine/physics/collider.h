// A shape that touches: part of the nearest body at or above it, or scenery where there is none.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

class Body;

namespace physics {
class Shape;
}

/// A polygon if it has points, else a circle if it has a radius, else a box. Its layer is its object's.
/// The fields may be written at any time and count from the next step on.
class Collider : public Component {
public:
    Vec2 size;
    float radius = 0;
    std::vector<Vec2> points;  // any outline that does not cross itself, concave too
    Vec2 offset;
    bool trigger = false;
    std::optional<float> friction;  // else the body's, or 0.6 without a body
    std::optional<float> bounce;    // else the body's, or none

    Collider();
    ~Collider() override;

    Body* body() const;
    /// The colliders whose contact with this one has begun and not ended, fighters before scenery.
    std::vector<Collider*> touching() const;

    void enter() override;
    void part() override;
    void leave() override;
    void changed(Change) override;

private:
    friend class physics::Shape;

    std::unique_ptr<physics::Shape> shape_;
};
BOOST_DESCRIBE_STRUCT(Collider, (), (size, radius, points, offset, trigger, friction, bounce))

}  // namespace engine
