// Turns its object for ever, also while the game is paused.
#pragma once

#include "engine/core/component.h"

class Turning : public engine::Behaviour {
public:
    float speed = 12;  // degrees a second, clockwise

    void start() override;
};
BOOST_DESCRIBE_STRUCT(Turning, (), (speed))
