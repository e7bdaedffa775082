// The base of whatever is seen or touched on a screen, and its two plainest kinds.
#pragma once

#include "engine/core/colour.h"
#include "engine/interface/rect.h"

namespace engine {
namespace draw {
class Canvas;
}

struct Paint {
    draw::Canvas& canvas;
    draw::Matrix place;  // from the rectangle's upper left corner (y down) to pixels
    Vec2 size;           // of the rectangle

    void area(draw::Box, Colour) const;
};

struct Graphic : Behaviour {
    Colour colour;
    bool touch = false;  // takes the touches that fall into the rectangle, so nothing below gets them
    Vec2 reach;          // the target is larger than the rectangle by this: at the sides, and above and below

    Rect& rect() const { return object->need<Rect>(); }
    virtual void paint(const Paint&) {}
    void check(std::vector<std::string>& problems) const override;

protected:
    /// Pixels for each unit once this stands still. While it grows or shrinks the answer stays
    /// the same, so that no picture is made for a size that lasts one frame.
    float density(const Paint&);

private:
    float last_ = 0, steady_ = 0;
};
BOOST_DESCRIBE_STRUCT(Graphic, (), (colour, touch, reach))

/// Draws nothing and takes touches: dimmers, catchers, large targets.
struct TouchArea : Graphic {
    TouchArea() { touch = true; }
};
BOOST_DESCRIBE_STRUCT(TouchArea, (Graphic), ())

/// An area of one colour: dimmers, lines.
struct Plain : Graphic {
    void paint(const Paint&) override;
};
BOOST_DESCRIBE_STRUCT(Plain, (Graphic), ())

}  // namespace engine
