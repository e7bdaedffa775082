// Both ends of a line in one process, with a clock and a bad temper of its own: for tests and the workbench.
#pragma once

#include <memory>

#include "engine/network/line/stream.h"

namespace net {

struct Conditions {
    float delay = 0;  // seconds, one way
    float loss = 0;   // share of the packets
    unsigned seed = 1;
};

/// As on the real line, nothing leaves before `flush` or `turn`. A lost quick message is gone; a lost sure one comes a
/// round trip later, and holds back those after it. The ends may outlive the line, whose clock then stands.
class MemoryLine {
public:
    explicit MemoryLine(Conditions = {});

    /// Seat 0 or 1; the same end each time.
    std::shared_ptr<Stream> end(int seat) const;
    void advance(float seconds);

    /// For what leaves from now on. The seed is not looked at.
    void setConditions(Conditions);
    /// Nothing arrives for so long, and then all at once.
    void stall(float seconds);
    /// Nothing arrives any more, and after so long both ends know it.
    void cut(float noticedAfter = 0);

    /// With the headers of IP, UDP and ENet, acknowledgements and repetitions.
    std::size_t bytesSent(int seat) const;

private:
    struct Shared;
    std::shared_ptr<Shared> shared_;
};

}  // namespace net
