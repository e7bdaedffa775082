#include "battle/map/map_reset.h"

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
    for (MapSubComponent* const piece : object->allBelow<MapSubComponent>(engine::Among::all)) piece->ResetMap();
}
