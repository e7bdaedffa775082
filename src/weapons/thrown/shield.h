// Throwing shield: thrown along the stick, it bowls over whom it meets, turns back and snaps onto the hand.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

/// Grows its object, holds it for a while and shrinks it away: the whirl round the flying shield.
class BouclierAbility : public engine::Behaviour {
public:
    float _shieldTime = 1;  // at full size
    float sizeMax = 1;
    float growFactor = 0.25f;  // in each step
    Ref<engine::Object> _transShield;
    float _shieldRotateSpeed = 0;  // degrees a step

    void enabled() override;
    void step() override;

private:
    float size = 0;
    float _shieldTempTime = 0;
};
BOOST_DESCRIBE_STRUCT(BouclierAbility, (), (_shieldTime, sizeMax, growFactor, _transShield, _shieldRotateSpeed))

class Shield : public Logic {
public:
    int _coldTime = 200;  // steps, from the catch
    int _maxCollsionCount = 6;
    float _maxShotTime = 0.4f;
    float _normalDamage = 0.05f;
    float _skillDamage = 0.1f;
    float shotSpeed = 150;   // the throw's impulse
    float backSpeed = 15;    // the share of its way back that it covers in a second
    float _flyMaterial = 0;  // how much it bounces in flight
    float maniment = 100;    // it is steered along the stick
    Ref<Throw> piece;

private:
    void begin() override;
    void useSkill() override;
    void skillBegan() override;
    void stepHeld() override;
    void touched(const engine::Contact&) override;

    Vec2 YoyoPower;  // the way of the next throw
    Countdown aimLock_;
    int _tempCollsionTime = 0;

    BOOST_DESCRIBE_CLASS(Shield, (Logic),
                         (_coldTime, _maxCollsionCount, _maxShotTime, _normalDamage, _skillDamage, shotSpeed, backSpeed,
                          _flyMaterial, maniment, piece),
                         (), ())
};

}  // namespace weapons::logic
