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
    std::string _axeClip;

private:
    enum class Way { Flying, Stuck, Back };

    void begin() override;
    void useSkill() override;
    void stepHeld() override;
    void touched(const engine::Contact&) override;
    void everyStep() override;
    void WeaponBack();
    bool is(Way way) const { return phase() == Phase::Running && way_ == way; }

    // Shown
    void fly(Vec2 impulse);
    void stickAndBurst(Vec2 at, float size);
    void turnBack();

    Way way_ = Way::Back;
    Countdown wayTime_;
    float size_ = 1;
    bool _throwIsLeft = false;

    BOOST_DESCRIBE_CLASS(Axe, (Logic),
                         (_stateTime, _waitTime, _throwSpeed, _retrunspeed, _maxScale, _stayTime, _explosionDamage,
                          _normalDamage, _collisionEffect, _collisionWeapon, shaft, _axeClip),
                         (), (fly, stickAndBurst, turnBack))
};

}  // namespace weapons::logic
