/*
 * Adds the shortfall to each part alike, so the figure keeps whatever speed it has sideways.
 */
#include "battle/fighter/body/fling.h"

#include "battle/fighter/fighter.h"
#include "engine/physics/body.h"

void fling(const Fighter& fighter, engine::Vec2 velocity) {
    const engine::Vec2 way = velocity.unit();
    // Wanting 10 upwards while rising at 4 leaves 6 to add.
    const float missing = velocity.length() - dot(fighter.velocity(), way);
    if (missing <= 0 || !fighter.decides()) return;
    for (engine::Body* const body : fighter.figure()) body->setVelocity(body->velocity() + way * missing);
}
