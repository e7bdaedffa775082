/*
 * Joins the shared umbrella logic to the weapon base and registers the class, without changes.
 */
#include "battle/weapon/kit.h"
#include "weapons/logic/umbrella.h"

namespace Game {

class WeaponUmbrella : public NewWeaponBase<weapons::logic::Umbrella> {};
BOOST_DESCRIBE_STRUCT(WeaponUmbrella, (weapons::logic::Umbrella), ())

static const engine::Registered<WeaponUmbrella> registered;

}  // namespace Game
