/*
 * Checks the calendar arithmetic, the strict reading of dates and the clock that runs on from
 * whatever time it was last set to.
 */
#include <ctime>
#include <limits>

#include "engine/services/wall_clock.h"
#include "support/device_test.h"

using namespace engine;

TEST(DateTime, CountsTicksFromTheYearOne) {
    EXPECT_EQ(DateTime::of(1, 1, 1).ticks, 0);
    // That is 719,162 days of 864,000,000,000 ticks, so a tick is 100 nanoseconds.
    EXPECT_EQ(DateTime::of(1970, 1, 1).ticks, 621'355'968'000'000'000);
    const DateTime leapDay = DateTime::fromUnixMilliseconds(1'709'251'199'007);
    EXPECT_EQ(leapDay.toText("yyyy-MM-dd HH:mm:ss fff"), "2024-02-29 23:59:59 007");
    // A Thursday, counted from Sunday as 0.
    EXPECT_EQ(leapDay.dayOfWeek(), 4);
    EXPECT_EQ((leapDay + TimeSpan::fromSeconds(1)).date(), DateTime::of(2024, 3, 1));
    // Seconds beyond the calendar stop in its last year and do not overflow.
    EXPECT_EQ(DateTime::fromUnixSeconds(std::numeric_limits<std::int64_t>::max()).year(), 9999);
}

TEST(DateTime, ReadsOnlyDatesThatExist) {
    const char* pattern = "yyyyMMddHH:mm:ss";
    EXPECT_EQ(DateTime::parse("2024022907:08:09", pattern), DateTime::of(2024, 2, 29, 7, 8, 9));
    // Among these are a 29 February outside a leap year, month 13, hour 24, a blank for a digit,
    // the year 0 and a trailing blank.
    for (const char* text : {"", "2023022907:08:09", "2024130107:08:09", "2024022924:00:00", "2024022907-08-09",
                             "20240229 7:08:09", "0000010100:00:00", "2024022907:08:09 "}) {
        EXPECT_FALSE(DateTime::parse(text, pattern)) << text;
    }
}

using WallClockTest = DeviceTest;

TEST_F(WallClockTest, ShowsTheMachinesTimeUntilItIsSet) {
    WallClock& clock = the<WallClock>();
    EXPECT_NEAR(double(clock.utcNow().unixSeconds()), double(std::time(nullptr)), 5);

    clock.set(DateTime::of(2025, 12, 31, 22), TimeSpan::fromHours(1));
    // The two seconds must pass although game time stands still.
    device.timeScale = 0;
    device.run(2);
    clock.advance(TimeSpan::fromHours(1));
    // 22:00 UTC plus the offset and the advanced hour is midnight, while UTC is still at 23:00 in
    // the old year.
    EXPECT_NEAR((clock.now() - DateTime::of(2026, 1, 1)).totalSeconds(), 2, 0.05);
    EXPECT_EQ(clock.utcNow().year(), 2025);
    EXPECT_EQ(clock.toUtc(clock.now()), clock.utcNow());
}
