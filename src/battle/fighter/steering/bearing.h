// What can be seen of a fighter's steering besides the poses of its bodies. It fits into one byte.
#pragma once

#include <algorithm>
#include <cstdint>

namespace battle {

/// A stick that is held for a jump or a shield.
struct Hold {
    int steps = 0;
    bool up = false;

    bool operator==(const Hold&) const = default;
};

struct Bearing {
    bool facesRight = true;
    bool walks = false;
    Hold hold;

    std::uint8_t packed() const {
        return facesRight | walks << 1 | hold.up << 2 | std::min(hold.steps, mostSteps) << 3;
    }
    static Bearing unpacked(std::uint8_t bits) {
        return {bool(bits & 1), bool(bits & 2), {int(bits >> 3 & mostSteps), bool(bits & 4)}};
    }

private:
    static constexpr int mostSteps = 31;
};

}  // namespace battle
