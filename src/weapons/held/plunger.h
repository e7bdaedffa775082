// Plunger: it charges ahead by itself, sticks to a head, and drags it about until the skill is over.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

/// The sucker. It lets go whenever it is hidden: at the skill's end, in a disarm, at a reset.
class PlungerTrigger : public engine::Behaviour {
public:
    Ref<engine::Tie> _joint;  // a rubber band, since a hinge that closes over a distance tears
    Ref<engine::Object> stuckLook;
    float _damage = 0;

    void stickTo(Fighter&);
    bool isStuck() const { return _joint->partner; }

    void disabled() override;
};
BOOST_DESCRIBE_STRUCT(PlungerTrigger, (), (_joint, stuckLook, _damage))

class Plunger : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _speed = 9000;  // force for each second of a step
    Ref<PlungerTrigger> _point;
    std::string stickSound;

private:
    void useSkill() override;
    void stepHeld() override;
    void touched(const engine::Contact&) override;

    // Shown
    void suck(Fighter*);

    BOOST_DESCRIBE_CLASS(Plunger, (Logic), (_stateTime, _waitTime, _speed, _point, stickSound), (), ())
};

}  // namespace weapons::logic
