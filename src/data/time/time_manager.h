// The reference clock of the boards.
#pragma once

#include "engine/services/date_time.h"

class TimeManager {
public:
    static TimeManager& Instance();

    /// No service gives a reference time, so this is the local clock.
    engine::DateTime CurrentTime() const;
    /// Stores the current time as the last one known.
    void RefeshTime();

    engine::DateTime targetTime;  // when the weekly boards close; the minimum date while no service names one
};
