// Push the stick, let it go: remembers that it was pushed, and which way.
#pragma once

#include <utility>

#include "engine/core/math.h"

namespace weapons {

class StickGesture {
public:
    void follow(engine::Vec2 stick) {
        if (stick.isZero()) return;
        last_ = stick;
        arm();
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
