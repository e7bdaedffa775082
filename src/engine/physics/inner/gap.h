// How far two shapes are apart, and where they first touch along a way.
#pragma once

#include <box2d/b2_shape.h>

#include <optional>

#include "engine/physics/inner/units.h"

namespace engine::physics {

class Shape;

struct Gap {
    float width = b2_maxFloat;
    b2Vec2 point{0, 0};   // on the second shape
    b2Vec2 normal{0, 0};  // from the first to the second; zero deep inside each other

    bool closed() const { return width < 1e-4f; }
};

Gap gapBetween(const b2Shape& first, const b2Transform& firstPlace, const Shape& second,
               const b2Transform& secondPlace);
Gap gapBetween(const Shape& first, const b2Transform& firstPlace, const Shape& second, const b2Transform& secondPlace);

struct Touch {
    float share;  // of the way, 0 to 1
    Gap gap;
};

/// Goes on by as much as the gap allows, so nothing is skipped. `way` is the most that the gap can shrink in all.
std::optional<Touch> firstTouch(float way, const auto& gapAt) {
    constexpr float leastStride = 0.01f;
    for (float share = 0;;) {
        const Gap gap = gapAt(share);
        if (gap.closed()) return Touch{share, gap};
        if (share == 1 || gap.width > way * (1 - share)) return std::nullopt;
        share = std::min(1.0f, share + std::max(std::max(gap.width, leastStride) / way, 1e-5f));
    }
}

}  // namespace engine::physics
