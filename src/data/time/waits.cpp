/*
 * Keeps a wait from growing when the clock is set back: a start that lies in the future is
 * replaced by the present.
 */
#include "data/time/waits.h"

#include "engine/core/device.h"
#include "engine/services/wall_clock.h"

using engine::DateTime;

namespace waits {

DateTime begin(DateTime stored, DateTime now, const std::function<void(DateTime)>& store) {
    if (stored <= now) return stored;
    store(now);
    return now;
}

DateTime begin(Stored<DateTime>& stored) {
    return begin(stored, engine::the<engine::WallClock>().now(), [&](DateTime now) { stored = now; });
}

bool isOverMidnight(Stored<DateTime>& stored) {
    const DateTime now = engine::the<engine::WallClock>().now();
    // A start in the future becomes today here, so it does not count as a new day.
    if (begin(stored).date() == now.date()) return false;
    stored = now;
    return true;
}

}  // namespace waits
