// Where and how fast two colliders touch.
#pragma once

#include <array>

#include "engine/core/math.h"

class b2Contact;

namespace engine::physics {

class Shape;

/// Seen from the first of the two.
struct Meeting {
    std::array<Vec2, 2> velocities{};
    Vec2 relativeVelocity;
    Vec2 normal;
    std::array<Vec2, 2> points{};
    std::size_t pointCount = 0;

    Meeting reversed() const {
        return {{velocities[1], velocities[0]}, -relativeVelocity, -normal, points, pointCount};
    }
};

Meeting meetingOf(const b2Contact& contact);
/// Fresh from the solver if it holds the two, else `known`.
Meeting meetingNow(const Shape& first, const Shape& second, const Meeting& known);
/// The velocities alone.
Meeting parting(const Shape& first, const Shape& second);

}  // namespace engine::physics
