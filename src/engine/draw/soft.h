// Puts a frame into memory with the processor alone: no window, no display, no driver.
#pragma once

#include "engine/draw/crew.h"
#include "engine/draw/list.h"

namespace engine::draw {

struct Target {
    std::uint32_t* pixels;  // ARGB
    int width, height;
    int pitch;  // pixels from one row to the next
};

class Soft {
public:
    explicit Soft(int threads = Crew::usualSize()) : crew_(threads) {}
    void draw(const List&, Target);

private:
    Crew crew_;
};

/// One strip of the screen, from row `top` up to but not including `bottom`.
void drawRows(const List&, Target, int top, int bottom);

}  // namespace engine::draw
