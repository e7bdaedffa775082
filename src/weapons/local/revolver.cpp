/*
 * Registers the revolver as a weapon class; its behaviour comes from the shared logic.
 */
#include "weapons/logic/revolver.h"
#include "battle/weapon/kit.h"

namespace Game {

class Revolver : public NewWeaponBase<weapons::logic::Revolver> {};
BOOST_DESCRIBE_STRUCT(Revolver, (weapons::logic::Revolver), ())

static const engine::Registered<Revolver> registered;

}  // namespace Game
