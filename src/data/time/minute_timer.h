// Looks once a minute, paused or not, whether the daily notice is due.
#pragma once

#include "engine/core/schedule.h"

class MinuteTimer {
public:
    /// The first look is at once. Starting again changes nothing.
    void start();

private:
    engine::Pending ticking_;
};
