/*
 * All chance comes from fraction, which uses up scripted values first and otherwise steps a 64-bit
 * state; ranges and points are scaled from it. So the seed and the order of calls fix every
 * result.
 */
#include "engine/services/random.h"

#include <algorithm>
#include <cmath>

#include "engine/core/device.h"

namespace engine {

Random::Random() : Random(device().options().seed) {}

// The inverted seed starts another sequence, and its state is its own: draws for looks do not
// shift those of Random.
LooksRandom::LooksRandom() : Random(~device().options().seed) {}

// SplitMix64, spelled out because the standard library's distributions differ from one maker to the next.
double Random::fraction() {
    if (!scripted_.empty()) {
        const double next = scripted_.front();
        scripted_.pop_front();
        return std::clamp(next, 0.0, std::nextafter(1.0, 0.0));
    }
    state_ += 0x9e3779b97f4a7c15;
    std::uint64_t bits = state_;
    bits = (bits ^ (bits >> 30)) * 0xbf58476d1ce4e5b9;
    bits = (bits ^ (bits >> 27)) * 0x94d049bb133111eb;
    bits ^= bits >> 31;
    // The top 53 bits, as many as a double holds exactly, so 1 is never reached.
    return double(bits >> 11) * 0x1p-53;
}

int Random::range(int low, int high) {
    if (high <= low) return low;
    // In 64 bits, since high - low may overflow an int. For range(1, 7) the count is 6, and a
    // fraction of 0.5 gives 1 + 3 = 4.
    const std::int64_t count = std::int64_t(high) - low;
    return int(low + std::int64_t(fraction() * double(count)));
}

float Random::range(float low, float high) { return float(low + fraction() * (double(high) - low)); }

Vec2 Random::insideUnitCircle() {
    while (true) {
        const Vec2 point{range(-1.0f, 1.0f), range(-1.0f, 1.0f)};
        if (point.squaredLength() <= 1) return point;
    }
}

Vec2 Random::insideUnitSphere() {
    while (true) {
        const Vec2 point = insideUnitCircle();
        const float depth = value();
        if (point.squaredLength() + depth * depth <= 1) return point;
    }
}

}  // namespace engine
