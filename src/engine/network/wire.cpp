/*
 * Turns values into bytes and back, with each `read` mirroring the `write` of the same type, so
 * both sides must handle the same values in the same order. All reading ends in `take`, which
 * shortens the bytes left and throws when too few remain. Ranges are checked as values are read,
 * so a caller gets either a usable value or `Damaged`.
 */
#include "engine/network/wire.h"

#include <bit>

#include "engine/core/device.h"
#include "engine/network/link.h"
#include "engine/services/utf8_check.h"

namespace engine::wire {

// Seven bits a byte, since nearly all numbers are small.
void Writer::write(unsigned value) {
    // The high bit says that more follows: 300 becomes 0xAC, 0x02, lowest bits first.
    for (; value >= 0x80; value >>= 7) bytes.push_back(std::uint8_t(value | 0x80));
    bytes.push_back(std::uint8_t(value));
}

void Reader::read(unsigned& value) {
    value = 0;
    // Five bytes carry all 32 bits, so a fifth that still announces another is refused.
    for (int shift = 0; shift < 32; shift += 7) {
        const auto byte = next<std::uint8_t>();
        value |= unsigned(byte & 0x7f) << shift;
        if (byte < 0x80) return;
    }
    throw Damaged("a number without end");
}

// The sign is the lowest bit, so that -1 is small too.
void Writer::write(int value) { write(unsigned(value) << 1 ^ unsigned(value >> 31)); }

void Reader::read(int& value) {
    const auto folded = next<unsigned>();
    // The limit is doubled because the sign is folded in: 100000 travels as 200000 and -100000 as
    // 199999.
    if (folded > 2 * largestNumber) throw Damaged("too large a number");
    value = int(folded >> 1) ^ -int(folded & 1);
}

void Writer::write(float value) {
    for (int shift = 0; shift < 32; shift += 8)
        bytes.push_back(std::uint8_t(std::bit_cast<std::uint32_t>(value) >> shift));
}

void Reader::read(float& value) {
    std::uint32_t bits = 0;
    for (int shift = 0; shift < 32; shift += 8) bits |= std::uint32_t(next<std::uint8_t>()) << shift;
    value = std::bit_cast<float>(bits);
    // Written as a negation because every comparison with NaN is false, so NaN is refused here
    // too.
    if (!(std::abs(value) <= largestNumber)) throw Damaged("not a number, or too large a one");
}

void Writer::write(Vec2 value) {
    write(value.x);
    write(value.y);
}

void Reader::read(Vec2& value) {
    read(value.x);
    read(value.y);
}

void Writer::write(const std::string& text) {
    const std::size_t length = text.size() > longestText ? utf8::before(text, longestText + 1) : text.size();
    write(unsigned(length));
    bytes.insert(bytes.end(), text.data(), text.data() + length);
}

void Reader::read(std::string& text) {
    const auto signs = take(next<unsigned>());
    text.assign(signs.begin(), signs.end());
    if (text.size() > longestText || !utf8::isSound(text)) throw Damaged("no text");
    text = utf8::harmless(text);
}

void Writer::write(const Object* object) {
    for (const Group* const group : the<Link>().groups())
        if (const auto number = group && object ? group->numberOf(*object) : std::nullopt) {
            write(group->address().byte());
            return write(*number);
        }
    // Reached for a null object as well, since that never gets a number.
    throw std::logic_error("the other device has no name for " + (object ? object->path() : "none"));
}

void Reader::read(Object*& object) {
    const Group* const group = the<Link>().groupAt(next<std::uint8_t>());
    const auto number = next<unsigned>();
    // An unknown group, a number past the end and an emptied place all become null, and so one
    // error.
    object = group && number < group->objects().size() ? group->objects()[number].get() : nullptr;
    if (!object) throw Damaged("no such object");
}

std::span<const std::uint8_t> Reader::take(std::size_t count) {
    if (count > left_.size()) throw Damaged("too short");
    // The result is a view into the message, not a copy, and lives only as long as those bytes.
    return std::exchange(left_, left_.subspan(count)).first(count);
}

void Reader::expectEnd() const {
    if (!atEnd()) throw Damaged("too long");
}

}  // namespace engine::wire
