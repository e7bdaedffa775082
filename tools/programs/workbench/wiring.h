// What joins two devices in one process.
#pragma once

#include "engine/network/line/memory_line.h"

namespace workbench {

class Wiring {
public:
    static std::unique_ptr<Wiring> direct(net::Conditions);
    /// The two meet in a room of a real hub. Delay and loss are those from one player to the other.
    static std::unique_ptr<Wiring> throughHub(net::Conditions);
    virtual ~Wiring() = default;

    virtual std::shared_ptr<net::Stream> end(int seat) const = 0;
    virtual void advance(float seconds) = 0;
    virtual std::size_t bytesSent(int seat) const = 0;
};

}  // namespace workbench
