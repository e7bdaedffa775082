/*
 * Each step of the running skill adds a force across the shaft to the side of the aim, or none
 * when the aim has no sideways part.
 */
#include "weapons/logic/racket.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

void Racket::useSkill() { runSkill(_stateTime, _waitTime); }

void Racket::stepHeld() {
    if (phase() != Phase::Running || aim().x == 0) return;
    const float acrossShaft = aim().x < 0 ? 1 : -1;
    body().forceOwn({0, acrossShaft * _speed * stepSeconds});
}

}  // namespace weapons::logic
