// The path of a body on the other device, as far as it has arrived.
#pragma once

#include "engine/network/pose/report.h"

namespace engine::poses {

class Track {
public:
    /// Where the original was, and how it came there.
    struct Point {
        Pose pose;
        Vec2 way;  // in its last step; none if it was put there
        float turn = 0;
        int leg = 0;  // two points on the same leg have no teleport between them
    };

    /// Steps rise from call to call.
    void add(std::int64_t step, const Report&, Grain);
    /// None while the original was hidden, or nothing is known of it.
    std::optional<Point> at(double when) const;

private:
    struct Sample {
        std::int64_t step = 0;
        bool shown = false;
        Pose pose;
        int leg = 0;
    };
    bool isMoving() const;
    Sample sampleAt(double when) const;

    std::vector<Sample> samples_;
    int teleports_ = 0;
};

}  // namespace engine::poses
