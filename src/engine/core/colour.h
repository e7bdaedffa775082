// Colours, and the names that assets/colours.json gives them.
#pragma once

#include <optional>
#include <string_view>

namespace engine {

/// Red, green, blue and opacity from 0 to 1, not premultiplied.
struct Colour {
    float r = 1, g = 1, b = 1, a = 1;

    static constexpr Colour hex(unsigned rgb, float opacity = 1) {
        return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, opacity};
    }
    /// "sun", "#FFC72B" or "#FFC72B80"; " 30%" after it sets the opacity. None if it is no colour.
    static std::optional<Colour> parse(std::string_view text);
    /// Like `parse`, for names written in code: throws if there is no such colour.
    static Colour named(std::string_view text);

    constexpr Colour faded(float opacity) const { return {r, g, b, opacity}; }

    friend constexpr Colour operator+(Colour x, Colour y) { return {x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a}; }
    friend constexpr Colour operator-(Colour x, Colour y) { return {x.r - y.r, x.g - y.g, x.b - y.b, x.a - y.a}; }
    friend constexpr Colour operator*(Colour x, Colour y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    friend constexpr Colour operator*(Colour x, float f) { return {x.r * f, x.g * f, x.b * f, x.a * f}; }
    friend constexpr bool operator==(Colour, Colour) = default;
};

}  // namespace engine
