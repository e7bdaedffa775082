/*
 * Counts a shuttle through its moves and pauses on the deciding device. `step` sets the velocity
 * anew from the state each time, and `goOn` picks the next state when the count has run out.
 */
#include "battle/map/moving/movible_object.h"

#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<MovibleObject> registered;
}

void MovibleObject::ReCachePos() { _initPosition = object->localPosition(); }

void MovibleObject::ResetMap() {
    object->setLocalPosition(_initPosition);
    state = cacheState;
    // Of a pause of 100 steps, cacheSteps 30 leaves 70, and -20 makes it 120.
    stepsLeft_ = lengthOf(state) - cacheSteps;
    cue("rest");
}

void MovibleObject::step() {
    Body& body = object->need<Body>();
    // Pauses, and the time before the round, need no more than this.
    body.stop();
    if (!running()) return;
    if (stepsLeft_ <= 0) goOn();
    const Pose pose = object->pose();
    // Taking the position off again leaves only the direction, turned with the object.
    if (state <= SecondMove) body.setVelocity(pose.toWorld(state == FirstMove ? Moove1 : Moove2) - pose.position);
    else if (stepsLeft_ == warnSteps) showCue(state == LastPause ? "warn1" : "warn2");
    --stepsLeft_;
}

int MovibleObject::lengthOf(int ofState) const {
    switch (ofState) {
        case FirstMove: return time1Max;
        case MiddlePause: return timePauseMin;
        case SecondMove: return time2Max;
        default: return timePauseMax;
    }
}

void MovibleObject::goOn() {
    switch (state) {
        // A pause without length is passed over.
        case FirstMove: state = timePauseMin > 0 ? MiddlePause : SecondMove; break;
        case MiddlePause: state = SecondMove; break;
        case SecondMove: state = timePauseMax > 0 ? LastPause : FirstMove; break;
        default: state = FirstMove;
    }
    // Counts down from here, so a pause shorter than `warnSteps` gives no warning.
    stepsLeft_ = lengthOf(state);
    showCue(state <= SecondMove ? "move" : "rest");
}
