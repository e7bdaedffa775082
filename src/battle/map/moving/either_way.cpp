/*
 * Tilts its object by 180 or 0 degrees at each reset, by an even lot.
 */
#include "battle/map/moving/either_way.h"

#include "engine/core.h"
#include "engine/services/random.h"

namespace {
const engine::Registered<EitherWay> registered;
}

void EitherWay::ResetMap() { object->setTilt({0, engine::the<engine::Random>().chance(0.5f) ? 180.0f : 0.0f}); }
