// A line through points: rays, ropes, aiming aids.
#pragma once

#include "engine/core/curve.h"
#include "engine/core/object.h"
#include "engine/visual/visual.h"

namespace engine {

class Line : public Visual {
public:
    std::vector<Vec2> points;
    bool local = false;    // the points are its object's own, not the world's
    Ref<Object> from, to;  // further points before the first and after the last, which follow these objects
    Curve width = 0.1f;    // in metres, from its start (0) to its end (1)
    Gradient colours = Colour{};
    float outline = 0;    // the dark line on both sides, in metres
    bool smooth = false;  // a curve through the points

    void paint(Painter&, const Pose& seen) const override;

private:
    std::vector<Vec2> way(const Pose& seen) const;
};
BOOST_DESCRIBE_STRUCT(Line, (Visual), (points, local, from, to, width, colours, outline, smooth))

}  // namespace engine
