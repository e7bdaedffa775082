#include "engine/network/line/udp_network.h"

#include <enet/enet.h>

#include <algorithm>
#include <chrono>
#include <ctime>
#include <future>
#include <thread>
#include <utility>

#include "engine/network/line/inbox.h"

namespace net {
namespace {

using namespace std::chrono_literals;

/// Since the machine was switched on. `steady_clock` leaves out the time in which it sleeps.
using Moment = std::chrono::nanoseconds;

Moment present() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return std::chrono::seconds(now.tv_sec) + std::chrono::nanoseconds(now.tv_nsec);
}

constexpr std::size_t lanes = 2;
constexpr std::chrono::milliseconds longestSilence = 7s;

/// One socket, and the lines that go through it.
class Socket : public std::enable_shared_from_this<Socket> {
public:
    static std::shared_ptr<Socket> open(const ENetAddress* here, int places);
    explicit Socket(ENetHost& host) : host(host), callers_(host.peerCount) {}
    ~Socket() { enet_host_destroy(&host); }

    void turn();

    ENetHost& host;
    std::deque<Newcomer>* newcomers = nullptr;  // none while nobody listens

private:
    struct Caller {
        enet_uint32 call = 0;
        Moment since{};
    };

    void handle(const ENetEvent&);
    void inspectLines();
    void dropLines();

    std::vector<Caller> callers_;  // by place
    Moment nextInspection_{}, lastTurn_ = present();
};

class UdpLine final : public Stream {
public:
    UdpLine(std::shared_ptr<Socket> socket, ENetPeer& peer) : socket_(std::move(socket)) { attach(&peer); }

    explicit UdpLine(const Endpoint& there) : socket_(Socket::open(nullptr, 1)), port_(there.port) {
        if (!socket_) return;
        dialling_ = true;
        ENetAddress address{};
        if (enet_address_set_host_ip(&address, there.host.c_str()) == 0) call(address.host);
        else lookUp(there.host);
    }

    ~UdpLine() override { close(); }

    bool send(Lane lane, std::span<const std::uint8_t> bytes) override {
        if (!isOpen() || bytes.empty() || bytes.size() > longestWrapped) return false;
        if (dialling_) return early_.put({lane, Bytes(bytes.begin(), bytes.end())});
        return queue(lane, bytes);
    }

    std::optional<Message> receive() override { return arrived_.take(); }
    bool isOpen() const override { return peer_ || dialling_; }

    // ENet's own farewell makes the other side throw away what came with it. So ours is an empty sure message, which
    // waits its turn.
    void close() override {
        if (!peer_ || dialling_) return drop();
        queue(Lane::sure, {});
        enet_peer_disconnect_later(peer_, 0);
        forgetPeer();
        flush();
    }

    void turn() override {
        if (dialling_ && lookup_.valid() && lookup_.wait_for(0s) == std::future_status::ready) call(lookup_.get());
        if (socket_) socket_->turn();
        if (dialling_ && present() - dialled_ > std::chrono::duration<float>(dialPatience)) drop();
    }

    void flush() override {
        if (socket_) enet_host_flush(&socket_->host);
    }

    float roundTrip() const override { return peer_ && !dialling_ ? peer_->roundTripTime / 1000.f : 0; }

    void connected() {
        enet_peer_timeout(peer_, ENET_PEER_TIMEOUT_LIMIT, longestSilence.count(), longestSilence.count());
        // Or ENet would drop quick messages on purpose whenever the line gets slower.
        enet_peer_throttle_configure(peer_, ENET_PEER_PACKET_THROTTLE_INTERVAL, 2, 0);
        dialling_ = false;
        while (auto message = early_.take()) queue(message->lane, message->bytes);
    }

    void take(Lane lane, const ENetPacket& packet) {
        if (packet.dataLength == 0 || !arrived_.put({lane, Bytes(packet.data, packet.data + packet.dataLength)}))
            drop();
    }

    void drop() {
        if (peer_) enet_peer_disconnect_now(peer_, 0);
        forgetPeer();
    }

    void forgetPeer() {
        if (peer_) std::exchange(peer_, nullptr)->data = nullptr;
        dialling_ = false;
    }

private:
    void attach(ENetPeer* peer) {
        peer_ = peer;
        if (peer) peer->data = this;
        else dialling_ = false;
    }

    // On a thread that nobody waits for, not even at the line's end.
    void lookUp(const std::string& name) {
        std::packaged_task<enet_uint32()> task([name] {
            ENetAddress address{};
            return enet_address_set_host(&address, name.c_str()) == 0 ? address.host : ENET_HOST_ANY;
        });
        lookup_ = task.get_future();
        std::thread(std::move(task)).detach();
    }

    void call(enet_uint32 host) {
        const ENetAddress there{host, port_};
        attach(host == ENET_HOST_ANY ? nullptr : enet_host_connect(&socket_->host, &there, lanes, 0));
    }

    bool queue(Lane lane, std::span<const std::uint8_t> bytes) {
        ENetPacket* packet =
            enet_packet_create(bytes.data(), bytes.size(), lane == Lane::sure ? ENET_PACKET_FLAG_RELIABLE : 0);
        if (packet && enet_peer_send(peer_, enet_uint8(lane), packet) == 0) return true;
        enet_packet_destroy(packet);
        return false;
    }

    std::shared_ptr<Socket> socket_;
    ENetPeer* peer_ = nullptr;
    Inbox arrived_, early_;  // early: sent before the other side has answered
    bool dialling_ = false;
    Moment dialled_ = present();
    std::uint16_t port_ = 0;
    std::future<enet_uint32> lookup_;
};

std::shared_ptr<Socket> Socket::open(const ENetAddress* here, int places) {
    static const bool ready = enet_initialize() == 0;
    ENetHost* host = ready ? enet_host_create(here, places, lanes, 0, 0) : nullptr;
    if (!host) return nullptr;
    host->maximumPacketSize = longestWrapped;
    host->maximumWaitingData = mostHeldBack;
    // Room for a few steps' messages of everybody, should the process have to wait for the processor.
    enet_socket_set_option(host->socket, ENET_SOCKOPT_RCVBUF,
                           std::max<int>(ENET_HOST_RECEIVE_BUFFER_SIZE, places * 2048));
    return std::make_shared<Socket>(*host);
}

void Socket::turn() {
    // Whoever has stood still for so long was given up by the other side: what has arrived since no longer counts.
    const Moment now = present();
    if (now - std::exchange(lastTurn_, now) >= longestSilence) dropLines();

    // Each round reads up to 256 datagrams. There is a last one, or a flood would hold up the frame.
    ENetEvent event;
    const std::size_t rounds = 16 + host.peerCount / 64;
    for (std::size_t round = 0; round < rounds && enet_host_service(&host, &event, 0) > 0; ++round) {
        do handle(event);
        while (enet_host_check_events(&host, &event) > 0);
    }
    if (now >= nextInspection_) inspectLines();
}

void Socket::handle(const ENetEvent& event) {
    auto* line = static_cast<UdpLine*>(event.peer->data);
    if (event.type == ENET_EVENT_TYPE_RECEIVE) {
        if (line) line->take(Lane(event.channelID), *event.packet);
        enet_packet_destroy(event.packet);
    } else if (event.type == ENET_EVENT_TYPE_DISCONNECT) {
        if (line) line->forgetPeer();
    } else if (line) {
        line->connected();
    } else if (newcomers && newcomers->size() < host.peerCount) {
        auto newcomer = std::make_shared<UdpLine>(shared_from_this(), *event.peer);
        newcomer->connected();
        newcomers->push_back({std::move(newcomer), event.peer->address.host});
    } else {
        enet_peer_disconnect_now(event.peer, 0);
    }
}

// ENet's own limit counts nothing for an empty message, nor what waits to go to somebody who acknowledges nothing.
std::size_t heldBack(ENetPeer& peer) {
    std::size_t size = peer.totalWaitingData;
    ENetList* const unsent = &peer.outgoingCommands;
    for (auto* each = enet_list_begin(unsent); each != enet_list_end(unsent); each = enet_list_next(each))
        size += sizeof(Message) + reinterpret_cast<ENetOutgoingCommand*>(each)->fragmentLength;
    for (ENetChannel& channel : std::span(peer.channels, peer.channelCount))
        for (ENetList* list : {&channel.incomingReliableCommands, &channel.incomingUnreliableCommands})
            for (auto* each = enet_list_begin(list); each != enet_list_end(list); each = enet_list_next(each))
                size += sizeof(Message) + reinterpret_cast<ENetIncomingCommand*>(each)->fragmentCount / 8;
    return size;
}

// By itself ENet waits twice as long before each further try: after a gap of 4 s nothing sure would come through for as
// long again. And only with a try does it look whether the line is dead.
void tryOften(ENetPeer& peer) {
    const enet_uint32 longestWait = 500 + peer.roundTripTime;  // in milliseconds
    ENetList* const unanswered = &peer.sentReliableCommands;
    for (auto* each = enet_list_begin(unanswered); each != enet_list_end(unanswered); each = enet_list_next(each)) {
        enet_uint32& wait = reinterpret_cast<ENetOutgoingCommand*>(each)->roundTripTimeout;
        wait = std::min(wait, longestWait);
    }
    peer.nextTimeout = std::min(peer.nextTimeout, peer.host->serviceTime + longestWait);
}

void Socket::inspectLines() {
    constexpr std::chrono::milliseconds interval = 100ms, timeToConfirm = 2s - interval;
    const Moment now = present();
    nextInspection_ = now + interval;
    for (std::size_t place = 0; place < host.peerCount; ++place) {
        ENetPeer& peer = host.peers[place];
        Caller& caller = callers_[place];
        if (peer.state != ENET_PEER_STATE_ACKNOWLEDGING_CONNECT) caller = {};
        else if (caller.since == Moment{} || caller.call != peer.connectID) caller = {peer.connectID, now};
        else if (now - caller.since >= timeToConfirm) enet_peer_reset(&peer);

        tryOften(peer);
        if (peer.data && heldBack(peer) >= mostHeldBack) static_cast<UdpLine*>(peer.data)->drop();
    }
}

void Socket::dropLines() {
    for (ENetPeer& peer : std::span(host.peers, host.peerCount))
        if (peer.data) static_cast<UdpLine*>(peer.data)->drop();
}

class UdpPort final : public Port {
public:
    explicit UdpPort(std::shared_ptr<Socket> socket) : socket_(std::move(socket)) { socket_->newcomers = &newcomers_; }
    ~UdpPort() override { socket_->newcomers = nullptr; }

    std::optional<Newcomer> accept() override {
        if (newcomers_.empty()) return std::nullopt;
        Newcomer first = std::move(newcomers_.front());
        newcomers_.pop_front();
        return first;
    }

    std::uint16_t number() const override { return socket_->host.address.port; }
    void turn() override { socket_->turn(); }
    void flush() override { enet_host_flush(&socket_->host); }

    void wait(float seconds) override {
        enet_uint32 what = ENET_SOCKET_WAIT_RECEIVE | ENET_SOCKET_WAIT_INTERRUPT;
        enet_socket_wait(socket_->host.socket, &what, seconds * 1000);
    }

private:
    std::shared_ptr<Socket> socket_;
    std::deque<Newcomer> newcomers_;
};

}  // namespace

std::shared_ptr<Stream> UdpNetwork::dial(const Endpoint& there) { return std::make_shared<UdpLine>(there); }

std::unique_ptr<Port> UdpNetwork::listen(const Endpoint& here, int places) {
    ENetAddress address{.port = here.port};
    if (enet_address_set_host_ip(&address, here.host.c_str()) != 0) return nullptr;
    auto socket = Socket::open(&address, places);
    if (!socket) return nullptr;
    socket->host.duplicatePeers = mostOfOneAddress;
    return std::make_unique<UdpPort>(std::move(socket));
}

}  // namespace net
