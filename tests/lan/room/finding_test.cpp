/*
 * Finds, lists and enters rooms over loopback, and checks how host and guest take wrong, damaged
 * or surplus messages. A datagram to the discovery port brings a reply with the room's address,
 * and the password is then given over a line dialled to that address. The fixture can play either
 * side by hand: door() and admits() act as a caller, while answerWith() sits on the discovery port
 * and fills the guest's list. Time has to pass through both() between a message and its answer.
 */
#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "engine/services/random.h"
#include "lan/finding/reach.h"
#include "platform/reachability.h"
#include "support/look_checks.h"
#include "support/two_phones.h"

using namespace testing;

namespace {

struct Finding : TwoPhones {
    static net::Endpoint allHosts() {
        return {lan::DatagramSocket::loopbackBroadcast, engine::the<lan::Reach>().discoveryPort};
    }
    static std::vector<lan::Datagram> drain(const lan::DatagramSocket& socket) {
        std::vector<lan::Datagram> all;
        while (auto one = socket.receive()) all.push_back(std::move(*one));
        return all;
    }
    /// Where a stranger learns that the room is.
    net::Endpoint door() {
        // Asks as an unknown caller would. Each value() throws if there is nothing to unwrap, so a
        // room that does not reply ends the test here instead of yielding a wrong address.
        stranger.send(allHosts(), DiscoveryRequest::write());
        both(0.1f);
        const lan::Datagram reply = stranger.receive().value();
        return lan::endpointOf(DiscoveryResponse::read(reply.bytes, reply.from).value().uri).value();
    }
    bool admits(const net::Endpoint& door, const std::string& password) {
        // The first turn starts the knock, 0.2 seconds let the answer come back, and the second
        // turn reads it. Anything but admitted is false, also an answer that is still on its way.
        lan::Knock knock(guest.machine.dial(door), password, 0);
        knock.turn(0);
        both(0.2f);
        return knock.turn(0) == lan::Knock::Answer::admitted;
    }
    /// Takes the place of a host, and answers the guest's next request with these.
    void answerWith(const std::vector<net::Bytes>& replies) {
        // Has to be bound before the list opens, or the guest's request would reach nobody. It
        // serves to learn the address he asks from; the replies themselves go out from the other
        // socket.
        const lan::DatagramSocket forger(allHosts());
        openList(guest);
        const net::Endpoint asker = forger.receive().value().from;
        for (const net::Bytes& reply : replies) stranger.send(asker, reply);
        both();
    }
    // A room that can be joined: one place is free and the version is this game's own. Tests
    // change the one field they are about.
    static DiscoveryResponse roomWithId(int id) {
        return {.uri = "enet://elsewhere:4000",
                .serverId = id,
                .roomName = "Room",
                .maxPlayerCount = 2,
                .curPlayerCount = 1,
                .netwrokVersion = ConfigsManager::getInstance().GetSystemConfig().NetworkVersion};
    }
    // Counts rows by their buttons, so it holds as long as a row has exactly one. It reads the
    // phone that is selected at the time.
    static std::size_t listed() { return object("List/Rows").allBelow<engine::Button>().size(); }

    const lan::DatagramSocket stranger{{"127.0.0.1"}};
};

TEST_F(Finding, ARoomIsListedOnceAndEntered) {
    openRoom();
    EXPECT_TRUE(shown("NetworkPatternPage") && !shown("HomePage") && !shown("NetworkTypeSelectView"));
    openList(guest);
    // Replies that come again during these seconds must not add a second row.
    both(3);
    EXPECT_EQ(listed(), 1);
    EXPECT_EQ(text("NetworkRoomJoinItem/Name"), "Ada's room");
    EXPECT_EQ(text("People"), "1/2");
    EXPECT_FALSE(shown("NetworkRoomJoinItem/Lock"));
    EXPECT_THAT(look::problems(object("NetworkTypeSelectView")), IsEmpty());

    tap("Join");
    EXPECT_TRUE(shown("NetworkPatternPage") && !shown("HomePage") && !shown("NetworkTypeSelectView"));
    // Entering closes the window with e_1; a room that has gone gives e_2 in a later test.
    EXPECT_THAT(guest.phone.events(), Contains(AllOf(StartsWith("pk_joinwindow_close"), HasSubstr("e_1"))));
}

TEST_F(Finding, AWrongPasswordLeavesListAndQuestionOpen) {
    openRoom("sesame");
    join();
    // Differs from the password in its capital letter alone, so case has to count.
    write("Contents/Password", "Sesame");
    tap("Panel/Main");
    EXPECT_EQ(toast(), "The room is full or gone, or the password is wrong.");
    EXPECT_TRUE(shown("NetworkRoomPasswordView") && shown("NetworkRoomJoinItem/Lock"));
    EXPECT_FALSE(shown("NetworkLoseTip") || shown("NetworkPatternPage"));

    engine::TextField::edited()->type("sesame");  // in place of the wrong one
    tap("Panel/Main");
    EXPECT_TRUE(shown("NetworkPatternPage") && !shown("NetworkRoomPasswordView"));
}

TEST_F(Finding, AReplyKeepsThePasswordAndIsNoLongerThanItsRequest) {
    // The long name puts the limit on the reply's size to the test.
    NetworkDuelRoomManager::ActiveNewrokComponent().CreatePlayerRoom(std::string(200, 'x'), "sesame");
    net::Bytes shortRequest = DiscoveryRequest::write();
    // A request that lacks a single byte gets no reply at all.
    shortRequest.pop_back();
    stranger.send(allHosts(), shortRequest);
    both(0.1f);
    EXPECT_THAT(drain(stranger), IsEmpty());

    for (int i = 0; i < 50; ++i) stranger.send(allHosts(), DiscoveryRequest::write());
    both(0.1f);
    const std::vector<lan::Datagram> replies = drain(stranger);
    // Fifty requests at once bring ten replies; the rest go unanswered.
    ASSERT_EQ(replies.size(), 10);
    EXPECT_LE(replies[0].bytes.size(), DiscoveryRequest::write().size());
    EXPECT_THAT(std::string(replies[0].bytes.begin(), replies[0].bytes.end()), Not(HasSubstr("sesame")));
}

TEST_F(Finding, AfterFiveWrongPasswordsOneIsComparedInTwoSeconds) {
    openRoom("sesame");
    const net::Endpoint where = door();
    // A try takes 0.2 seconds, so the five guesses are over in about one. The right password
    // directly after them is refused as well, and the same one is admitted once two seconds have
    // passed.
    for (int i = 0; i < 5; ++i) EXPECT_FALSE(admits(where, "guess"));
    EXPECT_FALSE(admits(where, "sesame"));
    both(2);
    EXPECT_TRUE(admits(where, "sesame"));
}

TEST_F(Finding, SilentCallersAreDroppedAndKeepNobodyOut) {
    openRoom();
    const net::Endpoint where = door();
    // Held in a variable so that the line stays up on the caller's side without sending a word. It
    // is then the host who has to close it.
    const auto silent = guest.machine.dial(where);
    EXPECT_TRUE(admits(where, ""));
    both(2.5f);
    EXPECT_FALSE(silent->isOpen());
}

TEST_F(Finding, AFullRoomSaysSoAndAdmitsNobody) {
    meet();
    // A full room still answers the search, since door() needs its reply, but it lets nobody in.
    EXPECT_FALSE(admits(door(), ""));
    at(host);
    EXPECT_EQ(room().tolvanerNetworkDiscovery->tolvanerCurPlayerCount, 2);
    EXPECT_TRUE(shown("Right/Player"));
}

TEST_F(Finding, AFullRoomAndAnotherVersionCannotBeJoined) {
    DiscoveryResponse full = roomWithId(1), newer = roomWithId(2);
    full.curPlayerCount = 2;
    newer.netwrokVersion += 1;
    answerWith({full.write(), newer.write()});
    tap("NetworkRoomJoinItem/Full");
    EXPECT_THAT(toast(), HasSubstr("full"));
    tap("Join");
    EXPECT_THAT(toast(), HasSubstr("versions differ"));
    // Both taps were refused from what the list already knew, without dialling the host.
    EXPECT_EQ(guest.machine.openLines(), 0);
}

TEST_F(Finding, TheListHoldsThirtyTwoRoomsAndNoRubbish) {
    DiscoveryResponse tagged = roomWithId(0);
    tagged.roomName = "<color=#FF0000>Red</color>\n";
    // Three stray bytes and a reply cut by one byte must not be listed. The tagged room and ids 1
    // to 39 make 40 readable ones, of which 32 get a row. The tagged one comes first, so the first
    // row shows its name without tags and line break.
    std::vector<net::Bytes> replies{{1, 2, 3}, roomWithId(99).write(), tagged.write()};
    replies[1].pop_back();
    for (int id = 1; id < 40; ++id) replies.push_back(roomWithId(id).write());
    answerWith(replies);
    EXPECT_EQ(listed(), 32);
    EXPECT_EQ(object("List/Rows").below<engine::Label>()->shown(), "Red");
    tap("Refresh");
    EXPECT_EQ(listed(), 0);
}

TEST_F(Finding, WithoutANetworkTheListSaysSoUntilThereIsOne) {
    at(guest);
    platform::Reachability& network = engine::the<platform::Reachability>();
    network.kind = platform::Reachability::Kind::none;
    openList(guest);
    EXPECT_EQ(text("Rooms/None/Label"), "Connect to a network first.");
    network.kind = platform::Reachability::Kind::localNetwork;
    // The label follows the network at the next refresh.
    tap("Refresh");
    EXPECT_EQ(text("Rooms/None/Label"), "No rooms yet. Open the first one!");
}

TEST_F(Finding, ARoomThatIsGoneRefusesAndTheNextOneIsFound) {
    openRoom();
    openList(guest);
    at(host);
    // The guest's list still shows the room at this point, so his tap dials a host who no longer
    // answers.
    room().OnRoomBackHome();
    at(guest);
    tap("Join");
    both(net::dialPatience);
    EXPECT_THAT(guest.phone.events(), Contains(AllOf(StartsWith("pk_joinwindow_close"), HasSubstr("e_2"))));

    openRoom();
    at(guest);
    tap("Refresh");
    tap("Join");
    EXPECT_TRUE(shown("NetworkPatternPage"));
}

TEST_F(Finding, AMinuteOfDamagedDatagramsAndKnocksLeavesTheRoomOpen) {
    // A fixed seed, so that a failure can be repeated with the same damage.
    engine::Random chance(7);
    const auto damaged = [&](net::Bytes bytes) {
        for (int i = 0; i < 3; ++i) *chance.pick(bytes) = std::uint8_t(chance.range(0, 256));
        // Three times in ten the length changes too, which may shorten the message or lengthen it.
        if (chance.chance(0.3f)) bytes.resize(std::size_t(chance.range(1, 200)));
        return bytes;
    };
    openRoom("sesame");
    const net::Endpoint where = door();
    const lan::DatagramSocket forger(allHosts());
    openList(guest);
    const net::Endpoint asker = forger.receive().value().from;
    for (int step = 0; step < 3000; ++step) {
        stranger.send(allHosts(), damaged(DiscoveryRequest::write()));
        // The ids 0 to 7 come round again and again, so the list also has to deal with rooms it
        // already holds.
        stranger.send(asker, damaged(roomWithId(step % 8).write()));
        const auto caller = guest.machine.dial(where);
        caller->send(net::Lane::sure, damaged(RoomPasswordRequest{"a wrong guess"}.write()));
        // Sends the guess now, because the line is given up again at the end of this step.
        caller->flush();
        both(engine::stepSeconds);
    }
    EXPECT_GT(listed(), 8);
    // Longer than the two seconds for which wrong guesses hold up the next one, so that the right
    // password is compared at once below.
    both(3);
    tap("Refresh");
    EXPECT_EQ(listed(), 1);
    EXPECT_TRUE(admits(where, "sesame"));
}

TEST_F(Finding, AHostWhoCannotStartStaysWhereHeIs) {
    host.socket.hasPorts = false;
    openRoom();
    EXPECT_EQ(toast(), "The connection failed. Please try again.");
    EXPECT_TRUE(shown("NetworkTypeSelectView") && shown("HomePage") && !shown("NetworkPatternPage"));
}

}  // namespace
