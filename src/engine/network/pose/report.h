// What one message says of the bodies of one group, and its bits.
#pragma once

#include <optional>

#include "engine/core/math.h"
#include "engine/network/pose/bits.h"

namespace engine::poses {

/// How exactly poses travel: a metre has 2^`metreBits` units, a whole turn 2^`turnBits`.
struct Grain {
    int metreBits, turnBits;
};
inline constexpr Grain fighterGrain{8, 10};  // 4 mm, also at the end of a limb
inline constexpr Grain weaponGrain{8, 11};
inline constexpr Grain mapGrain{10, 14};  // or slow platforms and great wheels would move in jerks

struct PackedPose {
    int x = 0, y = 0, turn = 0;

    static PackedPose of(Vec2 position, float angle, Grain);
    Pose open(Grain) const;
    friend bool operator==(const PackedPose&, const PackedPose&) = default;
};

inline constexpr int teleportBits = 3;

struct Report {
    enum Kind { asBefore, hidden, there };

    Kind kind = asBefore;
    PackedPose pose;
    std::optional<int> teleports;  // the body's count, in the first steps after one
};

/// A body that is near the one before it takes 32 bits of a fighter's grain, one that is as before a single bit.
void write(BitWriter&, std::span<const Report>, Grain);
std::vector<Report> read(BitReader&, Grain);

}  // namespace engine::poses
