/*
 * Tests lines over real UDP on the local machine, in real time. The fixture listens on a port, and
 * its waiting loop turns the port and the caller, since nothing moves without turns. Where a peer
 * must misbehave, a bare ENet host takes the caller's place and is served only as far as the test
 * wants.
 */
#include "engine/network/line/udp_network.h"

#include <enet/enet.h>

#include <thread>

using namespace net;
using namespace std::chrono_literals;

namespace {

struct Udp : testing::Test {
    UdpNetwork network;
    // Port 0 lets the system choose a free one, so tests do not collide; dialling asks for the
    // number afterwards. The 2 is the number of places for callers.
    std::unique_ptr<Port> port = network.listen({"127.0.0.1", 0}, 2);
    std::shared_ptr<Stream> caller, called;
    std::vector<std::unique_ptr<ENetHost, void (*)(ENetHost*)>> strangers;

    // Turns both sides about each millisecond until the condition holds or patience runs out. With
    // a condition that is never true it is a wait during which the line stays alive.
    bool soon(const std::function<bool()>& condition, std::chrono::milliseconds patience = 4s) {
        for (const auto end = std::chrono::steady_clock::now() + patience; std::chrono::steady_clock::now() < end;) {
            if (caller) caller->turn();
            port->turn();
            if (auto newcomer = port->accept()) called = newcomer->line;
            if (condition()) return true;
            std::this_thread::sleep_for(1ms);
        }
        return false;
    }

    // Sends the request to connect and no more. Until a test serves this host, it does not confirm
    // the answer, and the port keeps a place for it.
    ENetPeer& strangerCalls() {
        ENetHost* host = strangers.emplace_back(enet_host_create(nullptr, 1, 2, 0, 0), enet_host_destroy).get();
        ENetAddress there{.port = port->number()};
        enet_address_set_host_ip(&there, "127.0.0.1");
        ENetPeer* peer = enet_host_connect(host, &there, 2, 0);
        enet_host_flush(host);
        return *peer;
    }
};

}  // namespace

TEST_F(Udp, ALineByNameCarriesBothLanesFromItsFirstWordToItsLast) {
    caller = network.dial({"localhost", port->number()});
    // Sent before the connection stands, so the line has to keep the message until then.
    EXPECT_TRUE(caller->send(Lane::sure, Bytes(longestMessage, 1)));
    std::optional<Message> message;
    ASSERT_TRUE(soon([&] { return called && (message = called->receive()); }));
    EXPECT_EQ(message->bytes, Bytes(longestMessage, 1));

    called->send(Lane::quick, Bytes{2});
    ASSERT_TRUE(soon([&] { return (message = caller->receive()).has_value(); }));
    EXPECT_EQ(message->lane, Lane::quick);
    EXPECT_LT(caller->roundTrip(), 0.4f);

    caller->send(Lane::sure, Bytes{3});
    // The last owner lets go right after sending. The message must still get across, and be
    // readable on a line that has already ended.
    caller = nullptr;
    ASSERT_TRUE(soon([&] { return !called->isOpen(); }));
    EXPECT_EQ(called->receive().value().bytes, Bytes{3});
}

TEST_F(Udp, APortThatIsTakenCannotBeHad) { EXPECT_FALSE(network.listen({"127.0.0.1", port->number()}, 2)); }

TEST_F(Udp, CallersWhoNeverConfirmLoseTheirPlaces) {
    strangerCalls();
    strangerCalls();
    caller = network.dial({"127.0.0.1", port->number()});
    // The two strangers hold both places, so the caller waits outside at first and gets in once
    // they are given up.
    EXPECT_FALSE(soon([&] { return called != nullptr; }, 500ms));
    EXPECT_TRUE(soon([&] { return called != nullptr; }));
}

TEST_F(Udp, OnASlowWayTooADeadLineIsNoticedInTime) {
    ENetPeer& peer = strangerCalls();
    ENetEvent event;
    // Serving the stranger just once in 200 ms makes the measured round trip long. Then it falls
    // silent, and the patience that grows with a slow way must still end within 9 s.
    for (int i = 0; i < 5; ++i) {
        enet_host_service(peer.host, &event, 0);
        soon([] { return false; }, 200ms);
    }
    ASSERT_TRUE(called && called->isOpen());
    EXPECT_GT(called->roundTrip(), 0.1f);
    EXPECT_TRUE(soon([&] { return !called->isOpen(); }, 9s));
}

TEST_F(Udp, ALineOutlivesAGapOfSixSecondsAndGoesOnAtOnce) {
    ENetHost& stranger = *strangerCalls().host;
    ENetEvent event;
    const auto answer = [&] {
        if (enet_host_service(&stranger, &event, 0) <= 0 || event.type != ENET_EVENT_TYPE_RECEIVE) return false;
        enet_packet_destroy(event.packet);
        return true;
    };
    ASSERT_TRUE(soon([&] { return answer(), called != nullptr; }));

    called->send(Lane::sure, Bytes{1});
    Bytes lost(longestMessage);
    ENetBuffer buffer{.data = lost.data(), .dataLength = lost.size()};
    // Takes the datagrams from the socket behind ENet's back, so the stranger neither sees nor
    // acknowledges them. An empty socket gives 0, so the condition stays false and the gap lasts
    // the full 6 s.
    soon([&] { return enet_socket_receive(stranger.socket, nullptr, &buffer, 1) < 0; }, 6s);
    // The repeated message must come within a second, not after a pause that has grown with each
    // failed attempt.
    EXPECT_TRUE(soon(answer, 1s));
    EXPECT_TRUE(called->isOpen());
}

TEST_F(Udp, WhoeverHasStoodStillForLongIsToldThatHisLineHasEnded) {
    caller = network.dial({"127.0.0.1", port->number()});
    ASSERT_TRUE(soon([&] { return called && caller->roundTrip() > 0; }));
    soon([] { return false; }, 200ms);  // nothing is left unanswered, by which ENet itself would notice
    // Moving empties caller, so soon() no longer turns it: the line exists but stands still, like
    // a suspended program.
    const auto asleep = std::move(caller);
    called->send(Lane::sure, Bytes{1});
    ASSERT_TRUE(soon([&] { return !called->isOpen(); }, 9s));
    asleep->turn();
    EXPECT_FALSE(asleep->isOpen());
    EXPECT_FALSE(asleep->receive());
}

TEST_F(Udp, ALineEndsWhenTooMuchWaitsBehindASkippedMessageOrForItsReader) {
    for (const bool skips : {true, false}) {
        called = nullptr;
        ENetPeer& peer = strangerCalls();
        ENetEvent event;
        const auto turn = [&] { return enet_host_service(peer.host, &event, 0); };
        ASSERT_TRUE(soon([&] { return turn(), called != nullptr; }));
        // Skipping one sequence number leaves a gap that never closes, so all later packets must
        // wait behind it. Without the skip they arrive in order and pile up because the test never
        // receives them.
        peer.channels[0].outgoingReliableSequenceNumber += skips;
        for (int i = 0; i < 100; ++i)
            enet_peer_send(&peer, 0, enet_packet_create(Bytes(1000).data(), 1000, ENET_PACKET_FLAG_RELIABLE));
        EXPECT_TRUE(soon([&] { return turn(), !called->isOpen(); })) << skips;
    }
}

TEST_F(Udp, ALineEndsWhenTooMuchWaitsToLeave) {
    caller = network.dial({"127.0.0.1", port->number()});
    ASSERT_TRUE(soon([&] { return called != nullptr; }));
    const auto deaf = std::move(caller);
    // The deaf end acknowledges nothing, so 150 * 1000 bytes stay with the sender, which has to
    // give up within a second rather than store without end.
    for (int i = 0; i < 150; ++i) called->send(Lane::sure, Bytes(1000));
    EXPECT_TRUE(soon([&] { return !called->isOpen(); }, 1s));
}
