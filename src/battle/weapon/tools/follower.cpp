#include "battle/weapon/tools/follower.h"

#include "engine/core.h"

namespace weapons {

static const engine::Registered<Follower> registered;

void Follower::SetTarget(engine::Object& followTarget) {
    _target = &followTarget;
    object->setPosition(followTarget.position() + offSet);
    object->restart();
}

void Follower::step() {
    if (_target && _target->activeInScene()) object->setPosition(_target->position() + offSet);
    else object->setActive(false);
}

void Follower::lateFrame() {
    if (_target) object->setPosition(_target->seenPose().position + offSet);
}

}  // namespace weapons
