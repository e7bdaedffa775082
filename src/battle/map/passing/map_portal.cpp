#include "battle/map/passing/map_portal.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {

const Registered<MapPortal> registered;

void brake(Fighter& fighter, float fastest) {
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
    if (!running()) return;
    if (Fighter* const fighter = gateway_.traveller(*object); fighter && AutrePortal) {
        MapPortal& exit = *AutrePortal;
        gateway_.send(*fighter, exit.gateway_, exit.object->pose().toWorld(exit.exitPoint), portalCDTime);
        brake(*fighter, exit.fastestExit);
    }
    if (std::exchange(looksSpent_, gateway_.rests()) != gateway_.rests()) cue(looksSpent_ ? "spent" : "rest");
}
