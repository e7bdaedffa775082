/*
 * Time is kept in UTC and made local by an offset looked up for the moment in question. Until set
 * is called it comes from the system clock; afterwards from a stored start plus the device's real
 * time, with one fixed offset.
 */
#include "engine/services/wall_clock.h"

#include <chrono>
#include <ctime>

#include "engine/core/device.h"

namespace engine {
namespace {
TimeSpan sinceStart() { return TimeSpan::fromSeconds(device().time(Clock::real)); }
}  // namespace

DateTime WallClock::utcNow() const {
    if (setting_) return setting_->utcAtStart + sinceStart();
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::ticksPerSecond>>;
    const auto since1970 = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::fromUnixSeconds(0) + TimeSpan{std::chrono::duration_cast<Ticks>(since1970).count()};
}

// Asked twice, since summer time may begin between the first guess and the true moment.
DateTime WallClock::toUtc(DateTime local) const { return local - offsetAt(local - offsetAt(local)); }

TimeSpan WallClock::offsetAt(DateTime utc) const {
    if (setting_) return setting_->localOffset;
    const std::time_t seconds = utc.unixSeconds();
    std::tm local{};
    return localtime_r(&seconds, &local) ? TimeSpan::fromSeconds(double(local.tm_gmtoff)) : TimeSpan{};
}

// Set to 12:00:00 when the device has run for 40 s, it stores 11:59:20, so utcNow gives 12:00:00
// at once.
void WallClock::set(DateTime utc, TimeSpan localOffset) { setting_ = Setting{utc - sinceStart(), localOffset}; }

// This also cuts an unset clock loose from the machine's time and zone.
void WallClock::advance(TimeSpan span) { set(utcNow() + span, offsetAt(utcNow())); }

}  // namespace engine
