#include "battle/map/making/map_laser.h"

#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<MapLaser> registered;
const Registered<MapLaserBullet> registeredBullet;
}  // namespace

float MapLaser::begin(int phase) {
    if (phase == Beginning) return _intervalTime - warningSeconds - _beginTime;
    if (phase == Resting) return _intervalTime - warningSeconds - _shootintervalTime;
    if (phase == Warning) {
        cue("warn");
        return warningSeconds;
    }
    Shoot();
    return _shootintervalTime;
}

int MapLaser::phaseAfter(int phase) const {
    if (phase < Warning) return Warning;
    return phase + 1 < FirstShot + _shootCount ? phase + 1 : Resting;
}

void MapLaser::Shoot() {
    const Pose pose = object->pose();
    Object& bullet = _bulletPool->ShowAt(pose.toWorld(_bulletOffset), pose.angle);
    bullet.need<Body>().force(pose.toWorld(_shootPower) - pose.position);
    cue("shoot");
}

void MapLaserBullet::contactBegin(const Contact& contact) {
    if (!striker_.strike(contact, damage, rule)) traps::puffAt(object->position());
    object->setActive(false);
}
