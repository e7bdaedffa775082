/*
 * In each step, throws down those live fighters this device decides for who have reached the map's
 * ceiling height. Each is marked by player index as thrown for half a second. The static
 * `throwing` reads that mark from the ceiling enabled last, so other code can ask without knowing
 * the object.
 */
#include "battle/map/ceiling.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/map/map_reset.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace battle {

static const Registered<Ceiling> registered;

void Ceiling::enabled() { the<Ref<Ceiling>>() = this; }

std::optional<Vec2> Ceiling::throwing(const Fighter& fighter) {
    const Ceiling* const ceiling = the<Ref<Ceiling>>();
    if (!ceiling || device().time() >= ceiling->thrownUntil_[fighter.playerIndex]) return std::nullopt;
    // Down, and turned by 30 degrees towards x = 0: on the left, a speed of 8 becomes about (4,
    // -6.9).
    return Vec2{0, -ceiling->throwBack}.turned(fighter.position().x < 0 ? 30 : -30);
}

void Ceiling::step() {
    constexpr double moment = 0.5;
    const float height = MapReset::current()->ceiling;
    for (const Fighter* const fighter : Fighters::Instance().all()) {
        if (!fighter->live() || !fighter->decides() || fighter->position().y < height) continue;
        // Has to come before the velocities are set, since `throwing` returns nothing for a
        // fighter without a current mark.
        thrownUntil_[fighter->playerIndex] = device().time() + moment;
        fighter->playerDirection->SetColTime(0);  // he rises no more before he has landed
        for (Body* const body : fighter->figure()) body->setVelocity(*throwing(*fighter));
    }
}

}  // namespace battle
