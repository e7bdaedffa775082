/*
 * Binds the shared racket logic to the weapon base and registers the resulting class.
 */
#include "weapons/logic/racket.h"
#include "battle/weapon/kit.h"

namespace Game {

class Racket : public NewWeaponBase<weapons::logic::Racket> {};
BOOST_DESCRIBE_STRUCT(Racket, (weapons::logic::Racket), ())

static const engine::Registered<Racket> registered;

}  // namespace Game
