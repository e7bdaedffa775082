/*
 * Each number is trimmed, loses one leading plus and goes through std::from_chars, which ignores
 * the locale; it counts only if nothing is left over.
 */
#include "engine/services/parse.h"

#include <charconv>
#include <cmath>

namespace engine {
namespace {

template <class Number>
std::optional<Number> parseNumber(std::string_view text) {
    text = trimmed(text);
    // from_chars takes a minus but no plus, so one plus is dropped here. "+-5" keeps its plus and
    // is refused; without it, it would be read as -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // A value too large for Number is an error, and "12x" stops before the end: both give none.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

}  // namespace

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n";
    const std::size_t first = text.find_first_not_of(blanks);
    if (first == std::string_view::npos) return "";
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

std::vector<std::string> split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    for (std::size_t end = text.find(separator); end != std::string_view::npos; end = text.find(separator)) {
        pieces.emplace_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    pieces.emplace_back(text);
    return pieces;
}

std::optional<int> parseInt(std::string_view text) { return parseNumber<int>(text); }

std::optional<std::int64_t> parseLong(std::string_view text) { return parseNumber<std::int64_t>(text); }

std::optional<double> parseDouble(std::string_view text) {
    const auto number = parseNumber<double>(text);
    // from_chars also reads "inf" and "nan", which are refused here.
    return number && std::isfinite(*number) ? number : std::nullopt;
}

}  // namespace engine
