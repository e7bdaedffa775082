#include "engine/network/pose/pose_clock.h"

#include <cmath>
#include <utility>

namespace engine::poses {
namespace {

constexpr int longestGap = 50;  // steps; beyond it, in either direction, the other's count is taken anew
constexpr int patience = 25;    // steps for which the clock only creeps

}  // namespace

std::optional<std::int64_t> PoseClock::arrived(int stamp, std::int64_t now) {
    const int ahead = stamp_ ? std::int16_t(stamp - *stamp_) : longestGap + 1;
    const bool follows = std::abs(ahead) <= longestGap;
    if (follows && ahead <= 0) return {};
    stamp_ = stamp;
    newest_ += follows ? ahead : longestGap;
    startsAnew_ = startsAnew_ || !follows;
    newestLate_ = double(now - newest_);
    late_ += *newestLate_ > late_ ? 0.19 : -0.01;
    return newest_;
}

double PoseClock::advance(std::int64_t now) {
    if (newestLate_) jumpIfOff(*std::exchange(newestLate_, std::nullopt));
    return double(now) - late_;
}

// A device that stalls loses steps for good. By creeping, 15 of them would take half a minute to make up.
void PoseClock::jumpIfOff(double late) {
    const double off = late - late_;
    early_ = off < -1 ? early_ + 1 : 0;
    tardy_ = off > 1 ? tardy_ + 1 : 0;
    if (early_ + tardy_ == 1 || std::abs(off) < std::abs(nearest_ - late_)) nearest_ = late;

    if (std::exchange(startsAnew_, false) || std::abs(off) > patience) late_ = late;
    else if (early_ + tardy_ >= patience) late_ = nearest_;
    else return;
    early_ = tardy_ = 0;
}

}  // namespace engine::poses
