// Push the stick, let it go: remembers that it was pushed, and which way.
#pragma once

#include <utility>

#include "engine/core/math.h"

namespace weapons {

class StickGesture {
public:
    /// A push that is no longer than `least` aims, but does not arm.
    void follow(engine::Vec2 stick, float least = 0) {
        if (stick.isZero()) return;
        last_ = stick;
        if (stick.length() > least) arm();
    }
    void arm() { armed_ = true; }
    /// Was it armed? It is not any more.
    bool take() { return std::exchange(armed_, false); }
    engine::Vec2 last() const { return last_; }

private:
    engine::Vec2 last_;
    bool armed_ = false;
};

}  // namespace weapons
