// A few letters in the world, such as the count on a bomb.
#pragma once

#include <string>

#include "engine/visual/visual.h"

namespace engine {

/// The middle of its first line lies at its object. It stays readable where its object is mirrored.
class WorldText : public Visual {
public:
    std::string text;
    float size = 1;        // in metres; capitals are 0.7 of it high
    float outline = 0.1f;  // the dark line around the letters, as a share of `size`
    float align = 0.5f;    // 0 starts at the object, 1 ends there

    void paint(Painter&, const Pose& seen) const override;
};
BOOST_DESCRIBE_STRUCT(WorldText, (Visual), (text, size, outline, align))

}  // namespace engine
