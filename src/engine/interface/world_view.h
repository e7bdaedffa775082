// Shows things of the world on a page: a figure, sprites, particles.
#pragma once

#include "engine/interface/graphic.h"

namespace engine {

/// Paints what hangs below its object without a rectangle of its own, with that object's origin at the rectangle's
/// pivot. `colour` tints all of it. The camera leaves these things out.
struct WorldView : Graphic {
    float metre = 100;  // in units

    void paint(const Paint&) override;
};
BOOST_DESCRIBE_STRUCT(WorldView, (Graphic), (metre))

}  // namespace engine
