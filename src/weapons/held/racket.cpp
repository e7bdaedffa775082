/*
 * While the skill runs, pushes the weapon across its shaft towards the side of the aim; an aim
 * without a sideways part adds no force.
 */
#include "weapons/held/racket.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

void Racket::useSkill() { runSkill(_stateTime, _waitTime); }

void Racket::stepHeld() {
    if (!running() || aim().x == 0) return;
    // With the shaft upright, its own y axis points left, hence +1 for an aim to the left.
    const float acrossShaft = aim().x < 0 ? 1 : -1;
    body().forceOwn({0, acrossShaft * _speed * stepSeconds});
}

}  // namespace weapons::logic

namespace Game {
struct Racket : NewWeaponBase<weapons::logic::Racket> {};
}  // namespace Game
struct NetworkRacket : NetworkWeaponBase<weapons::logic::Racket> {};
struct FusionRacket : FusionWeaponBase<weapons::logic::Racket> {};
static const weapons::Families<Game::Racket, NetworkRacket, FusionRacket> registered;
