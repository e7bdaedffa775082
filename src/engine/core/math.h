// Points, directions and poses in the plane. Lengths are metres, angles degrees, counter-clockwise.
#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

constexpr float radians(float degrees) { return degrees * (std::numbers::pi_v<float> / 180); }
constexpr float degrees(float radians) { return radians * (180 / std::numbers::pi_v<float>); }

struct Vec2 {
    float x = 0, y = 0;

    friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    friend constexpr Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
    friend constexpr Vec2 operator*(float f, Vec2 a) { return a * f; }
    friend constexpr Vec2 operator/(Vec2 a, float f) { return {a.x / f, a.y / f}; }
    friend constexpr bool operator==(Vec2, Vec2) = default;
    constexpr Vec2& operator+=(Vec2 b) { return *this = *this + b; }
    constexpr Vec2& operator-=(Vec2 b) { return *this = *this - b; }
    constexpr Vec2& operator*=(float f) { return *this = *this * f; }

    /// Each axis by its own factor.
    constexpr Vec2 scaled(Vec2 by) const { return {x * by.x, y * by.y}; }
    constexpr float squaredLength() const { return x * x + y * y; }
    float length() const { return std::sqrt(squaredLength()); }
    /// Too short to have a direction.
    constexpr bool isZero() const { return squaredLength() < 1e-10f; }
    /// Of length 1; zero stays zero.
    Vec2 unit() const { return isZero() ? Vec2{} : *this / length(); }
    Vec2 limited(float longest) const { return length() > longest ? unit() * longest : *this; }
    /// From the x axis, -180 to 180.
    float angle() const { return degrees(std::atan2(y, x)); }
    Vec2 turned(float angle) const {
        if (angle == 0) return *this;
        const float sin = std::sin(radians(angle)), cos = std::cos(radians(angle));
        return {x * cos - y * sin, x * sin + y * cos};
    }
};

constexpr float dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
constexpr float cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
inline float distance(Vec2 a, Vec2 b) { return (a - b).length(); }
inline Vec2 direction(float angle) { return Vec2{1, 0}.turned(angle); }

/// `share` of the way from one value to the other. Shares beyond 0 to 1 overshoot.
template <class V>
constexpr V mix(const V& from, const V& to, float share) {
    return from + (to - from) * share;
}
/// Like `mix`, but never beyond either end.
template <class V>
constexpr V lerp(const V& from, const V& to, float share) {
    return mix(from, to, std::clamp(share, 0.f, 1.f));
}
inline float moveTowards(float from, float to, float most) { return from + std::clamp(to - from, -most, most); }
inline Vec2 moveTowards(Vec2 from, Vec2 to, float most) {
    return distance(from, to) <= most ? to : from + (to - from).unit() * most;
}
/// The shortest turn from one angle to the other, -180 to 180.
inline float turnBetween(float from, float to) { return std::remainder(to - from, 360.f); }

/// An upright rectangle.
struct Area {
    Vec2 min, max;

    static constexpr Area around(Vec2 middle, Vec2 size) { return {middle - size / 2, middle + size / 2}; }
    constexpr Vec2 size() const { return max - min; }
    constexpr Vec2 middle() const { return (min + max) / 2; }
    constexpr bool contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
};

/// Where something stands in the plane: stretched first, then turned, then moved.
struct Pose {
    Vec2 position;
    float angle = 0;
    Vec2 stretch{1, 1};  // negative where mirrored

    bool mirrored() const { return (stretch.x < 0) != (stretch.y < 0); }
    Vec2 toWorld(Vec2 local) const { return position + local.scaled(stretch).turned(angle); }
    Vec2 toLocal(Vec2 world) const { return unstretched((world - position).turned(-angle)); }
    float angleToWorld(float local) const { return angle + (mirrored() ? -local : local); }
    float angleToLocal(float world) const { return mirrored() ? angle - world : world - angle; }
    /// Takes this pose's stretch out again; an axis that is squeezed to nothing is left as it is.
    Vec2 unstretched(Vec2 v) const {
        return {stretch.x != 0 ? v.x / stretch.x : v.x, stretch.y != 0 ? v.y / stretch.y : v.y};
    }
    /// The world pose of a child that has `local` in this one.
    Pose operator*(const Pose& local) const {
        return {toWorld(local.position), angleToWorld(local.angle), stretch.scaled(local.stretch)};
    }
};

}  // namespace engine
