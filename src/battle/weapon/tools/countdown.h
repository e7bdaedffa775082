// Counts steps down to zero, once.
#pragma once

namespace weapons {

class Countdown {
public:
    void start(float seconds);
    void stop() { *this = {}; }
    /// Once a step. True in the step in which it runs out.
    bool step();

    bool running() const { return steps_ > 0; }
    /// It has run out, and was neither started nor stopped since.
    bool over() const { return over_; }
    float left() const;

private:
    int steps_ = 0;
    bool over_ = false;
};

}  // namespace weapons
