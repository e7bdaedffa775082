#include "battle/map/map_reset.h"

#include "battle/map/making/scene_pool.h"
#include "engine/core.h"
#include "framework/global.h"

namespace {
const engine::Registered<MapReset> registered;
}

MapReset* MapReset::current() { return engine::the<engine::Ref<MapReset>>(); }

void MapReset::enabled() { engine::the<engine::Ref<MapReset>>() = this; }

engine::Vec2 MapReset::startPoint(int playerIndex) const {
    const auto index = std::size_t(playerIndex);
    return index < playerPositions.size() ? playerPositions[index] : Global::mapDefaultPosition.at(index);
}

void MapReset::ResetMap() {
    // Pools destroy their copies on the way. What was never shown, such as a pool's original, has nothing to undo.
    const std::vector<MapSubComponent*> found = object->allBelow<MapSubComponent>(engine::Among::all);
    for (MapSubComponent* const piece : std::vector<engine::Ref<MapSubComponent>>(found.begin(), found.end()))
        if (piece && piece->showings() > 0) piece->ResetMap();
}
