/*
 * Wraps the shared logic of the twin hammers in a weapon class and registers it.
 */
#include "battle/weapon/kit.h"
#include "weapons/logic/hammers.h"

namespace Game {

class DoubleHammer : public NewWeaponBase<weapons::logic::Hammers> {};
BOOST_DESCRIBE_STRUCT(DoubleHammer, (weapons::logic::Hammers), ())

static const engine::Registered<DoubleHammer> registered;

}  // namespace Game
