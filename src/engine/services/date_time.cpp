/*
 * Turns ticks since the start of year 1 into calendar fields and text, and back. Calendar
 * questions go through std::chrono, whose days count from 1970, so the day count is shifted by a
 * constant. Building a time goes through the clamping Unix functions. Parsing builds a time first
 * and then relies on the writing code to check it.
 */
#include "engine/services/date_time.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>

#include "engine/services/format.h"
#include "engine/services/parse.h"

namespace engine {
namespace {

constexpr std::int64_t daysBefore1970 = 719'162;
constexpr std::int64_t unixEpoch = daysBefore1970 * TimeSpan::ticksPerDay;
constexpr std::int64_t firstUnixSecond = -unixEpoch / TimeSpan::ticksPerSecond;
// Works out to -62'135'596'800, the first second of year 1, where ticks are 0.
constexpr std::int64_t lastUnixSecond = 253'402'300'799;  // the end of 9999

// The order must match the arguments of DateTime::of and the list in fieldsOf, since an index here
// is also an index into Fields. Case separates MM (month) from mm (minute).
constexpr std::array<std::string_view, 7> fieldSigns{"yyyy", "MM", "dd", "HH", "mm", "ss", "fff"};
using Fields = std::array<int, fieldSigns.size()>;

std::chrono::sys_days dayOf(DateTime time) {
    return std::chrono::sys_days(std::chrono::days(time.ticks / TimeSpan::ticksPerDay - daysBefore1970));
}

Fields fieldsOf(DateTime time) {
    const int millisecond = int(time.ticks / TimeSpan::ticksPerMillisecond % 1000);
    return {time.year(), time.month(), time.day(), time.hour(), time.minute(), time.second(), millisecond};
}

std::optional<std::size_t> fieldAtStartOf(std::string_view pattern) {
    for (std::size_t field = 0; field < fieldSigns.size(); ++field)
        if (pattern.starts_with(fieldSigns[field])) return field;
    return std::nullopt;
}

}  // namespace

TimeSpan TimeSpan::fromMilliseconds(double milliseconds) { return {std::llround(milliseconds * ticksPerMillisecond)}; }

// A day past the month's end runs on into the next: 31 February 2023 becomes 3 March. parse
// depends on this.
DateTime DateTime::of(int year, int month, int day, int hour, int minute, int second) {
    const std::chrono::sys_days date = std::chrono::year(year) / month / day;
    const std::int64_t hours = std::int64_t(date.time_since_epoch().count()) * 24 + hour;
    return fromUnixSeconds((hours * 60 + minute) * 60 + second);
}

// Stamps come from saves and servers: one that is out of range must not overflow.
DateTime DateTime::fromUnixMilliseconds(std::int64_t milliseconds) {
    milliseconds = std::clamp(milliseconds, firstUnixSecond * 1000, lastUnixSecond * 1000);
    return {unixEpoch + milliseconds * TimeSpan::ticksPerMillisecond};
}

DateTime DateTime::fromUnixSeconds(std::int64_t seconds) {
    // Clamped before multiplying, as a huge count of seconds would overflow on its way to
    // milliseconds.
    return fromUnixMilliseconds(std::clamp(seconds, firstUnixSecond, lastUnixSecond) * 1000);
}

std::int64_t DateTime::unixMilliseconds() const {
    // Both sides are divided before subtracting, so times before 1970 also round down: half a
    // millisecond before it gives -1, not 0.
    return ticks / TimeSpan::ticksPerMillisecond - unixEpoch / TimeSpan::ticksPerMillisecond;
}

int DateTime::year() const { return int(std::chrono::year_month_day(dayOf(*this)).year()); }

int DateTime::month() const { return int(unsigned(std::chrono::year_month_day(dayOf(*this)).month())); }

int DateTime::day() const { return int(unsigned(std::chrono::year_month_day(dayOf(*this)).day())); }

int DateTime::dayOfWeek() const { return int(std::chrono::weekday(dayOf(*this)).c_encoding()); }

std::string DateTime::toText(std::string_view pattern) const {
    const Fields fields = fieldsOf(*this);
    std::string text;
    // The length written so far doubles as the position in the pattern. This holds because each
    // field is written exactly as wide as its sign, years having at most four digits.
    while (text.size() < pattern.size()) {
        if (const auto field = fieldAtStartOf(pattern.substr(text.size())))
            text += engine::toText(fields[*field], std::string(fieldSigns[*field].size(), '0'));
        else text += pattern[text.size()];
    }
    return text;
}

std::optional<DateTime> DateTime::parse(std::string_view text, std::string_view pattern) {
    if (text.size() != pattern.size()) return std::nullopt;
    // Fields that the pattern lacks keep these values: "HH:mm" gives a time on 1 January of year
    // 1.
    Fields fields{1, 1, 1, 0, 0, 0, 0};
    for (std::size_t at = 0; at < pattern.size();) {
        const auto field = fieldAtStartOf(pattern.substr(at));
        const std::size_t length = field ? fieldSigns[*field].size() : 1;
        // An unreadable number becomes 0 and is caught below, since digits written back differ
        // from the text.
        if (field) fields[*field] = parseInt(text.substr(at, length)).value_or(0);
        at += length;
    }
    const auto [year, month, day, hour, minute, second, millisecond] = fields;
    const DateTime time = of(year, month, day, hour, minute, second) + TimeSpan::fromMilliseconds(millisecond);
    // Writing it back shows every stray sign and every 31st of February.
    if (time.toText(pattern) != text) return std::nullopt;
    return time;
}

}  // namespace engine
