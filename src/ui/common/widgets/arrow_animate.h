// Bobs its rectangle up and down, on game time. No template uses it at present.
#pragma once

#include "engine/core/component.h"

class ArrowAnimate : public engine::Behaviour {
public:
    float distance = 20;
    float speed = 20;  // units a second

    void start() override;
    void frame() override;

private:
    float currY = 0, baseY = 0;
};
BOOST_DESCRIBE_STRUCT(ArrowAnimate, (), (distance, speed))
