/*
 * Lets a host be found and a guest find hosts, over two independent sockets. While advertising,
 * each frame answers the requests that have come in; while searching, it sends a request when one
 * is due and reports replies through `OnServerFound`. The host's fields are read afresh for each
 * answer, so changes to them show up without advertising again.
 */
#include "lan/finding/network_discovery.h"

#include <random>

#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "engine/core.h"
#include "lan/finding/reach.h"

namespace {

const engine::Registered<TolvanerNetworkDiscovery> registered;

constexpr double secondsBetweenRequests = 1;
constexpr int datagramsPerFrame = 64;  // a flood must not hold up the game
constexpr const char* everywhere = "0.0.0.0";

const lan::Reach& reach() { return engine::the<lan::Reach>(); }

}  // namespace

void TolvanerNetworkDiscovery::created() {
    std::random_device chance;  // the game's own would give two devices of one seed the same
    // The default range starts at 0, so an id is never negative.
    ServerId = std::uniform_int_distribution<std::int64_t>()(chance);
}

// The address bound here must be one that `broadcastRequest` reaches: on loopback its broadcast
// address, else all interfaces. If binding fails, the closed socket stays in place and simply
// receives nothing.
bool TolvanerNetworkDiscovery::AdvertiseServer(std::uint16_t doorPort) {
    doorPort_ = doorPort;
    const char* const host = reach().loopbackOnly ? lan::DatagramSocket::loopbackBroadcast : everywhere;
    return advertising_.emplace(net::Endpoint{host, reach().discoveryPort}).isOpen();
}

void TolvanerNetworkDiscovery::StartDiscovery() {
    searching_.emplace(net::Endpoint{reach().loopbackOnly ? "127.0.0.1" : everywhere});
    // The first request goes out in the next frame, not a second later.
    nextRequestAt_ = 0;
}

void TolvanerNetworkDiscovery::StopDiscovery() {
    advertising_.reset();
    StopSearch();
}

void TolvanerNetworkDiscovery::frame() {
    const double now = engine::device().time(engine::Clock::real);
    if (advertising_) answerRequests(now);
    if (searching_ && now >= nextRequestAt_) {
        nextRequestAt_ = now + secondsBetweenRequests;
        broadcastRequest();
    }
    takeReplies();
}

void TolvanerNetworkDiscovery::answerRequests(double now) {
    // Ends early when the queue is empty; what is beyond the limit waits for the next frame.
    for (int count = 0; count < datagramsPerFrame; ++count) {
        const auto request = advertising_->receive();
        if (!request) return;
        // The allowance is asked last, so foreign datagrams don't use up answers meant for real
        // requests.
        if (!DiscoveryRequest::isIn(request->bytes) || !answers_.take(now)) continue;
        // The uri holds the port of the door, not of discovery. Its host is a placeholder that the
        // receiver replaces by the sender's address.
        const DiscoveryResponse reply{
            .uri = lan::uriOf({everywhere, doorPort_}),
            .serverId = ServerId,
            .serverPassword = tolvanerServerPassword.empty() ? "" : DiscoveryResponse::hasPassword,
            .roomName = tolvanerRoomName,
            .maxPlayerCount = tolvanerMaxPlayerCount,
            .curPlayerCount = tolvanerCurPlayerCount,
            .netwrokVersion = ConfigsManager::getInstance().GetSystemConfig().NetworkVersion};
        advertising_->send(request->from, reply.write());
    }
}

// Loopback is included in any case, so that two programs on one machine find each other. Replies
// come back to the socket that asked.
void TolvanerNetworkDiscovery::broadcastRequest() const {
    std::vector<std::string> hosts{lan::DatagramSocket::loopbackBroadcast};
    if (!reach().loopbackOnly) std::ranges::copy(lan::DatagramSocket::broadcastAddresses(), std::back_inserter(hosts));
    for (const std::string& host : hosts) searching_->send({host, reach().discoveryPort}, DiscoveryRequest::write());
}

void TolvanerNetworkDiscovery::takeReplies() {
    // `searching_` is tested in each pass, because a listener of `OnServerFound` may call
    // `StopSearch` and thereby destroy the socket.
    for (int count = 0; searching_ && count < datagramsPerFrame; ++count) {
        const auto datagram = searching_->receive();
        if (!datagram) return;
        if (const auto reply = DiscoveryResponse::read(datagram->bytes, datagram->from)) OnServerFound(*reply);
    }
}
