/*
 * Registers the throwing axe as a weapon class built on the shared axe logic.
 */
#include "battle/weapon/kit.h"
#include "weapons/logic/axe.h"

namespace Game {

class VikingAxe : public NewWeaponBase<weapons::logic::Axe> {};
BOOST_DESCRIBE_STRUCT(VikingAxe, (weapons::logic::Axe), ())

static const engine::Registered<VikingAxe> registered;

}  // namespace Game
