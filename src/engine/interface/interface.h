// All screens of one device: the canvases that they hang on, their drawing, and what lies under a finger.
#pragma once

#include "engine/interface/graphic.h"

namespace engine {

/// The top of a tree of rectangles. Each scene brings its own, which goes with it.
struct Canvas : Behaviour {
    int order = 0;  // higher is nearer

    void enabled() override;
    void disabled() override;
};
BOOST_DESCRIBE_STRUCT(Canvas, (), (order))

/// `the<Interface>()`
class Interface {
public:
    /// The canvas of the scene on screen; none if it has none.
    Object* root() const;
    /// The layer above all others of the root, for lists that open over their neighbours.
    Object* raised();

    /// Depth first, in the order of the children, so what comes later lies above. All of it covers the world.
    void draw(draw::Canvas&) const;
    /// Draws what lies on a page, shown or not, and throws the result away: its pictures and words stay.
    static void drawUnseen(const Object& page);
    /// The uppermost object that takes touches at this pixel.
    Object* hit(draw::Point pixel) const;

private:
    friend struct Canvas;
    std::vector<Ref<Canvas>> canvases_;  // from back to front
    Ref<Object> raised_;
};

}  // namespace engine
