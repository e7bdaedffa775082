// Viking axe: thrown, it spins and grows, sticks where it hits, bursts the harder the larger it is, and comes back.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

class Axe : public Logic {
public:
    float _stateTime = 4;  // the longest flight
    float _waitTime = 2;
    float _throwSpeed = 20;   // an impulse
    float _retrunspeed = 20;  // a force
    float _maxScale = 4;      // it grows by `_stateTime` / `_maxScale` a second
    float _stayTime = 0.5f;
    float _explosionDamage = 0.05f;  // for each unit of its size
    float _normalDamage = 0.05f;
    Ref<Bullet> _collisionEffect;  // the burst
    Ref<CollisionWeapon> _collisionWeapon;
    Ref<engine::Collider> shaft;
    Ref<Throw> piece;

private:
    void begin() override;
    void useSkill() override;
    void phaseBegan(Phase) override;
    void stepHeld() override;
    void touched(const engine::Contact&) override;
    void everyStep() override;

    // Shown
    void burst(Vec2 at, float size);

    float size_ = 1;

    BOOST_DESCRIBE_CLASS(Axe, (Logic),
                         (_stateTime, _waitTime, _throwSpeed, _retrunspeed, _maxScale, _stayTime, _explosionDamage,
                          _normalDamage, _collisionEffect, _collisionWeapon, shaft, piece),
                         (), ())
};

}  // namespace weapons::logic
