// Time stamps for saves and analytics, and the framework's own clock.
#pragma once

#include <cstdint>
#include <string>

#include "engine/services/date_time.h"

namespace Common::DateUtil {

/// Since 1970 in UTC: whole seconds, or else milliseconds.
std::int64_t GetTimeStamp(bool inSeconds);
std::int64_t GetTimeStamp(engine::DateTime time, bool inSeconds);

/// The phone's local date and time at that stamp.
engine::DateTime GetFromTimeStampSeconds(std::int64_t seconds);

}  // namespace Common::DateUtil

namespace VyrTimeUtils {

/// Milliseconds since 1970: the time of the start plus the time that has run since, whatever is done to the phone's
/// clock meanwhile.
std::int64_t CurrentTimeMillis();
/// Milliseconds that have passed since an earlier CurrentTimeMillis().
double GetTimeSpan(double milliseconds);
/// "yyyy-MM-dd HH:mm:ss", local, with " fff" behind it on request.
std::string CurrentTime(bool showMillis);

}  // namespace VyrTimeUtils
