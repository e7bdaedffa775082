// Whether the player can see the game and steer it.
#pragma once

#include "engine/core/event.h"

namespace engine {

/// `the<Presence>()`
struct Presence {
    bool hasFocus = true;       // what is typed goes to this window
    bool inBackground = false;  // the window is minimised
    Event<> onChange;

    void set(bool Presence::*field, bool value) {
        if (std::exchange(this->*field, value) != value) onChange();
    }
};

}  // namespace engine
