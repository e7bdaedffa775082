/*
 * Turns times into Unix stamps and back, and runs a clock of its own. GetTimeStamp reads the wall
 * clock at each call, whereas the VyrTimeUtils functions add the engine's real running time to a
 * start moment noted once.
 */
#include "framework/util/dates.h"

#include "engine/core/device.h"
#include "engine/services/wall_clock.h"

using engine::DateTime;
using engine::the;
using engine::WallClock;

namespace Common::DateUtil {

std::int64_t GetTimeStamp(bool inSeconds) { return GetTimeStamp(the<WallClock>().utcNow(), inSeconds); }

std::int64_t GetTimeStamp(DateTime time, bool inSeconds) {
    return inSeconds ? time.unixSeconds() : time.unixMilliseconds();
}

DateTime GetFromTimeStampSeconds(std::int64_t seconds) {
    return the<WallClock>().toLocal(DateTime::fromUnixSeconds(seconds));
}

}  // namespace Common::DateUtil

namespace VyrTimeUtils {
namespace {

engine::TimeSpan sinceStart() { return engine::TimeSpan::fromSeconds(engine::device().time(engine::Clock::real)); }

// Taking off the time already run makes the moment of first use unimportant: first asked at
// 12:00:10, ten seconds into the run, it holds 12:00:00.
struct Start {
    DateTime utc = the<WallClock>().utcNow() - sinceStart();
};

DateTime utcNow() { return the<Start>().utc + sinceStart(); }

}  // namespace

std::int64_t CurrentTimeMillis() { return utcNow().unixMilliseconds(); }

double GetTimeSpan(double milliseconds) { return double(CurrentTimeMillis()) - milliseconds; }

std::string CurrentTime(bool showMillis) {
    return the<WallClock>().toLocal(utcNow()).toText(showMillis ? "yyyy-MM-dd HH:mm:ss fff" : "yyyy-MM-dd HH:mm:ss");
}

}  // namespace VyrTimeUtils
