/*
 * Lets hinged parts give way when a joint breaks, and hangs them up again at the map's reset. Both
 * kinds hand the broken joint to `givesWay`, which either mends it or lets them go: one vanishes
 * at once, the other switches off its joints and collider, falls, and is hidden later. Both resets
 * end in the base class, which needs the poses that were stored at creation.
 */
#include "battle/map/breaking/map_joint.h"

#include "battle/fighter/fighter.h"
#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<MapJoint> registered;
const Registered<CheckJointActive> registeredVanishing;
const Registered<MapJointDisableCollider> registeredFalling;

constexpr float fallingSeconds = 5;
constexpr int loadLingers = 25;
}  // namespace

void MapJoint::created() {
    for (Body* const body : object->allBelow<Body>()) homes_.push_back({body, body->object->pose()});
}

void MapJoint::ResetMap() {
    object->setActive(false);
    for (const auto& [body, pose] : homes_) body->object->setPose(pose.position, pose.angle);
    for (Joint* const joint : object->allBelow<Joint>()) joint->setOn(true);
    object->setActive(true);
    cue("rest");
}

bool MapJoint::givesWay(Joint& broken) const {
    const auto isToBlame = [this](const Collider* other) {
        // Something that is no part of a fighter is to blame at any height; a fighter only when he
        // is higher than this object, so not when he bumps it from below.
        const Fighter* const fighter = Fighter::withPart(*other->object);
        return !fighter || fighter->position().y > object->position().y;
    };
    // Where this device does not decide, the joint is mended whatever touches it.
    const bool holds = !decides() || std::ranges::none_of(object->need<Collider>().touching(), isToBlame);
    if (holds) broken.setOn(true);
    return !holds;
}

void CheckJointActive::Vanish() {
    const Collider& collider = object->need<Collider>();
    for (const float along : {-0.35f, 0.0f, 0.35f})
        traps::puffAt(object->pose().toWorld(collider.offset + Vec2{along * collider.size.x, 0}));
    cue("break");
    object->setActive(false);
}

void CheckJointActive::ResetMap() {
    loadedFor_ = 0;
    MapJoint::ResetMap();
}

void CheckJointActive::step() {
    if (!decides()) return;
    // Each step with a fighter on it refills the count to 25, so "rest" is shown only after 25
    // empty steps in a row. Feet that are back after 10 do not show "load" again.
    if (traps::fightersOn(object->need<Collider>()).empty()) {
        if (loadedFor_ > 0 && --loadedFor_ == 0) showCue("rest");
    } else if (std::exchange(loadedFor_, loadLingers) == 0) {
        showCue("load");
    }
}

void CheckJointActive::jointBroke(Joint& joint) {
    if (givesWay(joint)) show<&CheckJointActive::Vanish>();
}

void MapJointDisableCollider::HideCollider() {
    for (Joint* const joint : object->all<Joint>()) {
        traps::puffAt(object->pose().toWorld(joint->anchor));
        joint->setOn(false);
    }
    object->need<Collider>().setOn(false);
    cue("break");
    after(fallingSeconds, &MapJointDisableCollider::HideGameObject);
}

void MapJointDisableCollider::HideGameObject() { object->setActive(false); }

void MapJointDisableCollider::ResetMap() {
    // A call to `HideGameObject` left over from a fall less than 5 seconds ago would switch the
    // restored object off again.
    cancelCalls();
    object->need<Collider>().setOn(true);
    MapJoint::ResetMap();
}

void MapJointDisableCollider::jointBroke(Joint& joint) {
    // The collider doubles as the mark of having torn off: once it is off, further broken joints
    // change nothing.
    if (object->need<Collider>().on() && givesWay(joint)) show<&MapJointDisableCollider::HideCollider>();
}
