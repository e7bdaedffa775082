/*
 * Checks how patterns are filled, how numbers are written and how strictly they are read back.
 * Faulty patterns must still give text, while faulty numbers must give no value.
 */
#include "engine/services/format.h"

#include <gtest/gtest.h>

#include <limits>

#include "engine/services/parse.h"

using namespace engine;

TEST(Format, FillsPlacesAndSurvivesFaultyPatterns) {
    // Inserted text is not searched for places again, a place without an argument stays as
    // written, and an unusable format falls back on the plain value.
    const std::pair<std::string, std::string> cases[] = {
        {format("{1} of {0}, {1}", "Ann", 3), "3 of Ann, 3"},
        {format("{0:00}:{1:D2}:{2:00}", 3, 7, 123), "03:07:123"},
        {format("{0} {1}", "{1}", "x"), "{1} x"},
        {format("{{0}} {{{0}}}", 5), "{0} {5}"},
        {format("{1} {x} {} {-1} {0", 5), "{1} {x} {} {-1} {0"},
        {format("{0:Q7} {1:D2} {0:D999999999}", 5, "a"), "5 a 5"},
        {format("{0} {1}", true, std::numeric_limits<std::int64_t>::min()), "True -9223372036854775808"},
    };
    for (const auto& [made, expected] : cases) EXPECT_EQ(made, expected);
}

TEST(Format, WritesNumbersAsTheyRead) {
    // Halves round away from zero, judged by the decimal digits: 1.005 becomes 1.01 although the
    // stored double lies slightly below it. A result that rounds to zero loses its minus sign.
    const std::pair<std::string, std::string> cases[] = {
        {toText(0.1f), "0.1"},
        {toText(30.f), "30"},
        {toText(-0.f), "0"},
        {toText(1.005, "F2"), "1.01"},
        {toText(2.5f, "F0"), "3"},
        {toText(-2.5f, "0"), "-3"},
        {toText(9.999, "F2"), "10.00"},
        {toText(-0.001, "F2"), "0.00"},
        {toText(7, "F1"), "7.0"},
        {toText(-7, "D3"), "-007"},
        {toText(1.5, "0.##"), "1.5"},
        {toText(1.999, "0.##"), "2"},
        {toText(std::numeric_limits<float>::quiet_NaN(), "F2"), "NaN"},
    };
    for (const auto& [made, expected] : cases) EXPECT_EQ(made, expected);
    // A minus sign and 309 digits, so no exponent is used.
    EXPECT_EQ(toText(std::numeric_limits<double>::lowest()).size(), 310u);
}

TEST(Parse, TakesOnlyWholeNumbers) {
    EXPECT_EQ(parseInt(" +12\n"), 12);
    EXPECT_EQ(parseLong("-9000000000"), -9'000'000'000);
    EXPECT_EQ(parseDouble("1.5e2"), 150);
    // The last text is a valid number but too large for an int.
    for (const char* text : {"", " ", "12a", "1.5", "+-1", "9000000000"}) EXPECT_FALSE(parseInt(text)) << text;
    for (const char* text : {"1,5", "nan", "inf"}) EXPECT_FALSE(parseDouble(text)) << text;
    // Three separators make four parts, empty ones included.
    EXPECT_EQ(split("a@@b@", '@'), (std::vector<std::string>{"a", "", "b", ""}));
}
