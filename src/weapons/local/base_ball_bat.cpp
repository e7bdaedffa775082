/*
 * Makes a weapon class out of the shared bat logic and registers it unchanged.
 */
#include "battle/weapon/kit.h"
#include "weapons/logic/bat.h"

namespace Game {

class BaseBallBat : public NewWeaponBase<weapons::logic::Bat> {};
BOOST_DESCRIBE_STRUCT(BaseBallBat, (weapons::logic::Bat), ())

static const engine::Registered<BaseBallBat> registered;

}  // namespace Game
