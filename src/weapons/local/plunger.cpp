/*
 * Turns the shared plunger logic into a registered weapon class and adds nothing to it.
 */
#include "weapons/logic/plunger.h"
#include "battle/weapon/kit.h"

namespace Game {

class Plunger : public NewWeaponBase<weapons::logic::Plunger> {};
BOOST_DESCRIBE_STRUCT(Plunger, (weapons::logic::Plunger), ())

static const engine::Registered<Plunger> registered;

}  // namespace Game
