/*
 * Registers the shared nest logic as a weapon whose constructor turns the rule noHurtSparesPecks
 * off.
 */
#include "battle/weapon/kit.h"
#include "weapons/logic/nest.h"

namespace Game {

class ChickenNest : public NewWeaponBase<weapons::logic::Nest> {
public:
    ChickenNest() { rules.noHurtSparesPecks = false; }
};
BOOST_DESCRIBE_STRUCT(ChickenNest, (weapons::logic::Nest), ())

static const engine::Registered<ChickenNest> registered;

}  // namespace Game
