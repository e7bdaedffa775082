// What the pointer hooks are told: one finger, or the mouse, from the moment it touches until it is lifted.
#pragma once

#include "engine/core/object.h"

namespace engine {

struct Pointer {
    int finger = 0;
    Vec2 at, start;  // on the sheet: units, y up. `Rect::local` leads into a rectangle
    Vec2 step;       // since the last report
    bool dragging = false;
    Ref<Object> touched;  // the object that was hit first
};

}  // namespace engine
