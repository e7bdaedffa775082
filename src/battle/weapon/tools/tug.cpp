/*
 * Pulls a fighter along a rope by making up, with each call, a quarter of the speed he lacks in
 * that direction.
 */
#include "battle/weapon/tools/tug.h"

#include "battle/fighter/fighter.h"

void weapons::tug(const Fighter& fighter, engine::Vec2 rope, float speed) {
    constexpr float share = 0.25f;  // of the speed that is lacking
    if (rope.length() <= 1) return;
    const float lacking = speed * std::log(rope.length()) - dot(fighter.velocity(), rope.unit());
    if (lacking <= 0) return;
    // The mass in the impulse cancels out, so heavy and light parts gain the same speed.
    for (engine::Body* const part : fighter.figure()) part->impulse(rope.unit() * (lacking * share * part->mass));
}
