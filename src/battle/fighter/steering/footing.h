// What a fighter has to hold on to besides the ground under his feet: it tells the steering whether he may jump, pull
// or brake.
#pragma once

#include <optional>

#include "engine/core/math.h"
#include "engine/core/ref.h"

class Fighter;

namespace battle {

class Footing {
public:
    void take(Fighter&);
    void reset() { restingSteps_ = 0; }
    void step();

    /// He lies on his back, on his enemy or on his own weapon, or that is wedged in a slot. He would not get ground
    /// under his feet again.
    bool isPropped() const;
    /// Against a wall on that side, and hardly moving along it.
    bool hangsOnWall(float side) const;
    /// The velocity of the floor that he runs on; none past an edge. A runner flies for most of a stride, so near the
    /// ground is on it.
    std::optional<engine::Vec2> floor() const;

private:
    engine::Ref<Fighter> fighter_;
    engine::Vec2 restingPlace_;
    int restingSteps_ = 0;
};

}  // namespace battle
