/*
 * Checks the rules of hubs and their regions from the players' side, in a network in memory whose
 * time moves only when a test advances it. A player's errand, an Entrance or a Survey, is run
 * until it is over and then yields a room, a list or a failure. A room that has been entered must
 * be given turns while time goes on, or it neither sends nor notices anything. Codes, seeds and
 * counts are chosen so that each outcome is certain, with no real waiting.
 */
#include "hub/memory_region.h"
#include "hub/player/entrance.h"
#include "hub/player/survey.h"

using namespace hub;
using net::Lane;

namespace {

// A region together with all the players who call it. The helpers move its clock, so two errands
// run through finish come one after the other and never at the same time.
struct Hubs {
    MemoryRegion region;
    // A list, because references to its clients are handed out and have to stay valid when further
    // ones are added.
    std::list<Client> clients;

    explicit Hubs(int count = 1, int mostRooms = 1000) : region(count, mostRooms) {}

    // Each client gets a machine of its own with a delay of 20 ms each way, which makes the ping
    // of 40 that the first test expects.
    Client& client(Region guess = {}, int version = 1) {
        return clients.emplace_back(region.addMachine({.delay = 0.02f}), guess, version);
    }
    template <class Errand>
    Errand finish(Errand errand) {
        while (!errand.isOver(region.now())) region.advance(0.02f);
        return errand;
    }
    std::unique_ptr<RoomLine> create(bool listed = true, unsigned seed = 1, Region guess = {}) {
        return finish(Entrance::toNewRoom(client(guess), "Ada", listed, seed)).takeRoom();
    }
    // Gives back the entrance and not the room, so that a test can also ask why it failed.
    Entrance join(int code) { return finish(Entrance::byCode(client(), code)); }
    std::vector<Listing> list() { return finish(Survey(client(), 1)).rooms(); }

    // The rooms take their turns before time moves, in steps as long as the delay of a line. A
    // word from player to player needs two such delays, by way of the hub, so the usual 0.2
    // seconds leave room for several exchanges.
    void settle(std::initializer_list<RoomLine*> rooms, float seconds = 0.2f) {
        for (float time = 0; time < seconds; time += 0.02f) {
            for (RoomLine* const room : rooms) room->turn();
            region.advance(0.02f);
        }
    }
};

}  // namespace

TEST(Hub, TheTwoOfARoomHearEachOtherAndNobodyElseGetsIn) {
    Hubs hubs;
    const auto host = hubs.create(), other = hubs.create(false);
    const auto guest = hubs.join(host->code()).takeRoom();
    hubs.settle({host.get(), guest.get()});
    const auto toGuest = host->takePartner(), toHost = guest->takePartner();
    const net::Bytes longest(net::longestMessage, 1);
    EXPECT_TRUE(toGuest->send(Lane::sure, longest));
    EXPECT_TRUE(toHost->send(Lane::quick, net::Bytes{2}));
    // A guest has no say in this: the next caller is still told that the room is full, not that it
    // is playing.
    guest->setOpen(false);
    hubs.settle({host.get(), guest.get(), other.get()});
    EXPECT_EQ(toHost->receive().value().bytes, longest);
    EXPECT_EQ(toGuest->receive().value().lane, Lane::quick);
    EXPECT_FALSE(other->takePartner());
    EXPECT_EQ(hubs.join(host->code()).failure(), Failure::roomFull);

    // From the creator the same call counts. The room now refuses with another reason, but it
    // stays in the list, marked as not open.
    host->setOpen(false);
    hubs.settle({host.get()});
    EXPECT_EQ(hubs.join(host->code()).failure(), Failure::playing);
    // Only one of the two rooms appears, since the other was created unlisted.
    const std::vector<Listing> list = hubs.list();
    ASSERT_EQ(list.size(), 1);
    EXPECT_EQ(std::tie(list[0].code, list[0].isOpen, list[0].players, list[0].name),
              std::tuple(host->code(), false, 2, "Ada"));
    EXPECT_NEAR(list[0].ping, 40, 1);
}

// A kick costs the guest his place and leaves the room standing, while the creator's leaving ends
// it for the guest as well.
TEST(Hub, AGuestIsPutOutAndARoomEndsWithItsCreator) {
    Hubs hubs;
    auto host = hubs.create();
    const auto first = hubs.join(host->code()).takeRoom();
    hubs.settle({host.get()});
    const auto toFirst = host->takePartner();
    host->kick();
    hubs.settle({host.get(), first.get()});
    EXPECT_EQ(first->end(), Failure::kicked);
    EXPECT_FALSE(toFirst->isOpen());

    const auto second = hubs.join(host->code()).takeRoom();
    host = nullptr;
    hubs.settle({second.get()});
    EXPECT_EQ(second->end(), Failure::disbanded);
    // The sum is zero only if both are, so this also shows that the second guest's line has not
    // been left behind.
    EXPECT_EQ(hubs.region.hub().rooms() + hubs.region.hub().lines(), 0);
}

// The host is given no turn between the change of guests and his send and kick, so he still acts
// on the first guest. Neither may touch the second, who by then sits in the same place.
TEST(Hub, WhatWasMeantForTheLastGuestDoesNotReachTheNext) {
    Hubs hubs;
    const auto host = hubs.create();
    auto guest = hubs.join(host->code()).takeRoom();
    hubs.settle({host.get()});
    const auto toFirst = host->takePartner();
    guest = nullptr;
    guest = hubs.join(host->code()).takeRoom();
    toFirst->send(Lane::sure, net::Bytes{1});
    host->kick();
    hubs.settle({host.get(), guest.get()});
    EXPECT_FALSE(guest->end());
    EXPECT_FALSE(guest->takePartner()->receive());
    EXPECT_TRUE(host->takePartner());
}

TEST(Hub, PlayersOfAnotherVersionDoNotMeet) {
    Hubs hubs;
    const auto host = hubs.create();
    EXPECT_TRUE(hubs.finish(Survey(hubs.client({}, 2), 1)).rooms().empty());
    EXPECT_EQ(hubs.finish(Entrance::byCode(hubs.client({}, 2), host->code())).failure(), Failure::otherVersion);
    const auto company = hubs.finish(Entrance::toAnybody(hubs.client({}, 2), "Bo", 1)).takeRoom();
    EXPECT_TRUE(company->isHost()) << "who looks for company opens a room of his own";
}

// Only codes that a player types in are counted against him. Ten tries with a listing go by
// without using up any, and none of them tells that the unlisted room exists.
TEST(Hub, GuessingCodesIsSlowAndAStaleListIsFreeButOpensNoPrivateRoom) {
    Hubs hubs;
    const auto secret = hubs.create(false);
    Client& guesser = hubs.client();
    for (int i = 0; i < 10; ++i) {
        guesser.version = 1 + i % 2;
        EXPECT_EQ(hubs.finish(Entrance::toListed(guesser, {.code = secret->code()})).failure(), Failure::noSuchRoom);
    }
    // Six tries by code, half with the wrong version and half with a wrong code, are still
    // answered.
    for (int i = 0; i < 3; ++i) {
        guesser.version = 2;
        EXPECT_EQ(hubs.finish(Entrance::byCode(guesser, secret->code())).failure(), Failure::otherVersion);
        guesser.version = 1;
        EXPECT_EQ(hubs.finish(Entrance::byCode(guesser, firstCode + i)).failure(), Failure::noSuchRoom);
    }
    // The seventh try has the right code and version and is refused all the same. After five
    // seconds the very same try succeeds.
    EXPECT_EQ(hubs.finish(Entrance::byCode(guesser, secret->code())).failure(), Failure::tooOften);
    hubs.region.advance(5);
    EXPECT_TRUE(hubs.finish(Entrance::byCode(guesser, secret->code())).takeRoom());
}

// A list has a greatest length, so with twenty rooms waiting its choice has to change from one
// request to the next. Fifteen lists together must have shown all twenty.
TEST(Hub, NoDozenOfRoomsHidesTheOthers) {
    Hubs hubs;
    std::vector<std::unique_ptr<RoomLine>> rooms;
    for (int i = 0; i < 20; ++i) rooms.push_back(hubs.create());
    std::set<int> seen;
    for (int i = 0; i < 15; ++i) {
        const std::vector<Listing> list = hubs.list();
        EXPECT_EQ(list.size(), longestList);
        for (const Listing& room : list) seen.insert(room.code);
    }
    EXPECT_EQ(seen.size(), rooms.size());
}

TEST(Hub, ALineGetsOneListASecondAndEndsWhenIdleOrFlooding) {
    Hubs hubs;
    net::Network& network = hubs.region.addMachine();
    const auto asker = network.dial(Region().endpointOf(0)), flooder = network.dial(Region().endpointOf(0));
    int lists = 0;
    // 125 steps of 0.02 seconds are 2.5 seconds. Asking at every step brings a list at the start
    // and after one and two seconds, hence three. The other line meanwhile sends 5000 bytes a
    // step, or 250,000 a second.
    for (int step = 0; step < 125; ++step) {
        asker->send(Lane::sure, message(Ask::list).i32(1).bytes);
        for (int i = 0; i < 5; ++i) flooder->send(Lane::quick, net::Bytes(1000));
        asker->flush();
        flooder->flush();
        hubs.region.advance(0.02f);
        while (asker->receive()) ++lists;
    }
    EXPECT_EQ(lists, 3);
    EXPECT_TRUE(asker->isOpen());
    EXPECT_FALSE(flooder->isOpen());
    // Nothing is asked any more, and three seconds of silence end the line that asking too often
    // did not.
    hubs.region.advance(3);
    EXPECT_FALSE(asker->isOpen());
}

// 2000 messages of 30 bytes go out at one go. If the guest sends them, the host keeps his room; if
// the host does, he is cut, and the guest learns that the room has ended with its creator.
TEST(Hub, WhoFloodsHisPartnerIsCutAndThePartnerStays) {
    for (const bool isGuest : {true, false}) {
        Hubs hubs;
        const auto host = hubs.create();
        const auto guest = hubs.join(host->code()).takeRoom();
        hubs.settle({host.get(), guest.get()});
        RoomLine &flooder = isGuest ? *guest : *host, &other = isGuest ? *host : *guest;
        const auto toOther = flooder.takePartner(), toFlooder = other.takePartner();
        for (int call = 0; call < 2000; ++call) toOther->send(Lane::sure, net::Bytes(30));
        hubs.settle({host.get(), guest.get()});
        EXPECT_EQ(flooder.end(), Failure::noLine);
        EXPECT_FALSE(toFlooder->isOpen());
        EXPECT_EQ(other.end(), isGuest ? std::nullopt : std::optional(Failure::disbanded));
    }
}

TEST(Hub, InAMatchWhoeverFallsSilentIsCutAndTheOtherStays) {
    Hubs hubs;
    const auto host = hubs.create();
    const auto guest = hubs.join(host->code()).takeRoom();
    // Twenty seconds of silence before the match must cost nobody his line.
    hubs.settle({host.get(), guest.get()}, 20);
    const auto toGuest = host->takePartner();
    host->setOpen(false);
    for (int second = 0; second < 16; ++second) {
        // At the start of each round as many seconds have passed as its number says, so the guest
        // must last for 14 seconds and be gone after 16.
        EXPECT_FALSE(guest->end() && second < 15);
        toGuest->send(Lane::quick, net::Bytes{1});
        hubs.settle({host.get(), guest.get()}, 1);
    }
    EXPECT_EQ(guest->end(), Failure::noLine);
    EXPECT_FALSE(toGuest->isOpen() || host->end());
}

// A closing hub sends new rooms elsewhere but still lets players into those it has, and it has
// closed only once the last of them is gone.
TEST(Hub, AClosingHubMakesNoRoomAndGoesWithItsLast) {
    Hubs hubs(2);
    auto last = hubs.create();
    hubs.region.hub(0).beginClosing();
    const auto next = hubs.create();
    // A code divided by the number of hubs leaves the number of its hub, so an odd one belongs to
    // hub 1.
    EXPECT_EQ(next->code() % 2, 1);
    EXPECT_TRUE(hubs.join(last->code()).takeRoom());
    EXPECT_FALSE(hubs.region.hub(0).hasClosed());
    last = nullptr;
    hubs.region.advance(0.1f);
    EXPECT_TRUE(hubs.region.hub(0).hasClosed());
}

// With one room to a hub, the first fills one of the two and the survey gets a list from the other
// alone. The second fills the region, and the survey ends with no list and a reason.
TEST(Region, IsFullWhenAllItsHubsAre) {
    Hubs hubs(2, 1);
    const auto first = hubs.create();
    EXPECT_EQ(hubs.finish(Survey(hubs.client(), 1)).lists(), 1);
    const auto second = hubs.create();
    ASSERT_TRUE(second);
    EXPECT_EQ(hubs.finish(Entrance::toNewRoom(hubs.client(), "", true, 1)).failure(), Failure::hubFull);
    const Survey survey = hubs.finish(Survey(hubs.client(), 1));
    EXPECT_EQ(survey.lists(), 0);
    EXPECT_EQ(survey.failure(), Failure::hubFull);
}

// Believing in 1 hub is too few, 8 is right and 11 names hubs that are not there. Each belief is
// tried with eight seeds, so the room does not lie in just one lucky place.
TEST(Region, ALoneRoomIsFoundOnAnyHubWhateverCountThePlayerBelieves) {
    for (const int believed : {1, 8, 11})
        for (unsigned seed = 0; seed < 8; ++seed) {
            Hubs hubs(8);
            const auto host = hubs.create(true, seed, {.count = 8});
            Client& visitor = hubs.client({.count = believed});
            const std::vector<Listing> list = hubs.finish(Survey(visitor, 99)).rooms();
            ASSERT_EQ(list.size(), 1);
            // A survey calls several hubs and has to hang up on all of them when it is over.
            EXPECT_EQ(static_cast<net::MemoryNetwork::Machine&>(visitor.network).openLines(), 0);
            EXPECT_TRUE(hubs.finish(Entrance::toListed(visitor, list[0])).takeRoom());
            EXPECT_TRUE(hubs.finish(Entrance::byCode(hubs.client({.count = believed}), host->code())).takeRoom());
        }
}

TEST(Region, ThreeHubsAreEnoughWhereRoomsWaitAndADeadOneIsOnlyMissing) {
    Hubs hubs(8);
    std::vector<std::unique_ptr<RoomLine>> rooms;
    for (unsigned seed = 0; seed < 40; ++seed) rooms.push_back(hubs.create(true, seed, {.count = 8}));
    EXPECT_EQ(hubs.finish(Survey(hubs.client(), 1)).lists(), 3);
    const Region region{.count = 8};
    // The survey and the new room below use the same seed, 1, so the hub that is ended here is one
    // that they try. The survey comes back with two lists in place of three, and the room is made
    // on another hub.
    hubs.region.endHub(region.drawHubs(1)[0]);
    EXPECT_EQ(hubs.finish(Survey(hubs.client(region), 1)).lists(), 2);
    EXPECT_TRUE(hubs.create(true, 1, region));
}

// A plain address means one machine with a port for each hub: hub 2 is at 7777 + 2 = 7779. With
// braces the number goes into the name instead and the port stays the same.
TEST(Region, AnAddressNamesAllItsHubs) {
    EXPECT_EQ(Region::parse("10.0.0.5")->endpointOf(2), (net::Endpoint{"10.0.0.5", 7779}));
    EXPECT_EQ(Region::parse("hub-{}.example.org:9000")->endpointOf(12), (net::Endpoint{"hub-12.example.org", 9000}));
    for (const char* const wrong : {"", ":7777", "a:", "a:0", "a:70000", "a:7x"})
        EXPECT_FALSE(Region::parse(wrong)) << wrong;
}
