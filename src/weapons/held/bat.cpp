/*
 * Sets the plain damage at the start, then lends the collision weapon a higher damage and the
 * sprite another picture for the skill's time.
 */
#include "weapons/held/bat.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

// Written here, so the bat's own setting replaces whatever damage the collision weapon carried.
void Bat::begin() { _collision->DAMAGE = _nomalDamage; }

void Bat::useSkill() { runSkill(_stateTime, _waitTime); }

void Bat::skillBegan() {
    skillLoan.set(*_collision, &CollisionWeapon::DAMAGE, _skillDamage).set(*_sp, &Sprite::picture, _skillSprite);
}

}  // namespace weapons::logic

namespace Game {
struct BaseBallBat : NewWeaponBase<weapons::logic::Bat> {};
}  // namespace Game
struct NetworkBaseBallBat : NetworkWeaponBase<weapons::logic::Bat> {};
struct FusionBaseBallBat : FusionWeaponBase<weapons::logic::Bat> {};
static const weapons::Families<Game::BaseBallBat, NetworkBaseBallBat, FusionBaseBallBat> registered;
