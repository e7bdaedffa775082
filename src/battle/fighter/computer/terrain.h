// What a computer player sees of the map. It feels its way with rays, so it needs nothing stored and notices what
// moves or breaks.
#pragma once

#include <optional>

#include "engine/core/math.h"

namespace terrain {

/// The height of the first floor straight below; none above a pit, scenery that hurts or a `NoGoZone`.
std::optional<float> floorBelow(engine::Vec2 from);
/// The velocity of that floor, if it is a moving platform.
engine::Vec2 driftBelow(engine::Vec2 from);

/// How far one gets from `from` towards `to` before meeting scenery; none if the way is free.
std::optional<float> obstacle(engine::Vec2 from, engine::Vec2 to);

}  // namespace terrain
