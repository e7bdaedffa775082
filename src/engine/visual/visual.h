// What everything seen in the world has in common, and how several such things are drawn as one.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/colour.h"
#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

class Painter;

/// Has a place in the order of drawing.
class Sorted : public Component {
public:
    int order = 0;  // higher is nearer; among equals, the one that was made later

    Sorted();
    std::uint64_t serial() const { return serial_; }

private:
    std::uint64_t serial_;
};
BOOST_DESCRIBE_STRUCT(Sorted, (Component), (order))

/// Its fields may be written at any time; the next frame shows them. `setOn(false)` hides it alone.
class Visual : public Sorted {
public:
    Colour colour;      // multiplies the picture's colours; its opacity fades them
    float flash = 0;    // 1 turns it white
    bool glow = false;  // adds light instead of covering

    virtual void paint(Painter&, const Pose& seen) const = 0;
    void enter() override;
    void leave() override;

private:
    std::size_t listedAt_ = 0;
};
BOOST_DESCRIBE_STRUCT(Visual, (Sorted), (colour, flash, glow))

/// All that is seen here and below is sorted among itself and stands in the world as one thing, at this `order`:
/// one fighter is wholly in front of the other. Of groups inside each other, the outermost one sorts.
class SortGroup : public Sorted {
public:
    Colour tint;  // multiplies all of it
    float flash = 0;
    bool grey = false;
};
BOOST_DESCRIBE_STRUCT(SortGroup, (Sorted), (tint, flash, grey))

/// The device's list of what is shown, so that drawing never visits hidden objects or those with nothing to show.
struct ShownVisuals {
    std::vector<Visual*> all;  // in no order
    std::uint64_t made = 0;
};

}  // namespace engine
