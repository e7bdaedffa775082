/*
 * Answers a foot with a puff, a cue and a throw: jumpX turns with the object, jumpY stays upright.
 */
#include "battle/map/moving/map_jump_object.h"

#include "battle/map/traps.h"
#include "engine/core.h"

using namespace engine;

namespace {
const Registered<MapJumpObject> registered;
}

void MapJumpObject::PlayEffect(Vec2 position) {
    traps::puffAt(position);
    cue("throw");
}

Vec2 MapJumpObject::bounceFoot(Vec2 at) {
    PlayEffect(at);
    return object->right() * jumpX + Vec2{0, jumpY};
}
