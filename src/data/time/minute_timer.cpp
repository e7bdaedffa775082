#include "data/time/minute_timer.h"

#include "data/player/stored.h"
#include "data/time/notice_client.h"
#include "engine/core/device.h"
#include "engine/services/wall_clock.h"

namespace {

constexpr float minute = 60;

void fetchNoticeIfDue() {
    Stored<engine::DateTime> lastFetch("timer.24h");
    const engine::DateTime now = engine::the<engine::WallClock>().now();
    // A time in the future was stored under a wrong clock, and must not hold the notice back until then.
    if (now >= lastFetch.get() && (now - lastFetch.get()).days() < 1) return;

    lastFetch = now;
    engine::the<NoticeClient>().fetch();
}

}  // namespace

void MinuteTimer::start() {
    if (_ticking.running()) return;
    _ticking = engine::the<engine::Schedule>().call(nullptr, {.every = minute, .clock = engine::Clock::real, .key = {}},
                                                    fetchNoticeIfDue);
}
