// What steers a fighter, as plain data: an on-screen stick, the network or the computer player writes it.
#pragma once

#include <boost/describe/enum.hpp>

#include "engine/core/math.h"

enum class StickSide { Left, Right };
BOOST_DESCRIBE_ENUM(StickSide, Left, Right)

struct StickInput {
    static constexpr float fullLength = 0.25f;

    engine::Vec2 stick;     // at most `fullLength` long; only its direction steers
    bool touching = false;  // a finger is on the stick, be it in the very middle
    bool twoHand = false;   // jump and shield come from buttons, not from a stick held up or down
};
