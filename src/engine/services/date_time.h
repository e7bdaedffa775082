// Dates and lengths of time, counted in ticks of 100 nanoseconds as the saves store them.
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct TimeSpan {
    static constexpr std::int64_t ticksPerMillisecond = 10'000;
    static constexpr std::int64_t ticksPerSecond = 1000 * ticksPerMillisecond;
    static constexpr std::int64_t ticksPerMinute = 60 * ticksPerSecond;
    static constexpr std::int64_t ticksPerHour = 60 * ticksPerMinute;
    static constexpr std::int64_t ticksPerDay = 24 * ticksPerHour;

    std::int64_t ticks = 0;

    static TimeSpan fromMilliseconds(double milliseconds);
    static TimeSpan fromSeconds(double seconds) { return fromMilliseconds(seconds * 1000); }
    static TimeSpan fromMinutes(double minutes) { return fromSeconds(minutes * 60); }
    static TimeSpan fromHours(double hours) { return fromMinutes(hours * 60); }
    static TimeSpan fromDays(double days) { return fromHours(days * 24); }

    // The pieces of "2 days 03:20:15".
    int days() const { return int(ticks / ticksPerDay); }
    int hours() const { return int(ticks / ticksPerHour % 24); }
    int minutes() const { return int(ticks / ticksPerMinute % 60); }
    int seconds() const { return int(ticks / ticksPerSecond % 60); }

    // The whole length in one unit.
    double totalHours() const { return double(ticks) / ticksPerHour; }
    double totalSeconds() const { return double(ticks) / ticksPerSecond; }

    TimeSpan operator+(TimeSpan other) const { return {ticks + other.ticks}; }
    TimeSpan operator-(TimeSpan other) const { return {ticks - other.ticks}; }
    auto operator<=>(const TimeSpan&) const = default;
};

/// A reading of a calendar and clock, from the year 1 to 9999. It does not know its time zone: WallClock converts.
struct DateTime {
    std::int64_t ticks = 0;  // since 0001-01-01 00:00:00

    static DateTime of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static DateTime fromUnixMilliseconds(std::int64_t milliseconds);
    static DateTime fromUnixSeconds(std::int64_t seconds);
    std::int64_t unixMilliseconds() const;
    std::int64_t unixSeconds() const { return unixMilliseconds() / 1000; }

    int year() const;
    int month() const;      // 1 to 12
    int day() const;        // of the month, from 1
    int dayOfWeek() const;  // 0 is Sunday
    int hour() const { return timeOfDay().hours(); }
    int minute() const { return timeOfDay().minutes(); }
    int second() const { return timeOfDay().seconds(); }
    TimeSpan timeOfDay() const { return {ticks % TimeSpan::ticksPerDay}; }
    /// The midnight with which this day began.
    DateTime date() const { return *this - timeOfDay(); }

    /// Patterns are made of yyyy MM dd HH mm ss fff; everything else stands for itself: "yyyyMMddHH:mm:ss".
    std::string toText(std::string_view pattern) const;
    /// None unless the whole text fits the pattern and such a date exists.
    static std::optional<DateTime> parse(std::string_view text, std::string_view pattern);

    DateTime operator+(TimeSpan span) const { return {ticks + span.ticks}; }
    DateTime operator-(TimeSpan span) const { return {ticks - span.ticks}; }
    TimeSpan operator-(DateTime earlier) const { return {ticks - earlier.ticks}; }
    auto operator<=>(const DateTime&) const = default;
};

}  // namespace engine
