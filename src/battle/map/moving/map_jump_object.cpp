#include "battle/map/moving/map_jump_object.h"

#include "battle/map/traps.h"
#include "engine/core.h"

namespace {
const engine::Registered<MapJumpObject> registered;
}

void MapJumpObject::PlayEffect(engine::Vec2 position) {
    traps::puffAt(position);
    cue("throw");
}

float MapJumpObject::bounceFoot(engine::Vec2 at) {
    PlayEffect(at);
    return jumpY;
}
