// Sits at a weapon's far end and makes a fast swing seen and heard.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Line;
}
class Fighter;

namespace weapons {

class Swing : public engine::Behaviour {
public:
    std::string sound = "swing_big";
    engine::Ref<engine::Line> trail;

    void enabled() override;
    void step() override;

private:
    void soundStrike(engine::Vec2 before, engine::Vec2 here);

    engine::Ref<Fighter> wielder_;
    engine::Vec2 before_;
    bool hasMoved_ = false;
    double nextStrike_ = 0;
};
BOOST_DESCRIBE_STRUCT(Swing, (), (sound, trail))

}  // namespace weapons
