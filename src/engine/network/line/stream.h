// A line of messages to one other device. The game knows only this; who carries it is decided where a match is opened.
// This folder needs nothing else of the engine, so that the hub can be built from it alone.
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace net {

using Bytes = std::vector<std::uint8_t>;

enum class Lane : std::uint8_t {
    sure,   // everything arrives once, in the order sent: calls
    quick,  // the newest counts, and a lost message is never waited for: poses, the stick
};

/// Bytes of one message, which is always one packet on the way.
inline constexpr std::size_t longestMessage = 1100;

struct Message {
    Lane lane;
    Bytes bytes;
};

class Stream {
public:
    virtual ~Stream() = default;

    /// False if it is too long or the line is closed.
    virtual bool send(Lane, std::span<const std::uint8_t> bytes) = 0;
    /// The next that has arrived, also after the line has closed. Never waits.
    virtual std::optional<Message> receive() = 0;
    virtual bool isOpen() const = 0;
    virtual void close() = 0;

    /// Keeps the line alive and fetches what has arrived. Due in every frame, even while nothing is received.
    virtual void turn() {}
    /// What was sent leaves now, in as few packets as will hold it.
    virtual void flush() {}
    /// There and back, in seconds.
    virtual float roundTrip() const { return 0; }
};

}  // namespace net
