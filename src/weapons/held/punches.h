// Thousand punches: a fist on each hand, and for a while a hail of fists along the aim.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

class Punches : public Logic {
public:
    float _cdTime = 8;
    float _skillTime = 3;
    float _punchIntervalTime = 0.05f;
    float _moveSpeed = 0.2f;  // of a punch, in each step
    Ref<Pool> _punchArray;

private:
    void useSkill() override;
    void stepHeld() override;

    Vec2 _throwDirection;  // of this whole barrage
    Countdown nextPunch_;

    BOOST_DESCRIBE_CLASS(Punches, (Logic), (_cdTime, _skillTime, _punchIntervalTime, _moveSpeed, _punchArray), (), ())
};

}  // namespace weapons::logic
