// Counts steps down to zero, once.
#pragma once

namespace weapons {

/// In place of seconds.
inline constexpr float endless = -1;

class Countdown {
public:
    void start(float seconds);
    void startUnlessEndless(float seconds) { seconds < 0 ? stop() : start(seconds); }
    void stop() { *this = {}; }
    /// Once a step. True in the step in which it runs out.
    bool step();
    /// In place of `step`, for a pace: true at the first call after a `stop`, and from then on so often.
    bool every(float seconds);

    bool running() const { return steps_ > 0; }
    /// It has run out, and was neither started nor stopped since.
    bool over() const { return over_; }
    float left() const;

private:
    int steps_ = 0;
    bool over_ = false;
};

}  // namespace weapons
