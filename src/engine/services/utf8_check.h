#pragma once

#include <bit>
#include <cstdint>

#include "engine/services/utf8.h"

namespace engine::utf8 {

/// For text from outside. Refuses what is too long for its sign, a surrogate, or beyond the last sign, too.
inline bool isSound(std::string_view text) {
    constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t from = at, length = after(text, at) - at;
        const int announced = std::countl_one(std::uint8_t(text[from]));
        if (length > 4 || announced != (length == 1 ? 0 : int(length))) return false;
        const char32_t sign = next(text, at);
        if (sign < least[length] || sign > 0x10ffff || (sign >= 0xd800 && sign < 0xe000)) return false;
    }
    return true;
}

/// What a stranger calls himself or his room: one line without tags, or nothing if it is no text at all.
inline std::string plainName(std::string_view sent, int mostSigns = 16) {
    if (!isSound(sent)) return {};
    std::string name(sent);
    std::erase_if(name, [](unsigned char sign) { return sign < ' '; });
    return firstSigns(harmless(std::move(name)), mostSigns);
}

}  // namespace engine::utf8
