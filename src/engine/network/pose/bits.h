// Numbers of 1 to 24 bits, packed without gaps.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace engine::poses {

class BitWriter {
public:
    /// The lowest `count` bits of the value.
    void put(int value, int count) {
        rest_ |= (std::uint32_t(value) & ((1u << count) - 1)) << filled_;
        for (filled_ += count; filled_ >= 8; filled_ -= 8, rest_ >>= 8) bytes_.push_back(std::uint8_t(rest_));
    }
    /// Any count, the shorter the smaller it is.
    void putCount(int count) {
        for (; count > 15; count >>= 4) put(count | 16, 5);
        put(count, 5);
    }
    std::size_t size() const { return bytes_.size(); }
    std::vector<std::uint8_t> finish() {
        if (filled_ > 0) put(0, 8 - filled_);
        return std::move(bytes_);
    }

private:
    std::vector<std::uint8_t> bytes_;
    std::uint32_t rest_ = 0;
    int filled_ = 0;
};

/// Beyond the end it reads zeros, and is never `atEnd` again.
class BitReader {
public:
    explicit BitReader(std::span<const std::uint8_t> bytes) : bytes_(bytes) {}

    int get(int count) {
        for (; filled_ < count; filled_ += 8, ++next_)
            if (next_ < bytes_.size()) rest_ |= std::uint32_t(bytes_[next_]) << filled_;
        const auto value = int(rest_ & ((1u << count) - 1));
        rest_ >>= count;
        filled_ -= count;
        return value;
    }
    int getSigned(int count) { return (get(count) ^ (1 << (count - 1))) - (1 << (count - 1)); }
    /// Below 4,096.
    int getCount() {
        int count = 0;
        for (int shift = 0, digit = 16; digit & 16 && shift < 12; shift += 4) count |= ((digit = get(5)) & 15) << shift;
        return count;
    }
    bool atEnd() const { return next_ == bytes_.size(); }

private:
    std::span<const std::uint8_t> bytes_;
    std::size_t next_ = 0;
    std::uint32_t rest_ = 0;
    int filled_ = 0;
};

}  // namespace engine::poses
