// Addition that stops at the ends of int's range, so that a full purse never wraps into debt.
#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

constexpr int saturatedSum(int a, int b) {
    using Limits = std::numeric_limits<int>;
    return int(std::clamp<std::int64_t>(std::int64_t{a} + b, Limits::min(), Limits::max()));
}
