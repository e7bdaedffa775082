// Rocket: its wielder is gone, and a rocket flies off from his head, steered by the stick. Where it bursts he is back,
// and dizzy unless the blast has met somebody.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

class Rocket : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _speed = 30;
    Ref<Bullet> _rocketEffect, _explosion;

private:
    static constexpr float turnShare = 0.1f;
    static constexpr float dizzySeconds = 2;

    void useSkill() override;
    void skillBegan() override;
    void skillRanOut() override { _rocketEffect->endIn(0); }
    void stepThrown() override;
    void bulletEnded(Bullet&, Vec2 at) override;
    void touched(const engine::Contact&) override;
    void roundEnded() override;

    void land(Vec2 at);

    BOOST_DESCRIBE_CLASS(Rocket, (Logic), (_stateTime, _waitTime, _speed, _rocketEffect, _explosion), (), ())
};

}  // namespace weapons::logic
