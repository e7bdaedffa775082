/*
 * Holds its object at an offset from a target. Enabling it looks up wielder, body and worn part
 * and puts it in place; after that each step moves it: swept if it has a body, gliding if it has
 * lag, else set outright. Without an active target it switches itself off.
 */
#include "battle/weapon/tools/follower.h"

#include "engine/core.h"

using namespace engine;

namespace weapons {
namespace {

const Registered<Follower> registered;

constexpr float longestSweep = 3;  // beyond this its target has been teleported

}  // namespace

void Follower::SetTarget(Object& followTarget) {
    // Off and on again, so that enabled places it at the new target. A worn part takes precedence
    // there and replaces this target.
    object->setActive(false);
    _target = &followTarget;
    object->setActive(true);
}

void Follower::enabled() {
    wielder_ = Fighter::above(*object);
    body_ = object->get<Body>();
    if (body_) body_->sameEverywhere = true;
    if (part && wielder_) _target = wielder_->part(*part).object;
    if (_target) putBeside(_target->pose());
}

bool Follower::mirrored() const { return sided && wielder_ && !wielder_->facesRight(); }

Vec2 Follower::placeBeside(const Pose& target) const {
    return target.position + offSet.scaled({mirrored() ? -1.0f : 1.0f, 1}).turned(turns ? target.angle : 0);
}

void Follower::putBeside(const Pose& target) {
    object->setPose(placeBeside(target), turns ? target.angle : object->angle());
}

void Follower::step() {
    if (!_target || !_target->activeInScene()) return object->setActive(false);
    if (sided) object->setTilt({0, mirrored() ? 180.0f : 0.0f});

    const Vec2 place = placeBeside(_target->pose());
    // Without lag the share is 1, the whole way; with a lag of four steps it is a fifth of what
    // remains, each step.
    const float share = stepSeconds / (stepSeconds + lag);
    if (body_) sweep(place, share);
    else if (lag > 0) object->follow(mix(object->position(), place, share), turns ? _target->angle() : object->angle());
    else putBeside(_target->pose());
}

void Follower::sweep(Vec2 place, float share) {
    // The target has this step's way still before it.
    const Body* const carrier = _target->get<Body>();
    const Vec2 way = (place - body_->position() + (carrier ? carrier->velocity() * stepSeconds : Vec2{})) * share;
    if (way.length() > longestSweep) return putBeside(_target->pose());
    body_->moveBy(way);
    if (turns) body_->turnTo(_target->angle());
}

void Follower::lateFrame() {
    // Between steps the target is drawn at its seen pose, so a rigid follower without a body is
    // put there too.
    if (_target && !body_ && lag == 0) putBeside(_target->seenPose());
}

}  // namespace weapons
