/*
 * Times a turret's volleys and ends its bullets where they hit. A pause leads to the warning, the
 * warning to the shots, each a phase of its own, and the last shot back to the pause. Every device
 * shows the cue of a shot, but only the one that decides takes a bullet from the pool.
 */
#include "battle/map/making/map_laser.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<MapLaser> registered;
const Registered<MapLaserBullet> registeredBullet;
}  // namespace

float MapLaser::begin(int phase) {
    if (phase == Beginning) return _intervalTime - warningSeconds - _beginTime;
    // The last shot's own wait and the warning also lie between two volleys, so both come off the
    // pause to make the whole `_intervalTime`.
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
    // With 3 shots, phases 3, 4 and 5 fire; 6 is not below 3 + 3, so the turret rests.
    return phase + 1 < FirstShot + _shootCount ? phase + 1 : Resting;
}

void MapLaser::Shoot() {
    cue("shoot");
    if (!decides()) return;
    const Pose pose = object->pose();
    // A force over one step divided by the mass gives the speed.
    const Vec2 velocity = _shootPower * stepSeconds / _bulletPool->original->need<Body>().mass;
    _bulletPool->ShowAt(pose.toWorld(_bulletOffset), pose.angle, pose.toWorld(velocity) - pose.position);
}

void MapLaserBullet::contactBegin(const Contact& contact) {
    const bool struck = striker_.strike(contact, damage, rule).has_value();
    // Taken away on his own device too, it would be gone there before it had reached him.
    if (const Fighter* const fighter = Fighter::withPart(*contact.object); fighter && !fighter->decides())
        return object->setActive(false);
    SceneGameobjectPool::takeBack(*object, /*withPuff*/ !struck);
}
