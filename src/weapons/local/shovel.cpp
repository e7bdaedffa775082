/*
 * Gives the shared shovel logic a weapon class of its own and registers that.
 */
#include "weapons/logic/shovel.h"
#include "battle/weapon/kit.h"

namespace Game {

class Shovel : public NewWeaponBase<weapons::logic::Shovel> {};
BOOST_DESCRIBE_STRUCT(Shovel, (weapons::logic::Shovel), ())

static const engine::Registered<Shovel> registered;

}  // namespace Game
