/*
 * Registers the plain weapon's class with the engine during static initialisation.
 */
#include "battle/weapon/kit.h"

static const engine::Registered<Game::PlainWeapon> registered;
