// The tracks of a clip: what is written where, at which time.
#pragma once

#include "engine/core/object.h"

namespace engine {

class Json;
class Reader;

/// Writes one track's value for a time.
using Drive = std::function<void(float time)>;

/// In a template, an object with a member for each track:
///     "Arm/Hand.angle": [[0, 10], [0.5, 40]]         also x, y, at, scale, tilt, active; ".angle" is its own object's
///     "Icon:Sprite.colour": [[0, "sun"], [1, "ink"]] any described field, or "on"; one axis as in "Board:Rect.at.x"
///     "Icon.active": false                           one value that holds throughout
/// Fractional numbers, points and colours glide from key to key; everything else changes at its key.
class Tracks {
public:
    void readFrom(const Json&, Reader&);
    /// The time of the last key.
    float length() const { return length_; }
    /// Paths start at `from`. A track that leads nowhere or has the wrong values is left out and told in `problems`.
    std::vector<Drive> bind(Object& from, bool smooth, std::vector<std::string>& problems) const;

private:
    std::shared_ptr<const Json> tracks_;  // shared by all copies of the template; each is a list of keys
    float length_ = 0;
};

}  // namespace engine
