// For benchmarks that compare two things in alternating blocks.
#pragma once

#include <algorithm>
#include <ctime>
#include <vector>

namespace timing {

/// Of the processor, as the mean of so many calls of `step()`.
double secondsOfStep(auto& stepped, int steps) {
    const std::clock_t start = std::clock();
    for (int i = 0; i < steps; ++i) stepped.step();
    return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC / steps;
}

inline double median(std::vector<double> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

}  // namespace timing
