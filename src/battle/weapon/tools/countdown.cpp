/*
 * Counts in whole steps, so a time is converted once, in start, and then only lowered.
 */
#include "battle/weapon/tools/countdown.h"

#include "engine/core/device.h"

namespace weapons {

void Countdown::start(float seconds) {
    constexpr float longest = 3600;  // the time may come from the other device
    constexpr float rounding = 0.01f;
    // At least one step, so zero seconds still runs out. The rounding keeps 3.001 steps from
    // becoming four.
    steps_ = std::max(1, int(std::ceil(std::clamp(seconds, 0.0f, longest) / engine::stepSeconds - rounding)));
    over_ = false;
}

bool Countdown::step() {
    if (!running()) return false;
    over_ = --steps_ == 0;
    return over_;
}

bool Countdown::every(float seconds) {
    step();
    if (running()) return false;
    start(seconds);
    return true;
}

float Countdown::left() const { return float(steps_) * engine::stepSeconds; }

}  // namespace weapons
