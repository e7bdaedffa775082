/*
 * Registers a bow that creaks some steps before the shot instead of together with it.
 */
#include "battle/weapon/kit.h"
#include "weapons/logic/bow.h"

class Arc : public Game::NewWeaponBase<weapons::logic::Bow> {
public:
    Arc() { rules.creaksBeforeShot = true; }
};
BOOST_DESCRIBE_STRUCT(Arc, (weapons::logic::Bow), ())

static const engine::Registered<Arc> registered;
