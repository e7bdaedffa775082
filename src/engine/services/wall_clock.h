// Today's date and the time of day: the<WallClock>().now(). Game time is elsewhere; a fight never looks at this clock.
#pragma once

#include <optional>

#include "engine/services/date_time.h"

namespace engine {

class WallClock {
public:
    DateTime now() const { return toLocal(utcNow()); }
    DateTime utcNow() const;
    DateTime toLocal(DateTime utc) const { return utc + offsetAt(utc); }
    DateTime toUtc(DateTime local) const;

    /// For tests: from now on the clock ignores the machine and goes on with the device's unscaled time.
    void set(DateTime utc, TimeSpan localOffset = {});
    /// For tests: a leap, as if the game had lain in a drawer.
    void advance(TimeSpan span);

private:
    struct Setting {
        DateTime utcAtStart;  // what it showed when the device's unscaled time was 0
        TimeSpan localOffset;
    };

    TimeSpan offsetAt(DateTime utc) const;

    std::optional<Setting> setting_;
};

}  // namespace engine
