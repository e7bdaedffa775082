// The few plain types that the drawing layer speaks in.
#pragma once

#include <cmath>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/colour.h"

namespace engine::draw {

struct Point {
    float x = 0, y = 0;
};

struct Box {
    float x = 0, y = 0, w = 0, h = 0;
};

using engine::Colour;

/// The dark line around all that can be touched.
inline constexpr Colour ink = Colour::hex(0x1c1d33);

/// Turns, scales, mirrors and moves: x' = a x + c y + e, y' = b x + d y + f.
/// `parent.moved(...).turned(...)` places a child in its parent's space.
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;

    Point operator()(Point p) const { return {a * p.x + c * p.y + e, b * p.x + d * p.y + f}; }

    Matrix operator*(const Matrix& m) const {
        const Point o = (*this)({m.e, m.f});
        return {a * m.a + c * m.b, b * m.a + d * m.b, a * m.c + c * m.d, b * m.c + d * m.d, o.x, o.y};
    }
    Matrix moved(float x, float y) const { return *this * Matrix{1, 0, 0, 1, x, y}; }
    Matrix scaled(float x, float y) const { return *this * Matrix{x, 0, 0, y, 0, 0}; }
    Matrix scaled(float s) const { return scaled(s, s); }
    Matrix turned(float radians) const {
        const float s = std::sin(radians), k = std::cos(radians);
        return *this * Matrix{k, s, -s, k, 0, 0};
    }
    Matrix inverse() const {
        const float n = 1 / (a * d - b * c);
        return {d * n, -b * n, -c * n, a * n, (c * f - d * e) * n, (b * e - a * f) * n};
    }
    /// How many units of the result one unit measures.
    float size() const { return std::sqrt(std::fabs(a * d - b * c)); }
};

}  // namespace engine::draw
