/*
 * Turns a body evenly, and the other way after each `_changeTime`.
 */
#include "battle/map/moving/map_snake.h"

#include "engine/core.h"
#include "engine/physics.h"
#include "engine/services/random.h"

using namespace engine;

namespace {
const Registered<MapSnake> registered;
}

void MapSnake::ResetMap() {
    object->need<Body>().stop();
    object->setLocalAngle(0);
    // Instead of the base's reset, which would begin with Left each time.
    EnterPhase(the<Random>().chance(0.5f) ? Left : Right);
}

float MapSnake::begin(int) {
    // A reset before the start stays silent.
    if (roundHasBegun()) cue("turn");
    return _changeTime;
}

void MapSnake::during(int phase, float) {
    object->need<Body>().setAngularVelocity((phase == Left ? _moveRotate : -_moveRotate) / stepSeconds);
}
