// What one frame consists of: a list of shapes. The game fills it through
// `Canvas`; `Soft` (processor) and `Card` (graphics card) put it on the screen.
#pragma once

#include <array>

#include "engine/draw/picture.h"

namespace engine::draw {

/// A straight border on the screen. A point is inside where a x + b y + c >= 0,
/// which is also its distance from the border in pixels.
struct Edge {
    float a, b, c;
    bool soft;  // one pixel of smoothing; hard where two shapes must join without a seam

    /// Keeps what lies on the right hand when walking from p to q (y points down).
    /// Walking back gives exactly the opposite numbers, so neighbours never leave a gap.
    static Edge along(Point p, Point q, bool soft) {
        const float length = std::hypot(q.x - p.x, q.y - p.y);
        if (length == 0) return {0, 0, 1e6f, soft};  // cuts nothing
        const float a = (p.y - q.y) / length, b = (q.x - p.x) / length;
        return {a, b, -(a * (p.x + q.x) / 2 + b * (p.y + q.y) / 2), soft};
    }
    float distance(Point p) const { return a * p.x + b * p.y + c; }
};

/// A piece of a picture. Everything is one of these: a sprite, a letter, a
/// particle, a panel's corner, a piece of a line, a sector of a cooldown.
struct Shape {
    const Level* level;
    Matrix toLevel;                  // from screen pixels to the level's pixels
    std::array<Point, 4> corners;    // on the screen, clockwise, cut hard
    std::array<float, 4> tint;       // red, green, blue, opacity; premultiplied
    float flash;                     // 0 to 1: how much white covers the picture
    int order;                       // higher is nearer
    std::uint32_t firstEdge, edges;  // further borders, all of which cut
};

struct List {
    std::vector<Shape> shapes;
    std::vector<Edge> edges;
};

}  // namespace engine::draw
