// Baseball bat: for a while it is an iron club with spikes, and strikes harder.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

class Bat : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _skillDamage = 0.1f;
    float _nomalDamage = 0.05f;
    std::string _skillSprite;
    Ref<engine::Sprite> _sp;

private:
    void begin() override;
    void useSkill() override;
    void skillBegan() override;

    BOOST_DESCRIBE_CLASS(Bat, (Logic), (_stateTime, _waitTime, _skillDamage, _nomalDamage, _skillSprite, _sp), (), ())
};

}  // namespace weapons::logic
