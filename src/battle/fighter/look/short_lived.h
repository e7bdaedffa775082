// Destroys its object after a while: for effects that are made once and left to themselves.
#pragma once

#include "engine/core/component.h"

class ShortLived : public engine::Behaviour {
public:
    float seconds = 1;

    void created() override;
};
BOOST_DESCRIBE_STRUCT(ShortLived, (), (seconds))
