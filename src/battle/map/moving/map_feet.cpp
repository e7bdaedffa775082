/*
 * Gives a wandering piece its foot: the base moves the object sideways and runs the phases, and
 * this lowers or lifts the foot below it. That and the treading on levers happen in `during`, so
 * only on the deciding device; the toes turn on every device.
 */
#include "battle/map/moving/map_feet.h"

#include "battle/map/breaking/map_joint.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/visual/sprite.h"

using namespace engine;

namespace {
const Registered<MapFeet> registered;

constexpr float shortestLever = 2;  // nearer to the hinge, the foot stands on both arms
}  // namespace

void MapFeet::created() {
    MapWanderer::created();
    liftedHeight_ = _objFeet->localPosition().y;
}

void MapFeet::ResetMap() {
    MapWanderer::ResetMap();
    _objFeet->setLocalPosition({0, liftedHeight_});
}

void MapFeet::step() {
    MapWanderer::step();
    turnToes();
}

// By where it has gone, which the device that only follows it can see too.
void MapFeet::turnToes() {
    const float gone = object->position().x - std::exchange(lastX_, object->position().x);
    // Less than half a usual step counts as standing, so the toes keep their way while it stamps.
    if (std::abs(gone) < _moveSpeed * stepSeconds / 2) return;
    for (Sprite* const sprite : _objFeet->all<Sprite>()) sprite->flipX = gone < 0;
}

void MapFeet::setStaying(bool isStay) { sole->setActive(isStay); }

void MapFeet::during(int phase, float share) {
    MapWanderer::during(phase, share);
    const float goal = phase == Staying ? 0 : liftedHeight_;
    const float height = _objFeet->localPosition().y;
    // The whole height takes `_feetDownTime`: 5 high in 0.25 seconds is 20 a second, up as well as
    // down.
    if (height != goal)
        _objFeet->setLocalPosition({0, moveTowards(height, goal, liftedHeight_ * stepSeconds / _feetDownTime)});
    if (phase == Staying) treadOnLevers();
}

void MapFeet::treadOnLevers() {
    for (const Collider* const collider : sole->need<Collider>().touching()) {
        if (!collider->object->get<MapJoint>()) continue;
        const float arm = object->position().x - collider->object->position().x;
        // With the foot 3 to the right of the hinge, this gives -leverSpeed; to the left,
        // +leverSpeed.
        if (std::abs(arm) > shortestLever) collider->body()->setAngularVelocity(std::copysign(leverSpeed, -arm));
    }
}
