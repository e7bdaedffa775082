// One run through a tween: which round it is in, and which pieces of a sequence it has behind it.
#pragma once

#include "engine/core/tween.h"

namespace engine {

inline constexpr double timeSlack = 1e-5;  // so that 0.1 s are five steps, although a float cannot say 0.1

class Playback {
public:
    /// Asked before each piece, since the one before may have ended the whole.
    using GoesOn = std::function<bool()>;
    static constexpr double end = HUGE_VAL;

    explicit Playback(Tween);

    const Tween& tween() const { return tween_; }
    /// Shows it as it is so many seconds after its delay. True if that is its end; its `done` is left to the caller.
    bool showAt(double passed, const GoesOn&);

private:
    double length() const { return double(tween_.seconds) * tween_.loops; }
    void showRound(int round, float share, const GoesOn&);
    void goForward(double time, const GoesOn&);
    void goBack(double time, const GoesOn&);
    void rewind();

    Tween tween_;
    std::vector<Playback> pieces_;
    int round_ = 0;
    double time_ = 0;                        // of a sequence, within its round
    bool begun_ = false, finished_ = false;  // as a piece
};

}  // namespace engine
