/*
 * Puts a fighter out when he touches it, or flings him back with a puff and a sound if the
 * settings let kill zones bounce. Whatever belongs to no fighter is ignored.
 */
#include "battle/map/harming/endgame.h"

#include "battle/fighter/body/fling.h"
#include "battle/fighter/fighter.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/map/traps.h"
#include "battle/settings/game_setting_helper.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {

const Registered<endgame> registered;

/// A weapon that is worn in place of the feet counts as a part of the body.
Fighter* fallen(const Object& touched) {
    const bool wornAsLeg = touched.name.find("FireLeg") != std::string::npos;
    return wornAsLeg ? Fighter::above(touched) : Fighter::withPart(touched);
}

}  // namespace

void endgame::contactBegin(const Contact& contact) {
    Fighter* const fighter = fallen(*contact.object);
    if (!fighter) return;
    // Leaves here in the deadly case, so nothing below happens to a fighter who is out.
    if (!GameSettingHelper::Instance().killZonesBounce()) return fighter->die();
    fling(*fighter, throwBack);
    // The ceiling sets this count to 0 to stop a fighter from rising; here it gets the value for
    // the ground instead.
    fighter->playerDirection->SetColTime(PlayerDirection::groundSteps);
    traps::puffAt(contact.object->position());
    traps::soundAt("spring_pad", contact.object->position());
}
