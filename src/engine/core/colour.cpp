/*
 * Turns colour text into a Colour: the part before the first blank is read as hex digits after '#'
 * or looked up as a name in the palette, and a percentage after the blank then replaces the
 * opacity.
 */
#include "engine/core/colour.h"

#include <charconv>
#include <stdexcept>

#include "engine/core/device.h"
#include "engine/core/json.h"

namespace engine {
namespace {

// Read from disk once for each device, at the first look-up of a name.
struct Palette {
    Json colours = Json::fromFile(device().assetFile("colours.json"));
};

std::optional<Colour> fromHex(std::string_view digits) {
    unsigned value = 0;
    const char* const end = digits.data() + digits.size();
    if (std::from_chars(digits.data(), end, value, 16).ptr != end) return {};
    if (digits.size() == 6) return Colour::hex(value);
    if (digits.size() == 8) return Colour::hex(value >> 8, float(value & 255) / 255);
    return {};
}

std::optional<Colour> fromWord(std::string_view word) {
    if (word.starts_with('#')) return fromHex(word.substr(1));
    const Json* const digits = the<Palette>().colours.find(word);
    return digits ? fromHex(digits->text()) : std::nullopt;
}

}  // namespace

std::optional<Colour> Colour::parse(std::string_view text) {
    const auto blank = text.find(' ');
    const auto colour = fromWord(text.substr(0, blank));
    if (!colour || blank == text.npos) return colour;

    float percent = 0;
    // A blank was found, so the text is not empty. "sun " fails at the sign, before its missing
    // number is read.
    const char* const sign = &text.back();
    if (*sign != '%' || std::from_chars(&text[blank + 1], sign, percent).ptr != sign) return {};
    return colour->faded(percent / 100);
}

Colour Colour::named(std::string_view text) {
    if (const auto colour = parse(text)) return *colour;
    throw std::runtime_error("no such colour: " + std::string(text));
}

}  // namespace engine
