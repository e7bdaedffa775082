// A far layer of scenery that fills the screen: sky, hills, the frame at both sides.
#pragma once

#include <string>

#include "engine/visual/visual.h"

namespace engine {

/// It is too far away to grow when the camera zooms, so it is always copied, which is ten times faster than
/// stretching. It never shifts so far that its border shows. Its object's turn and scale do not count.
class Backdrop : public Visual {
public:
    std::string picture;
    float shift = 0;        // the share of the camera's way by which it slides past
    float viewHeight = 24;  // how many metres of it fill the screen's height

    void paint(Painter&, const Pose& seen) const override;
    void check(std::vector<std::string>& problems) const override;
};
BOOST_DESCRIBE_STRUCT(Backdrop, (Visual), (picture, shift, viewHeight))

}  // namespace engine
