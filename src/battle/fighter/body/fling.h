// Throws a fighter. The whole figure gets the speed: the part that was touched is far too light to lift it.
#pragma once

#include "engine/core/math.h"

class Fighter;

/// Adds only what it lacks of that velocity, so that many touches in one step throw no harder than one.
void fling(const Fighter& fighter, engine::Vec2 velocity);
