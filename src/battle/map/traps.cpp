/*
 * Shared helpers for pieces: sounds, puffs, pushes, and finding who touches a collider.
 */
#include "battle/map/traps.h"

#include "battle/fighter/body/fling.h"
#include "battle/fighter/fighter.h"
#include "battle/map/making/scene_pool.h"
#include "battle/map/map_reset.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_source.h"

using namespace engine;

namespace traps {

void soundAt(std::string_view sound, Vec2 place) { the<Sound>().play(sound, {.side = sideOnScreen(place)}); }

void puffAt(Vec2 place) {
    const MapReset* const map = MapReset::current();
    // A map without the effect shows no puff.
    if (map && map->_effectPool) map->_effectPool->ShowEffect(place);
}

void show(Object* object, bool isShown) {
    if (object) object->setActive(isShown);
}

void flingFrom(Fighter& fighter, Vec2 place, float speed) {
    constexpr Vec2 lift{0, 0.6f};
    // A fighter straight to the right gets (1, 0.6), made unit length: at speed 10 about (8.6,
    // 5.1). A speed of 0 or less does nothing.
    if (speed > 0) fling(fighter, ((fighter.position() - place).unit() + lift).unit() * speed);
}

std::vector<Fighter*> fightersOn(const Collider& collider) {
    std::vector<Fighter*> fighters;
    for (const Collider* const other : collider.touching()) {
        // Several parts of one fighter may touch, hence the search; what belongs to no fighter
        // gives null and is passed over.
        Fighter* const fighter = Fighter::withPart(*other->object);
        if (fighter && std::ranges::count(fighters, fighter) == 0) fighters.push_back(fighter);
    }
    return fighters;
}

}  // namespace traps
