// The shield: it stays up for a while after it is shown, and wards off damage, pushes and limpness.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Sprite;
}

class ShieldBubble : public engine::Behaviour {
public:
    float seconds = 1;
    engine::Ref<engine::Sprite> bubble;

    void struck();

    void enabled() override;
    void step() override;
    void frame() override;

private:
    int stepsLeft_ = 0;
};
BOOST_DESCRIBE_STRUCT(ShieldBubble, (), (seconds, bubble))
