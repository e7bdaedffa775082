// Single datagrams to and from anybody, broadcasts included. Nothing here waits.
#pragma once

#include "engine/network/line/network.h"

namespace lan {

struct Datagram {
    net::Endpoint from;
    net::Bytes bytes;
};

class DatagramSocket {
public:
    static constexpr const char* loopbackBroadcast = "127.255.255.255";

    /// Port 0 is any free one. Any other is shared with the machine's other programs: all hear a broadcast.
    explicit DatagramSocket(const net::Endpoint& own);
    DatagramSocket(const DatagramSocket&) = delete;
    ~DatagramSocket();

    bool isOpen() const { return handle_ >= 0; }
    /// It may not arrive, or not even leave.
    void send(const net::Endpoint& to, std::span<const std::uint8_t>) const;
    std::optional<Datagram> receive() const;

    /// Of each interface that is connected and has one.
    static std::vector<std::string> broadcastAddresses();

private:
    int handle_;
};

}  // namespace lan
