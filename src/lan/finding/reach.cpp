/*
 * Derives the default discovery port from the process id, and tells whether there is a network to
 * search.
 */
#include "lan/finding/reach.h"

#include <unistd.h>

#include "lan/finding/datagram_socket.h"

namespace lan {

constexpr int firstPrivatePort = 10'000, privatePorts = 20'000;

// From 10000 to 29999: process 34567 gets 10000 + 14567 = 24567.
Reach::Reach() : discoveryPort(std::uint16_t(firstPrivatePort + getpid() % privatePorts)) {}

bool Reach::hasNetwork() const { return loopbackOnly || !DatagramSocket::broadcastAddresses().empty(); }

}  // namespace lan
