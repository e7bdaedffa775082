/*
 * Turns the arguments of a weapon's call into bytes and back. Each value becomes one or two words
 * of four bytes, and the other overloads end in the one for int. Nothing in the bytes tells the
 * types, so Reader must ask for the same ones in the same order.
 */
#include "battle/weapon/wire.h"

#include <bit>

#include "battle/fighter/fighters.h"
#include "battle/weapon/logic.h"

namespace weapons::wire {
namespace {

constexpr int wordBytes = 4;

}  // namespace

void write(std::string& bytes, int value) {
    // The lowest byte goes first, whatever the device's own order: 258 becomes 2, 1, 0, 0.
    for (int i = 0; i < wordBytes; ++i) bytes.push_back(char(std::uint32_t(value) >> (8 * i)));
}

// Without the cast this overload would call itself for ever.
void write(std::string& bytes, bool value) { write(bytes, int(value)); }

void write(std::string& bytes, float value) { write(bytes, std::bit_cast<int>(value)); }

void write(std::string& bytes, engine::Vec2 value) {
    write(bytes, value.x);
    write(bytes, value.y);
}

void write(std::string& bytes, const Fighter* fighter) { write(bytes, fighter->playerIndex); }

void write(std::string& bytes, const Bullet* bullet) { write(bytes, bullet->number()); }

std::uint32_t Reader::word() {
    if (bytes_.size() < wordBytes) throw Damaged("too short");
    std::uint32_t value = 0;
    // Going through uint8_t keeps a byte above 127 from turning negative and filling the higher
    // bits with ones.
    for (int i = 0; i < wordBytes; ++i) value |= std::uint32_t(std::uint8_t(bytes_[i])) << (8 * i);
    bytes_.remove_prefix(wordBytes);
    return value;
}

void Reader::read(bool& value) { value = word() != 0; }

void Reader::read(int& value) { value = int(word()); }

void Reader::read(float& value) {
    value = std::bit_cast<float>(word());
    if (!std::isfinite(value)) throw Damaged("not a number");
}

void Reader::read(engine::Vec2& value) {
    read(value.x);
    read(value.y);
}

void Reader::read(Fighter*& fighter) {
    fighter = Fighters::Instance().withIndex(int(word()));
    if (!fighter) throw Damaged("no such fighter");
}

void Reader::read(Bullet*& bullet) {
    // Kept unsigned, so a negative number arrives as a huge one and fails the same test.
    const std::size_t number = word();
    if (number >= weapon_.bullets().size()) throw Damaged("no such bullet");
    bullet = weapon_.bullets()[number];
}

void Reader::expectEnd() const {
    if (!bytes_.empty()) throw Damaged("too long");
}

}  // namespace weapons::wire
