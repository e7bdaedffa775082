/*
 * Sends damaged messages at both ends of the hub's protocol and checks that honest play goes on.
 * The first test runs a real hub on a local UDP port, where two players exchange numbered words
 * while sixteen lines and one raw ENet peer send it rubbish. The second turns the roles round: a
 * player asks for lists and rooms in a network in memory, and the hub's answers come damaged. Both
 * drive all sides from a single thread, so every loop has to give each side its turn.
 */
#include <enet/enet.h>

#include "engine/network/line/udp_network.h"
#include "hub/memory_region.h"
#include "hub/player/entrance.h"
#include "hub/player/survey.h"
#include "support/forger.h"

using namespace hub;
using net::Lane;

namespace {

// Real sockets need real time. The steady clock never runs backwards, and only differences between
// its readings are used.
double wallSeconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Real datagrams of a caller who goes on to speak, kept as they arrive.
std::vector<net::Bytes> overheard;

// ENet calls this for each datagram before it reads it. The 0 tells ENet to go on and handle the
// datagram as usual, so the mimic stays properly connected while its copies pile up.
int overhear(ENetHost* host, ENetEvent*) {
    overheard.emplace_back(host->receivedData, host->receivedData + host->receivedDataLength);
    return 0;
}

}  // namespace

TEST(Forgery, AHubOnTheRealLineServesAnHonestPairAmongForgers) {
    test::Forger forger;
    net::UdpNetwork network;
    // Port 0 lets the system choose a free one, which is why the clients below ask the service for
    // its number.
    Service service(network.listen({"127.0.0.1", 0}, places), {}, std::mt19937());
    Client client{network, {.port = service.port().number()}, 1};
    // Nothing else runs the hub, so it has to be turned here until the entrance is over, or the
    // answer would never come.
    const auto enter = [&](Entrance entrance) {
        while (!entrance.isOver(wallSeconds())) service.turn(wallSeconds());
        return entrance.takeRoom();
    };
    const auto host = enter(Entrance::toNewRoom(client, "Ada", true, 0));
    const auto guest = enter(Entrance::byCode(client, host->code()));
    const auto toHost = guest->takePartner();
    std::shared_ptr<net::Stream> toGuest;

    // These are well-formed and carry the code of the honest room, so that even a slightly damaged
    // one gets far into the hub, and whole ones really try to enter that room.
    const std::vector<net::Bytes> requests{message(Ask::list).i32(1).bytes,
                                           message(Ask::create).i32(1).u8(1).text("Eve").bytes,
                                           message(Ask::joinListed).i32(1).i32(host->code()).bytes,
                                           message(Ask::joinByCode).i32(1).i32(host->code()).bytes,
                                           message(Ask::setOpen).u8(0).bytes,
                                           message(Ask::kick).u8(visitAfter(0)).bytes,
                                           {visitAfter(0), 1, 2, 3}};
    // All are null at first; the loop below dials each when it first comes to it.
    std::vector<std::shared_ptr<net::Stream>> forgers(16);
    // This one gets in, and then sends the hub's own datagrams back at it, damaged.
    const std::unique_ptr<ENetHost, void (*)(ENetHost*)> mimic(enet_host_create(nullptr, 1, 2, 0, 0),
                                                               enet_host_destroy);
    mimic->intercept = overhear;
    ENetAddress there{.port = service.port().number()};
    enet_address_set_host_ip(&there, "127.0.0.1");

    int said = 0, heard = 0;
    // One step of the honest side. Words are numbered from 0 and compared with a count, so one
    // that is lost, doubled or out of order fails at once.
    const auto hear = [&] {
        service.turn(wallSeconds());
        guest->turn();
        host->turn();
        if (!toGuest) toGuest = host->takePartner();
        while (const auto arrived = toGuest ? toGuest->receive() : std::nullopt)
            ASSERT_EQ(arrived->bytes, net::Writer().i32(heard++).bytes);
    };
    // Hearing stands in the loop's head so that it also happens in the rounds that end early with
    // continue.
    for (double nextWord = 0; forger.goesOn(600); hear()) {
        if (wallSeconds() > nextWord) {
            toHost->send(Lane::sure, net::Writer().i32(said++).bytes);
            nextWord = wallSeconds() + 0.01;
        }
        for (auto& line : forgers) {
            // Besides lines that are new or closed, about one in thirty is replaced while still
            // open, so the hub also sees callers vanish in the middle of things.
            if (!line || !line->isOpen() || forger.below(30) == 0) line = network.dial(client.region.endpointOf(0));
            const net::Bytes& request = requests[forger.below(requests.size())];
            // Three requests in four are damaged and the fourth goes out whole.
            line->send(forger.anyLane(), forger.below(4) ? forger.damaged(request) : request);
            line->turn();
            while (line->receive()) continue;
        }

        ENetPeer& peer = mimic->peers[0];
        // A datagram overheard in one connection is of no use in the next, so the store is emptied
        // along with it.
        if (forger.below(50) == 0) enet_peer_disconnect_now(&peer, 0), overheard.clear();
        if (peer.state == ENET_PEER_STATE_DISCONNECTED) enet_host_connect(mimic.get(), &there, 2, 0);
        // Events of connecting and disconnecting bring no packet; enet_packet_destroy takes null
        // for those.
        for (ENetEvent event; enet_host_service(mimic.get(), &event, 0) > 0;) enet_packet_destroy(event.packet);
        if (overheard.empty()) continue;
        net::Bytes datagram = overheard[forger.below(overheard.size())];
        // An ENet datagram begins with the receiver's peer number and session. These were
        // addressed to the mimic, so they get the hub's numbers instead, or the hub would drop
        // them unread. With peer 5 and session 2 the place is 0x2005, and the first two bytes
        // become 0x20, or 0xA0 if the top bit was set, and 0x05.
        const unsigned place = peer.outgoingPeerID | peer.outgoingSessionID << ENET_PROTOCOL_HEADER_SESSION_SHIFT;
        datagram[0] = (datagram[0] & 0x80) | place >> 8;
        datagram[1] = place;
        datagram = forger.damaged(datagram);
        const ENetBuffer buffer{datagram.data(), datagram.size()};
        // Goes straight to the socket, past ENet's own queues, which would only send well-formed
        // datagrams.
        enet_socket_send(mimic->socket, &there, &buffer, 1);
    }
    // The last words may still be on their way when the forging stops, so they get up to five
    // seconds to arrive.
    for (const double end = wallSeconds() + 5; heard < said && wallSeconds() < end;) hear();
    EXPECT_EQ(heard, said);
    EXPECT_FALSE(host->end() || guest->end());
}

TEST(Forgery, APlayerTakesNothingUnsoundFromAForgedHub) {
    test::Forger forger;
    net::MemoryNetwork network;
    const auto port = network.addMachine().listen({"", usualPort}, 10);
    Client client{network.addMachine(), {}, 1};
    net::Writer list = message(Tell::list).u8(1);
    for (int code : {123456, 654321}) Listing{.code = code, .name = "Ada"}.write(list);
    const std::vector<net::Bytes> later{
        message(Tell::joined).u8(0x81).bytes, message(Tell::left).bytes, message(Tell::ended).u8(9).bytes, {0x81, 5}};
    double now = 0;
    std::shared_ptr<net::Stream> line;
    // Time moves in whole seconds, and each line that the errand opens gets one damaged answer.
    // The latest line is kept, because the room that comes of it is then fed through it.
    const auto answerUntilOver = [&](auto& errand, const net::Writer& answer) {
        for (; !errand.isOver(now); network.advance(1), ++now)
            while (auto newcomer = port->accept()) {
                line = newcomer->line;
                line->send(Lane::sure, forger.damaged(answer.bytes));
                line->flush();
            }
    };

    int listed = 0, entered = 0;
    while (forger.goesOn(500)) {
        Survey survey(client, 1);
        answerUntilOver(survey, list);
        for (const Listing& room : survey.rooms()) {
            // A damaged list may be refused or read, but whatever is read has to lie within these
            // bounds.
            ASSERT_TRUE(room.code >= firstCode && room.code <= lastCode && room.players <= 2 && room.name.size() <= 64);
            ++listed;
        }
        Entrance entrance = Entrance::toNewRoom(client, "Ada", true, 1);
        answerUntilOver(entrance, message(Tell::entered).u8(1).i32(123456).u8(0));
        ASSERT_TRUE(client.region.count >= 1 && client.region.count <= mostHubs);
        const auto room = entrance.takeRoom();
        if (!room) continue;
        ++entered;
        for (int i = 0; i < 20; ++i) {
            line->send(forger.anyLane(), forger.damaged(later[forger.below(later.size())]));
            line->flush();
            room->turn();
            // A damaged message may announce a partner who does not exist; talking to him must do
            // no harm.
            if (const auto partner = room->takePartner()) partner->send(Lane::sure, net::Bytes{1});
        }
        ASSERT_TRUE(room->isHost());
    }
    // Without these two counts the test would also pass if every damaged answer were refused and
    // nothing had been tried.
    EXPECT_GT(listed, 50);
    EXPECT_GT(entered, 20);
}
