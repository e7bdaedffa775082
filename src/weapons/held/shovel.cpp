#include "weapons/held/shovel.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

// Each clod leaves a little more steeply than the one before.
constexpr float firstRise = -0.05f;
constexpr float furtherRise = 0.13f;

}  // namespace

void Shovel::useSkill() {
    runSkill(_stateTime, _waitTime);
    body().forceOwn({0, left() ? -_throwSpeed : _throwSpeed});  // across the shaft: upwards on either side
    show<&Shovel::fling>(_firePoint->position(), aim());
}

void Shovel::phaseBegan(Phase phase) {
    if (phase == Phase::Ready) heap_.set(*_sp, &Sprite::picture, _skillSprite);
    else heap_.release();
}

void Shovel::fling(Vec2 from, Vec2 way) {
    float rise = firstRise;
    for (Bullet* const clod : clods->all()) {
        clod->OnFire(from, (way + Vec2{0, rise}) * clodSpeed);
        rise += furtherRise;
    }
}

}  // namespace weapons::logic

namespace Game {
struct Shovel : NewWeaponBase<weapons::logic::Shovel> {};
}  // namespace Game
struct NetworkShovel : NetworkWeaponBase<weapons::logic::Shovel> {};
struct FusionShovel : FusionWeaponBase<weapons::logic::Shovel> {};
static const weapons::Families<Game::Shovel, NetworkShovel, FusionShovel> registered;
