/*
 * Puts a running map back to the start of a round: the pools first, then each piece that has been
 * shown. The seeded form lends the shared random source to that work, so that devices with one
 * seed draw the same lots.
 */
#include "battle/map/map_reset.h"

#include "battle/map/making/scene_pool.h"
#include "engine/core.h"
#include "engine/services/random.h"
#include "framework/global.h"

namespace {
const engine::Registered<MapReset> registered;
}

MapReset* MapReset::current() { return engine::the<engine::Ref<MapReset>>(); }

void MapReset::enabled() { engine::the<engine::Ref<MapReset>>() = this; }

engine::Vec2 MapReset::startPoint(int playerIndex) const {
    const auto index = std::size_t(playerIndex);
    // A negative index becomes huge as `size_t`, and so takes the default too.
    return index < playerPositions.size() ? playerPositions[index] : Global::mapDefaultPosition.at(index);
}

void MapReset::ResetMap() {
    const std::vector<MapSubComponent*> pieces = object->allBelow<MapSubComponent>(engine::Among::all);
    for (MapSubComponent* const piece : pieces)
        if (auto* const pool = dynamic_cast<SceneGameobjectPool*>(piece)) pool->ResetGameobjectPool();
    for (MapSubComponent* const piece : pieces) {
        // What was never shown, such as a pool's original, has nothing to undo.
        if (piece->showings() == 0) continue;
        // Keeps the piece's own `start` from resetting it again.
        piece->wasReset_ = true;
        piece->ResetMap();
    }
}

void MapReset::ResetMap(unsigned seed) {
    engine::Random& random = engine::the<engine::Random>();
    engine::Random own = std::exchange(random, engine::Random(seed));
    ResetMap();
    // Later draws go on as if the reset had drawn nothing.
    random = std::move(own);
}
