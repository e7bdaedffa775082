// Racket: for a while it swats by itself, over the head and down on the side where the stick last pointed.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

class Racket : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _speed = 9000;  // force for each second of a step

private:
    void useSkill() override;
    void stepHeld() override;

    BOOST_DESCRIBE_CLASS(Racket, (Logic), (_stateTime, _waitTime, _speed), (), ())
};

}  // namespace weapons::logic
