// Numbers and texts in and out of the messages that find and open a line. Little-endian; a text has a length byte.
#pragma once

#include <string>
#include <string_view>

#include "engine/network/line/stream.h"

namespace net {

inline constexpr std::size_t longestText = 64;  // bytes

struct Writer {
    Bytes bytes;

    Writer& u8(unsigned number) { return put(number, 1); }
    Writer& u16(unsigned number) { return put(number, 2); }
    Writer& i32(std::int32_t number) { return put(number, 4); }
    /// A longer one is cut after a whole character.
    Writer& text(std::string_view);
    Writer& append(std::span<const std::uint8_t>);

private:
    Writer& put(std::uint32_t number, int size);
};

/// What arrives was written by a stranger. Past the end it reads zeros and has failed, for good. A text is any bytes:
/// whoever shows it makes it plain first.
class Reader {
public:
    explicit Reader(std::span<const std::uint8_t> bytes) : left_(bytes) {}

    std::uint8_t u8() { return take(1); }
    std::uint16_t u16() { return take(2); }
    std::int32_t i32() { return take(4); }
    std::string text();
    std::span<const std::uint8_t> rest();

    bool ok() const { return ok_; }
    bool more() const { return !left_.empty(); }
    /// All was understood, and nothing is left over.
    bool done() const { return ok_ && left_.empty(); }
    void fail();

private:
    std::uint32_t take(std::size_t size);

    std::span<const std::uint8_t> left_;
    bool ok_ = true;
};

}  // namespace net
