// Where lines come from: one side listens on a port, the other dials it.
#pragma once

#include <memory>
#include <string>

#include "engine/network/line/stream.h"

namespace net {

/// What a line really carries: a message, and the envelope in which the hub passes it on.
inline constexpr std::size_t longestWrapped = longestMessage + 1;
/// Seconds after which a line that was dialled and not answered is closed.
inline constexpr float dialPatience = 5;

struct Endpoint {
    std::string host;  // a name, or the numbers with their dots
    std::uint16_t port = 0;

    bool operator==(const Endpoint&) const = default;
};

struct Newcomer {
    std::shared_ptr<Stream> line;
    std::uint32_t address;  // the same for all who call from one machine
};

/// Its lines outlive it. Turning or flushing the port, or any of its lines, does so for all.
class Port {
public:
    virtual ~Port() = default;

    virtual std::optional<Newcomer> accept() = 0;
    virtual std::uint16_t number() const = 0;
    virtual void turn() = 0;
    virtual void flush() = 0;
    /// Sleeps until something arrives, at most so long.
    virtual void wait(float /*seconds*/) {}
};

class Network {
public:
    virtual ~Network() = default;

    /// Never waits and never fails: the line counts as open and takes messages at once, and closes if nobody answers.
    virtual std::shared_ptr<Stream> dial(const Endpoint&) = 0;
    /// Port 0 is any free one. `places` lines at a time, those of callers who are not yet accepted included: leave some
    /// to spare. None if the port cannot be had.
    virtual std::unique_ptr<Port> listen(const Endpoint&, int places) = 0;
};

}  // namespace net
