/*
 * Writes numbers and texts into patterns. A pattern is read from left to right; each place in
 * braces picks a value by index, and the value's type decides how it is written. Numbers are first
 * written exactly and in full, and a style then reshapes those decimal digits as text. Whatever
 * cannot be understood, be it a place or a style, falls back to plain output instead of an error.
 */
#include "engine/services/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>

namespace engine {
namespace {

struct NumberStyle {
    std::size_t digits = 1;  // before the point, at least
    std::size_t leastDecimals = 0;
    std::size_t mostDecimals = 0;
};

// Takes the whole text or nothing: "", "-1" and "1x" all give none.
std::optional<std::size_t> readCount(std::string_view text) {
    std::size_t count = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), count);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return count;
}

std::optional<NumberStyle> readStyle(std::string_view style) {
    // Keeps a style such as "D999999999" from asking for a gigantic text; it counts as unknown
    // instead.
    constexpr std::size_t longest = 99;
    if (style.empty()) return std::nullopt;
    if (style.find_first_not_of("0#.") == std::string_view::npos) {
        const std::size_t point = std::min(style.find('.'), style.size());
        const std::string_view decimals = style.substr(std::min(point + 1, style.size()));
        // "0.0#" gives one digit, at least one decimal and at most two. A # before the point asks
        // for nothing.
        return NumberStyle{std::size_t(std::ranges::count(style.substr(0, point), '0')),
                           std::size_t(std::ranges::count(decimals, '0')), decimals.size()};
    }
    const auto count = readCount(style.substr(1));
    if (!count || *count > longest) return std::nullopt;
    if (style[0] == 'D' || style[0] == 'd') return NumberStyle{*count, 0, 0};
    if (style[0] == 'F' || style[0] == 'f') return NumberStyle{1, *count, *count};
    return std::nullopt;
}

// Adds one in the last place and carries to the left. For "999" the loop leaves "000", which then
// becomes "100" and finally "1000".
void addOne(std::string& digits) {
    for (auto digit = digits.rbegin(); digit != digits.rend(); ++digit) {
        if (*digit != '9') {
            ++*digit;
            return;
        }
        *digit = '0';
    }
    digits.front() = '1';  // all were nines
    digits.push_back('0');
}

/// Works on the decimal digits, so that 1.005 rounds as it reads and not as its nearest binary number does.
std::string styled(std::string_view plain, const NumberStyle& style) {
    const bool negative = plain.starts_with('-');
    if (negative) plain.remove_prefix(1);
    const std::size_t point = std::min(plain.find('.'), plain.size());
    std::string decimals(plain.substr(std::min(point + 1, plain.size())));
    // The first digit cut off decides alone. For 1.005 with "0.00" that is the 5, so the digits
    // "100" become "101" and the result is "1.01".
    const bool roundsUp = decimals.size() > style.mostDecimals && decimals[style.mostDecimals] >= '5';
    decimals.resize(style.mostDecimals, '0');
    std::string digits = std::string(plain.substr(0, point)) + decimals;
    if (roundsUp) addOne(digits);

    // Split by counting from the end, because a carry may have made the whole part longer: 9.99
    // with "F1" goes from "99" to "100" and reads "10.0".
    std::string whole = digits.substr(0, digits.size() - style.mostDecimals);
    decimals = digits.substr(whole.size());
    while (decimals.size() > style.leastDecimals && decimals.back() == '0') decimals.pop_back();
    if (whole.size() < style.digits) whole.insert(0, style.digits - whole.size(), '0');
    // What rounds to nothing loses its minus: -0.004 with "F2" is "0.00".
    const bool zero = digits.find_first_not_of('0') == std::string::npos;
    return (negative && !zero ? "-" : "") + whole + (decimals.empty() ? "" : ".") + decimals;
}

template <class Number>
std::string written(Number number, std::string_view style) {
    std::array<char, 400> room;  // the longest double has 327 signs
    char* end = nullptr;
    if constexpr (std::is_floating_point_v<Number>) {
        if (std::isnan(number)) return "NaN";
        if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
        // Negative zero compares equal to 0 and is replaced by it, so no "-0" appears. Without a
        // precision to_chars writes the fewest digits that read back as the same number, which is
        // why a float stays a float up to here: 0.1f is "0.1".
        end = std::to_chars(room.begin(), room.end(), number == 0 ? 0 : number, std::chars_format::fixed).ptr;
    } else {
        end = std::to_chars(room.begin(), room.end(), number).ptr;
    }
    const std::string_view plain(room.begin(), end);
    const auto known = readStyle(style);
    return known ? styled(plain, *known) : std::string(plain);
}

// Chosen over the template when the variant holds a text, so the style is ignored.
std::string written(std::string_view text, std::string_view) { return std::string(text); }

/// `place` is what stands between the braces.
std::optional<std::string> filledPlace(std::string_view place, std::span<const FormatValue> values) {
    const std::size_t colon = place.find(':');
    const auto index = readCount(place.substr(0, colon));
    if (!index || *index >= values.size()) return std::nullopt;
    return toText(values[*index], colon == std::string_view::npos ? "" : place.substr(colon + 1));
}

}  // namespace

std::string toText(const FormatValue& value, std::string_view style) {
    return std::visit([style](auto held) { return written(held, style); }, value.value);
}

std::string formatValues(std::string_view pattern, std::span<const FormatValue> values) {
    std::string text;
    while (!pattern.empty()) {
        // A "{" that is never closed is treated as an ordinary sign.
        const std::size_t close = pattern[0] == '{' ? pattern.find('}') : std::string_view::npos;
        const auto filled =
            close == std::string_view::npos ? std::nullopt : filledPlace(pattern.substr(1, close - 1), values);
        if (filled) {
            text += *filled;
            pattern.remove_prefix(close + 1);
        } else {
            text += pattern[0];
            // Doubled braces come here because "{{0}}" is first tried as the place "{0", which is
            // no number. One brace is written and two are skipped, so the result is "{0}".
            pattern.remove_prefix(pattern.starts_with("{{") || pattern.starts_with("}}") ? 2 : 1);
        }
    }
    return text;
}

}  // namespace engine
