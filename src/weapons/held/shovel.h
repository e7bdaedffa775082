// Shovel, held in both hands: one mighty heave that throws the earth off its blade. Heaped with earth, it is ready.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

class Shovel : public Logic {
public:
    float _stateTime = 1;
    float _waitTime = 4;
    float _throwSpeed = 3000;  // the force of the heave
    float clodSpeed = 18;
    std::string _skillSprite;
    Ref<engine::Sprite> _sp;
    Ref<engine::Object> _firePoint;
    Ref<Pool> clods;

private:
    void useSkill() override;
    void phaseBegan(Phase) override;

    // Shown
    void fling(Vec2 from, Vec2 way);

    Loan& heap_ = loan();

    BOOST_DESCRIBE_CLASS(Shovel, (Logic),
                         (_stateTime, _waitTime, _throwSpeed, clodSpeed, _skillSprite, _sp, _firePoint, clods), (), ())
};

}  // namespace weapons::logic
