// Texts in boxes: how large, in which lines. Every sign here is one half wide, so widths can be read off.
#include "engine/interface/fit.h"

#include <gtest/gtest.h>

#include "engine/services/utf8.h"

using namespace engine;

namespace {

// A text, the rule for its box, and the size and lines that must come out. The rule begins with
// the box's width and height and the full size; what is printed when a case fails.
struct Case {
    const char* what;
    std::string text;
    FitRule rule;
    float size;
    std::vector<std::string> lines;
};

// Width at size 1, with tags left out; it grows with the size. "Sound and music" has 15 signs, so
// 7.5, and at size 28 it fills the 210 of its box exactly.
float width(std::string_view text) { return float(utf8::length(utf8::withoutTags(text))) / 2; }

}  // namespace

TEST(Fit, FindsSizeAndLines) {
    // At 30 a sign is 15 wide. "one two three" would fit into 200 with its 195, but the balanced
    // case wants 105 and 150 instead of 195 and 60. "Configuration" needs 6.5 times the size: 26.4
    // gives 171.6, too much for 170, and the next step, 25.2, gives 163.8.
    const Case cases[] = {
        {"one line at full size", "Save", {200, 50, 30}, 30, {"Save"}},
        {"one line, a little smaller", "Sound and music", {210, 50, 30}, 28, {"Sound and music"}},
        {"two lines, balanced", "one two three four", {200, 70, 30}, 30, {"one two", "three four"}},
        {"as many lines as there is room for", "one two three four", {110, 110, 30}, 30, {"one two", "three", "four"}},
        {"a single long word gets smaller, in steps of 4 %", "Configuration", {170, 70, 30}, 25.2f, {"Configuration"}},
        {"marks of the translator",
         "\u65e5\u672c\u200b\u8a9e\u8a9e",
         {50, 90, 30},
         30,
         {"\u65e5\u672c", "\u8a9e\u8a9e"}},
        {"without marks between any two signs, never before a full stop",
         "\u65e5\u672c\u8a9e\u3002",
         {50, 90, 30},
         30,
         {"\u65e5\u672c", "\u8a9e\u3002"}},
        {"a colour goes on in the next line",
         "<color=#FFFFFF>aaaa bbbb</color> c",
         {70, 110, 30},
         30,
         {"<color=#FFFFFF>aaaa</color>", "<color=#FFFFFF>bbbb</color>", "c"}},
        {"a number is never cut", "1234567", {42, 50, 30}, 12, {"1234567"}},
        {"line feeds stay", "a\nb\n\nc", {200, 150, 30}, 30, {"a", "b", "", "c"}},
    };
    for (const Case& c : cases) {
        const Fitted fitted = fit(c.text, c.rule, width);
        EXPECT_NEAR(fitted.size, c.size, 0.01f) << c.what;
        EXPECT_EQ(fitted.lines, c.lines) << c.what;
        EXPECT_FALSE(fitted.cut) << c.what;
    }
    // The last value of the rule switches tags off, so the measuring must count them as well: 27
    // signs are 405 wide at 30 and fit into 450.
    const Fitted name = fit("<color=#FFFFFF>Serg</color>", {450, 40, 30, 19, 1, 1, false},
                            [](std::string_view text) { return float(utf8::length(text)) / 2; });
    EXPECT_EQ(name.lines, std::vector<std::string>{"<color=#FFFFFF>Serg</color>"}) << "what players write is no tag";
    // There is room for one line only. The text is cut at the end of a word, and cut tells that
    // something is missing.
    const Fitted cut = fit("an endless story about nothing", {150, 30, 30}, width);
    EXPECT_TRUE(cut.cut);
    EXPECT_EQ(cut.lines, std::vector<std::string>{"an endless\u2026"});
}
