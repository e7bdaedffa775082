// Revolver: the arm stands stiff along the stick while every loaded round leaves, one after another.
// The rounds float over the wielder's head and come back one by one.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

class Revolver : public Logic {
public:
    float _fireInterval = 0.5f;
    float _speed = 9;
    float _addbulletInterval = 1;
    Ref<Pool> _bulletPool;
    std::vector<Ref<engine::Object>> _skills;  // one picture for each round of the magazine
    Ref<engine::Object> _firePoint;

    int BulletNum() const { return _bulletNum; }

private:
    void begin() override;
    void becameReady() override;
    void useSkill() override;
    void stepHeld() override;
    void fire();

    // Shown
    void load(int rounds);

    int _bulletNum = 0;
    bool _addBullet = false;  // it has been fired, and is not filled all at once any more
    Countdown nextShot_;
    Countdown nextRound_;

    BOOST_DESCRIBE_CLASS(Revolver, (Logic),
                         (_fireInterval, _speed, _addbulletInterval, _bulletPool, _skills, _firePoint), (), ())
};

}  // namespace weapons::logic
