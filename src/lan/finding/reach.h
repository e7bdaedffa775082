// How far this device looks for others.
#pragma once

#include <cstdint>

namespace lan {

/// `the<Reach>()`. Unless the player's program says otherwise, a device stays on loopback, on a port that only its own
/// process uses: tests and tools have no business on the machine's real network, nor in each other's rooms.
struct Reach {
    static constexpr std::uint16_t playersPort = 47777;

    Reach();

    /// False as long as nobody could be found, nor find this device.
    bool hasNetwork() const;

    bool loopbackOnly = true;
    std::uint16_t discoveryPort;
};

}  // namespace lan
