// The surface that all screens lie on.
#pragma once

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/draw/types.h"

namespace engine {

struct Margins {
    float left = 0, right = 0, top = 0, bottom = 0;
};

/// `the<Sheet>()`. In units: 720 high or 1280 wide, whichever leaves more room.
struct Sheet {
    static constexpr Vec2 least{1280, 720};

    Vec2 size = least;
    float density = 1;  // pixels for each unit
    Margins unsafe;     // what the phone's shape takes away
    float growth = 1;   // how much figures and tiles grow on tall screens
    Event<> onReshape;

    /// To a window of so many pixels.
    void resize(int width, int height);
    int pixelWidth() const { return int(std::lround(size.x * density)); }
    int pixelHeight() const { return int(std::lround(size.y * density)); }

    /// Points of the sheet count from its lower left corner, pixels from the upper left one.
    Vec2 fromPixel(draw::Point pixel) const { return {pixel.x / density, size.y - pixel.y / density}; }
    draw::Point toPixel(Vec2 point) const { return {point.x * density, (size.y - point.y) * density}; }
    /// Where the main camera shows that place of the fight.
    Vec2 fromWorld(Vec2 place) const;
};

}  // namespace engine
