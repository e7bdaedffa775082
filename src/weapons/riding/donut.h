// Donut: its wielder vanishes into a ring that the stick steers through the air, and that hurts who is in it.
// The black one cannot be touched, the blue one slows all inside, and in the red one he is hurt more himself.
#pragma once

#include "battle/weapon/logic.h"

namespace Game {
enum class DonutType { blackSkill, blueSkill, redSkill };
}

namespace weapons::logic {

class Donut : public Logic {
public:
    float _stateTime = 5;
    float _waitTime = 4;
    float _percentageDamage = 1.2f;
    std::array<float, 3> _skillSpeed{5, 5, 5};  // this and the next by kind
    std::array<Ref<engine::Object>, 3> _skills;
    std::string _fireClip, _splashClip;

private:
    void created() override;
    void useSkill() override { runSkill(_stateTime, _waitTime); }
    void stepHeld() override;
    void skillBegan() override;
    void everyStep() override;

    void sway(const Blow&);
    engine::Object& ring() const { return *_skills.at(kind()); }

    Vec2 rolledTo_;
    int swaySteps_ = 0;  // for which a blow still throws him, ring and all

    BOOST_DESCRIBE_CLASS(Donut, (Logic),
                         (_stateTime, _waitTime, _percentageDamage, _skillSpeed, _skills, _fireClip, _splashClip), (),
                         ())
};

}  // namespace weapons::logic
