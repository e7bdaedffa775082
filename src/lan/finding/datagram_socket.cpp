/*
 * Wraps one non-blocking IPv4 UDP socket. The constructor opens and binds it, and `isOpen` tells
 * whether both worked. `send` and `receive` translate between endpoints with textual hosts and the
 * system's binary addresses. Listing the broadcast addresses needs no open socket.
 */
#include "lan/finding/datagram_socket.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/socket.h>
#include <unistd.h>

namespace lan {
namespace {

// The host has to be a dotted IPv4 address; names are not looked up. The port goes into network
// byte order.
sockaddr_in addressOf(const net::Endpoint& endpoint) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(endpoint.port);
    inet_pton(AF_INET, endpoint.host.c_str(), &address.sin_addr);
    return address;
}

std::string hostOf(const sockaddr_in& address) {
    char text[INET_ADDRSTRLEN] = "";
    inet_ntop(AF_INET, &address.sin_addr, text, sizeof text);
    return text;
}

}  // namespace

DatagramSocket::DatagramSocket(const net::Endpoint& own)
    : handle_(socket(AF_INET, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)) {
    if (!isOpen()) return;
    const int yes = 1;
    // Without this permission the system refuses to send to a broadcast address.
    setsockopt(handle_, SOL_SOCKET, SO_BROADCAST, &yes, sizeof yes);
    // Has to be set before `bind`, which otherwise fails on a port that another program holds.
    if (own.port != 0) setsockopt(handle_, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    const sockaddr_in address = addressOf(own);
    // The handle becomes -1 along with the close, so `isOpen` is false and the destructor doesn't
    // close it a second time.
    if (bind(handle_, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0)
        close(std::exchange(handle_, -1));
}

DatagramSocket::~DatagramSocket() {
    if (isOpen()) close(handle_);
}

void DatagramSocket::send(const net::Endpoint& to, std::span<const std::uint8_t> bytes) const {
    const sockaddr_in address = addressOf(to);
    sendto(handle_, bytes.data(), bytes.size(), 0, reinterpret_cast<const sockaddr*>(&address), sizeof address);
}

std::optional<Datagram> DatagramSocket::receive() const {
    // What exceeds this size is cut off by the system and lost.
    std::uint8_t bytes[net::longestMessage];
    sockaddr_in from{};
    socklen_t fromSize = sizeof from;
    const ssize_t size = recvfrom(handle_, bytes, sizeof bytes, 0, reinterpret_cast<sockaddr*>(&from), &fromSize);
    // Negative if nothing is waiting, and also on an error. Size 0 is a real, empty datagram and
    // is handed on.
    if (size < 0) return {};
    return Datagram{{hostOf(from), ntohs(from.sin_port)}, {bytes, bytes + size}};
}

std::vector<std::string> DatagramSocket::broadcastAddresses() {
    std::vector<std::string> addresses;
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return addresses;
    for (const ifaddrs* one = first; one; one = one->ifa_next) {
        // The broadcast address shares its storage with the peer's address of a point-to-point
        // link, so it means something only if the flag is set.
        const bool broadcasts =
            (one->ifa_flags & IFF_RUNNING) && (one->ifa_flags & IFF_BROADCAST) && one->ifa_broadaddr;
        if (broadcasts && one->ifa_addr && one->ifa_addr->sa_family == AF_INET)
            addresses.push_back(hostOf(*reinterpret_cast<const sockaddr_in*>(one->ifa_broadaddr)));
    }
    freeifaddrs(first);
    return addresses;
}

}  // namespace lan
