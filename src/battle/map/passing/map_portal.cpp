/*
 * Sends a fighter to the linked portal, then caps its speed and takes the toll. The fighter's own
 * device does this, while the rest and the effects are shown on both.
 */
#include "battle/map/passing/map_portal.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/harm/hit_rule.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {

const Registered<MapPortal> registered;

void brake(Fighter& fighter, float fastest) {
    // With 12 allowed, a fall at 20 has 8 too much; every part loses the same, so the limbs keep
    // their movement against each other.
    const Vec2 tooMuch = fighter.velocity() - fighter.velocity().limited(fastest);
    for (Body* const body : fighter.figure()) body->setVelocity(body->velocity() - tooMuch);
}

}  // namespace

void MapPortal::ResetMap() {
    gateway_ = {};
    looksSpent_ = false;
    cue("rest");
}

void MapPortal::step() {
    if (!roundHasBegun()) return;
    // Asked even without a partner, since this also counts down the rest.
    Fighter* const fighter = gateway_.traveller(*object);
    if (fighter && AutrePortal && !(needsStick && fighter->stick().isZero())) {
        showFor<&MapPortal::showPassage>(*fighter, fighter->position());
        AutrePortal->gateway_.receive(*fighter, AutrePortal->wayOut());
        brake(*fighter, AutrePortal->fastestExit);
        if (toll > 0) hurt(*fighter, toll, {.shieldSpares = false});
    }
    // Cues only on a change, and so serves the far end too, whose rest is set from here.
    if (std::exchange(looksSpent_, gateway_.rests()) != gateway_.rests()) cue(looksSpent_ ? "spent" : "rest");
}

void MapPortal::showPassage(Vec2 from) {
    if (AutrePortal) gateway_.showPassage(AutrePortal->gateway_, from, AutrePortal->wayOut(), portalCDTime);
}
