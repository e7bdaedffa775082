// The pull of a rope. Unlike `carry` it acts only along the rope, so that the fighter still falls, swings and fights.
#pragma once

#include "engine/core/math.h"

class Fighter;

namespace weapons {

/// For one step, up to `speed` times the logarithm of the rope's length, and not at all within a metre.
/// `rope` leads away from him. It acts only on the device that moves him.
void tug(const Fighter&, engine::Vec2 rope, float speed);

}  // namespace weapons
