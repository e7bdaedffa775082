/*
 * Checks every 60 real seconds whether a day has passed since the last notice fetch. The time of
 * that fetch is in the preference store, so the wait outlasts a restart.
 */
#include "data/time/minute_timer.h"

#include "data/player/stored.h"
#include "data/time/notice_client.h"
#include "data/time/waits.h"
#include "engine/core/device.h"
#include "engine/services/wall_clock.h"

namespace {

constexpr float minute = 60;

void fetchNoticeIfDue() {
    Stored<engine::DateTime> lastFetch("timer.24h");
    const engine::DateTime now = engine::the<engine::WallClock>().now();
    // Counts 24 hours, not dates: after 23:00, the next fetch is due at 23:00.
    if ((now - waits::begin(lastFetch)).days() < 1) return;

    // Stamped before the answer is known, so a failed fetch also waits a day.
    lastFetch = now;
    engine::the<NoticeClient>().fetch();
}

}  // namespace

void MinuteTimer::start() {
    if (ticking_.running()) return;
    ticking_ = engine::the<engine::Schedule>().call(nullptr, {.every = minute, .clock = engine::Clock::real, .key = {}},
                                                    fetchNoticeIfDue);
}
