// Which step of the other device its copies show: the newest for which 19 of 20 poses arrive in time.
// The steps of two devices have nothing in common; only how their difference varies counts.
#pragma once

#include <cstdint>
#include <optional>

namespace engine::poses {

class PoseClock {
public:
    /// A message with these 16 bits of its step is there for the own step `now`. Its full step, unless it was
    /// overtaken.
    std::optional<std::int64_t> arrived(int stamp, std::int64_t now);
    /// Once in each own step.
    double advance(std::int64_t now);
    std::int64_t newest() const { return newest_; }

private:
    void jumpIfOff(double late);

    std::optional<int> stamp_;
    std::int64_t newest_ = 0;
    double late_ = 0;                   // steps
    std::optional<double> newestLate_;  // of what has arrived since the last step
    bool startsAnew_ = false;
    int early_ = 0, tardy_ = 0;  // steps running in which poses came so
    double nearest_ = 0;         // the lateness among those that is least off
};

}  // namespace engine::poses
