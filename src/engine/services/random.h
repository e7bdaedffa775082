// Chance: the<Random>().range(1, 7) throws a die. The same seed gives the same numbers on every machine.
#pragma once

#include <cstdint>
#include <deque>
#include <initializer_list>
#include <iterator>
#include <utility>

#include "engine/core/math.h"

namespace engine {

class Random {
public:
    /// Starts from the device's seed.
    Random();
    explicit Random(std::uint64_t seed) : state_(seed) {}
    void reseed(std::uint64_t seed) { state_ = seed; }

    /// `low` to `high`, without `high`; `low` if there is nothing between them.
    int range(int low, int high);
    /// `low` to `high`, both included.
    float range(float low, float high);
    /// 0 to 1.
    float value() { return range(0.0f, 1.0f); }
    bool chance(float probability) { return fraction() < probability; }
    Vec2 insideUnitCircle();
    /// Seen from the front: nearer to the middle, on average, than a point in the circle.
    Vec2 insideUnitSphere();

    /// One of the list's entries; none of an empty list.
    template <class List>
    auto* pick(List& list) {
        return std::empty(list) ? nullptr : &list[range(0, int(std::size(list)))];
    }

    template <class List>
    void shuffle(List& list) {
        for (int left = int(std::size(list)); left > 1; --left) std::swap(list[left - 1], list[range(0, left)]);
    }

    /// For tests: the next draws fall at these fractions of their ranges, 0 the lowest outcome and 1 the highest.
    void script(std::initializer_list<double> fractions) { scripted_.insert(scripted_.end(), fractions); }

private:
    double fraction();  // 0 to just below 1

    std::uint64_t state_;
    std::deque<double> scripted_;
};

/// For what is only seen or heard (particles, pitch, shaking): a fight must not depend on whether it is shown.
class LooksRandom : public Random {
public:
    LooksRandom();
};

}  // namespace engine
