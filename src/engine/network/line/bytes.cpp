/*
 * Writes numbers and short texts to a byte vector, low byte first, and reads them back from a span
 * that shrinks as it is consumed. A failure empties that span, so later reads find nothing and one
 * look at `ok` at the end is enough.
 */
#include "engine/network/line/bytes.h"

#include <algorithm>
#include <utility>

namespace net {

Writer& Writer::text(std::string_view text) {
    // With 63 plain letters and then a two-byte one, the byte at 64 continues a character, so the
    // size falls from 64 to 63 and that character is left out whole.
    std::size_t size = std::min(text.size(), longestText);
    while (size > 0 && size < text.size() && (text[size] & 0xC0) == 0x80) --size;
    u8(size);
    for (char letter : text.substr(0, size)) bytes.push_back(letter);
    return *this;
}

Writer& Writer::append(std::span<const std::uint8_t> more) {
    std::ranges::copy(more, std::back_inserter(bytes));
    return *this;
}

Writer& Writer::put(std::uint32_t number, int size) {
    for (int i = 0; i < size; ++i) bytes.push_back(number >> 8 * i);
    return *this;
}

std::string Reader::text() {
    const std::size_t size = u8();
    if (size > std::min(longestText, left_.size())) return fail(), "";
    std::string text(left_.begin(), left_.begin() + size);
    left_ = left_.subspan(size);
    return text;
}

std::span<const std::uint8_t> Reader::rest() { return std::exchange(left_, {}); }

void Reader::fail() {
    ok_ = false;
    left_ = {};
}

std::uint32_t Reader::take(std::size_t size) {
    if (left_.size() < size) return fail(), 0;
    std::uint32_t number = 0;
    for (std::size_t i = 0; i < size; ++i) number |= std::uint32_t(left_[i]) << 8 * i;
    left_ = left_.subspan(size);
    return number;
}

}  // namespace net
