// Values written into texts: format("{0:00}:{1:00}", 3, 7) is "03:07". The same on every machine, and it never throws.
#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace engine {

/// Anything that can stand in a text. It only looks at a text that it is given: do not keep one.
struct FormatValue {
    template <class T>
    requires std::is_integral_v<T> || std::is_enum_v<T> FormatValue(T whole)
        : value(static_cast<std::int64_t>(whole)) {}
    FormatValue(bool truth) : value(std::string_view(truth ? "True" : "False")) {}
    FormatValue(float number) : value(number) {}
    FormatValue(double number) : value(number) {}
    FormatValue(const char* text) : value(std::string_view(text ? text : "")) {}
    FormatValue(std::string_view text) : value(text) {}
    FormatValue(const std::string& text) : value(std::string_view(text)) {}

    std::variant<std::int64_t, float, double, std::string_view> value;
};

/// Styles of numbers: none (as short as is exact), "D2" or "00" (at least two digits), "F2" or "0.00" (two decimals),
/// "0.##" (at most two). Halves round away from zero. Texts have no styles, and an unknown style counts as none.
std::string toText(const FormatValue& value, std::string_view style = {});

std::string formatValues(std::string_view pattern, std::span<const FormatValue> values);

/// Fills "{0}" and "{1:style}"; "{{" and "}}" are single braces. A place without a value stays as it is written.
template <class... Values>
std::string format(std::string_view pattern, const Values&... values) {
    const std::array<FormatValue, sizeof...(Values)> all{FormatValue(values)...};
    return formatValues(pattern, all);
}

}  // namespace engine
