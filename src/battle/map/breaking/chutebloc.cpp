/*
 * Shrinks a block away once a fighter's touch has started its clock, where `time` says both
 * whether it has been touched and how far it has shrunk.
 */
#include "battle/map/breaking/chutebloc.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<chutebloc> registered;

constexpr float shrinkingSeconds = 4;
constexpr float lastSeconds = 0.05f;
}  // namespace

void chutebloc::StartFalling() {
    time = shrinkingSeconds;
    cue("touch");
}

void chutebloc::ResetMap() {
    time = 0;
    object->setScale({1, 1});
    object->setActive(true);
    cue("rest");
}

void chutebloc::step() {
    if (time <= 0) return;
    object->setScale(Vec2{1, 1} * (time / shrinkingSeconds));
    time -= stepSeconds;
    // While the block is in play its scale stays at or above 0.05 / 4 = 0.0125.
    if (time >= lastSeconds) return;
    cue("gone");
    object->setActive(false);
}

void chutebloc::contactBegin(const Contact& contact) {
    // `time == 0` lets the first touch through only; later ones would set the clock back to 4.
    if (time == 0 && running() && Fighter::above(*contact.object)) show<&chutebloc::StartFalling>();
}
