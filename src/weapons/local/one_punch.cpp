/*
 * Registers a weapon class that takes all its behaviour from the shared punches logic.
 */
#include "battle/weapon/kit.h"
#include "weapons/logic/punches.h"

class OnePunch : public Game::NewWeaponBase<weapons::logic::Punches> {};
BOOST_DESCRIBE_STRUCT(OnePunch, (weapons::logic::Punches), ())

static const engine::Registered<OnePunch> registered;
