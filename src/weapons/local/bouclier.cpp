/*
 * Registers the shared shield logic as a weapon class, with no rules changed.
 */
#include "battle/weapon/kit.h"
#include "weapons/logic/shield.h"

class Bouclier : public Game::NewWeaponBase<weapons::logic::Shield> {};
BOOST_DESCRIBE_STRUCT(Bouclier, (weapons::logic::Shield), ())

static const engine::Registered<Bouclier> registered;
