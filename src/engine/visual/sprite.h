// A picture in the world, with its pivot at its object.
#pragma once

#include <string>

#include "engine/visual/visual.h"

namespace engine {

class Sprite : public Visual {
public:
    static constexpr float asDrawn = -1;

    std::string picture;  // its path below assets/, without ending; empty shows nothing
    bool flipX = false, flipY = false;
    Vec2 offset;                  // of the pivot from the object, before flipping
    Vec2 size{asDrawn, asDrawn};  // in metres, each axis on its own; it grows and shrinks about the pivot
    bool tiled = false;           // fills `size` with copies instead of stretching
    float fill = 1;               // only this share is shown, from the left
    bool grey = false;
    bool still = false;  // for large upright scenery: stands on whole pixels and costs a tenth

    /// `size`, with the picture's own measure where it is `asDrawn`.
    Vec2 drawnSize() const;

    void paint(Painter&, const Pose& seen) const override;
    void check(std::vector<std::string>& problems) const override;
};
BOOST_DESCRIBE_STRUCT(Sprite, (Visual), (picture, flipX, flipY, offset, size, tiled, fill, grey, still))

}  // namespace engine
