// Calls between two bare devices: who may make them, in which order they run, and what is dropped.
#include "engine/network/link.h"

#include "engine/network/line/memory_line.h"
#include "engine/network/networked.h"
#include "engine/services/random.h"
#include "support/device_test.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace test {

enum class Mood { calm, wild };
BOOST_DESCRIBE_ENUM(Mood, calm, wild)

struct Parcel {
    int count = 0;
    std::optional<Mood> mood;
    std::vector<Vec2> places;
    std::string label;
    bool operator==(const Parcel&) const = default;
};
// A new member has to be named here too, or code that walks the description will not see it.
BOOST_DESCRIBE_STRUCT(Parcel, (), (count, mood, places, label))

struct Bell : Networked {
    std::vector<std::string> heard;
    Parcel got;
    Ref<Bell> named;

    // Shown calls run on both devices and may come from the owner alone; asked ones run where the
    // owner decides. So wish() travels to the owner, whose grant() answers through say() for all
    // to hear.
    void say(std::string word) { show<&Bell::hear>(word); }
    void wish(std::string word) { ask<&Bell::grant>(word); }
    void hand(const Parcel& parcel, Bell* other) { show<&Bell::take>(parcel, other); }

    void hear(const std::string& word) {
        heard.push_back(word);
        // Loads a scene from within a received call, while later calls may already be waiting.
        if (word == "travel") the<Scenes>().load("");
    }
    void grant(Sender sender, const std::string& word) { say(word + " for " + std::to_string(sender.seat)); }
    void take(const Parcel& parcel, Bell* other) { got = parcel, named = other; }
};

/// A room, a round and two fighters, each a bell.
struct Side {
    // The order of the addresses is the order of bells, and the enum in Linked counts on it. Both
    // sides form the same groups, which lets an address from one find its bell on the other.
    Side(net::MemoryLine& line, Link::Rule rule, int seat) {
        the<Link>().open(line.end(seat), rule, seat);
        for (const Address address :
             {Address{Address::room}, {Address::round}, {Address::fighter, 0}, {Address::fighter, 1}}) {
            Object& root = device.make("Bell");
            // Keeps the bell through the load that "travel" starts, so what it heard can still be
            // read.
            the<Scenes>().keep(root);
            bells.emplace_back(root.add<Bell>());
            Group::form(root, address);
        }
    }
    template <class F>
    void does(F deed) {
        // For this scope the<...>() means the services of this side; without it a deed could reach
        // the other device's link.
        const Device::Use use(device);
        deed();
    }

    TestDevice device;
    std::vector<Ref<Bell>> bells;
};

class Linked : public testing::Test {
protected:
    enum { room, round, hostsFighter, guestsFighter };

    // Six steps of 0.02 s are 0.12 s, enough for a question and its answer at 0.03 s each way.
    void steps(int count = 6) {
        for (int i = 0; i < count; ++i) {
            line.advance(stepSeconds);
            host.device.frame(stepSeconds);
            guest.device.frame(stepSeconds);
        }
    }

    net::MemoryLine line{{.delay = 0.03f}};
    Side host{line, Link::Rule::ownersDecide, 0}, guest{line, Link::Rule::ownersDecide, 1};
};

TEST_F(Linked, WhatIsAskedIsDecidedByTheOwnerAndShownOnBoth) {
    guest.does([&] {
        guest.bells[round]->wish("peace");
        guest.bells[guestsFighter]->wish("luck");
    });
    // The round is the host's, so the guest hears nothing before the answer returns. His own
    // fighter he decides himself, at once.
    EXPECT_THAT(guest.bells[round]->heard, IsEmpty());
    EXPECT_THAT(guest.bells[guestsFighter]->heard, ElementsAre("luck for 1"));
    steps();
    for (Side* const side : {&host, &guest}) {
        EXPECT_THAT(side->bells[round]->heard, ElementsAre("peace for 1"));
        EXPECT_THAT(side->bells[guestsFighter]->heard, ElementsAre("luck for 1"));
    }
}

TEST_F(Linked, ArgumentsArriveAsTheyLeftButTextsArePlainAndShort) {
    Parcel parcel{-70'000, Mood::wild, {{1.5f, -2}, {}}, "<color=#FF0000>"};
    for (int i = 0; i < 30; ++i) parcel.label += "я";
    host.does([&] { host.bells[room]->hand(parcel, host.bells[guestsFighter]); });
    steps();
    // The colour tag of 15 bytes is taken out and the rest cut to 48 bytes: 24 of the 30 letters,
    // at two bytes each.
    parcel.label = parcel.label.substr(15, 48);
    EXPECT_EQ(guest.bells[room]->got, parcel);
    // The pointer arrives as the guest's own bell at the same address, not as the host's object.
    EXPECT_EQ(guest.bells[room]->named, guest.bells[guestsFighter]);
}

TEST_F(Linked, NobodyShowsWhatIsAnothers) {
    guest.does([&] {
        // The guest's own link already refuses. Reopening it as seat 0 gets past that check, so
        // the host has to refuse by himself.
        EXPECT_THROW(guest.bells[hostsFighter]->say("ouch"), std::logic_error);
        // A changed game that takes itself for the host.
        the<Link>().open(line.end(1), Link::Rule::hostDecides, 0);
        guest.bells[hostsFighter]->say("ouch");
    });
    steps();
    EXPECT_THAT(host.bells[hostsFighter]->heard, IsEmpty());
}

TEST_F(Linked, CallsOfAnEarlierRoundAreDroppedExceptThoseOfTheRoom) {
    guest.does([&] {
        guest.bells[guestsFighter]->say("late");
        guest.bells[room]->wish("pause");
    });
    // Both calls are on their way when the host's round changes. The fighter's belongs to the old
    // round and is dropped; the room outlasts rounds. After some steps the guest has followed, and
    // his calls count again.
    host.does([&] { the<Link>().nextRound(); });
    steps();
    guest.does([&] { guest.bells[guestsFighter]->say("in time"); });
    steps();
    EXPECT_THAT(host.bells[guestsFighter]->heard, ElementsAre("in time"));
    EXPECT_THAT(host.bells[room]->heard, ElementsAre("pause for 1"));
}

TEST_F(Linked, AfterACallThatLoadsASceneTheRestWaitsForIt) {
    std::size_t heardByThen = 0;
    guest.device.the<Scenes>().onLoaded.add(nullptr, [&] { heardByThen = guest.bells[room]->heard.size(); });
    host.does([&] {
        host.bells[room]->say("travel");
        host.bells[room]->say("arrived");
    });
    steps();
    // Both calls can arrive in the same frame, yet just "travel" may have run when the scene is
    // loaded.
    EXPECT_EQ(heardByThen, 1u);
    EXPECT_THAT(guest.bells[room]->heard, ElementsAre("travel", "arrived"));
}

TEST_F(Linked, ALostLineIsToldOnceAndGivesTheGuestNoSay) {
    int told = 0;
    guest.device.the<Link>().onLost.add(nullptr, [&] { ++told; });
    line.cut();
    steps();
    EXPECT_EQ(told, 1);
    // Losing the host does not hand his decisions to the guest.
    EXPECT_FALSE(guest.bells[round]->decides());
}

TEST_F(Linked, ACallCountsOnlyOnItsOwnLane) {
    const std::uint8_t numberOfGrant = 0, length = 5;
    // Written by hand to bypass the sender's choice of lane. The length 5 covers the byte that
    // counts the letters and the 4 letters. Sent on both lanes, it must be granted once.
    const net::Bytes call{0, Address{Address::round}.byte(), 0, numberOfGrant, length, 4, 'l', 'u', 'c', 'k'};
    for (const net::Lane lane : {net::Lane::quick, net::Lane::sure}) line.end(1)->send(lane, call);
    steps();
    EXPECT_THAT(host.bells[round]->heard, ElementsAre("luck for 1"));
}

TEST_F(Linked, NobodyIsMadeToFloodTheLineByWhatHeIsAsked) {
    const auto& heard = host.bells[round]->heard;
    guest.does([&] {
        // Each wish makes the host send an answer, so he grants a limited number and drops the
        // rest. The 100 steps below, 2 s, give him room to answer again.
        for (int i = 0; i < 5000; ++i) guest.bells[round]->wish("more");
    });
    steps();
    EXPECT_GT(heard.size(), 300u);
    EXPECT_LT(heard.size(), 1000u);
    steps(100);
    guest.does([&] { guest.bells[round]->wish("peace"); });
    steps();
    EXPECT_EQ(heard.back(), "peace for 1");
}

TEST_F(Linked, NoScreenStopsTimeWhileTheLinkIsOpen) {
    guest.device.timeScale = 0;
    // With a time scale of 0 three frames still make three steps, because the other side would not
    // wait. Once the link is closed, the same frames make none.
    steps(3);
    EXPECT_EQ(guest.device.steps(), 3);
    guest.does([] { the<Link>().close(); });
    steps(3);
    EXPECT_EQ(guest.device.steps(), 3);
}

TEST_F(Linked, NoiseHarmsNobody) {
    guest.device.the<Log>().printFrom = LogLevel::error;
    Random random(1);
    for (int i = 0; i < 20'000; ++i) {
        net::Bytes noise(std::size_t(random.range(0, 14)));
        // Mostly small numbers, since those resemble real addresses and methods and get deeper
        // into the reading than evenly spread bytes.
        for (std::uint8_t& byte : noise) byte = std::uint8_t(random.range(0, random.chance(0.8f) ? 4 : 256));
        line.end(0)->send(net::Lane(random.range(0, 2)), noise);
        if (i % 50 == 0) steps(1);
    }
    host.does([&] { host.bells[round]->say("still here"); });
    steps();
    EXPECT_EQ(guest.bells[round]->heard.back(), "still here");
}

// Catches nothing but wire::Damaged, so another exception fails the test instead of passing for a
// refusal.
template <class T>
bool refused(net::Bytes bytes) {
    try {
        wire::Reader(bytes).next<T>();
        return false;
    } catch (const wire::Damaged&) {
        return true;
    }
}

// Writes the value as the type it is given, so a test can write one type and read another, such as
// the int 2 as a Mood.
template <class T>
net::Bytes written(T value) {
    wire::Writer writer;
    writer.write(value);
    return writer.bytes;
}

TEST_F(Linked, TheWireRefusesWhatNoGameWrites) {
    EXPECT_FALSE(refused<int>(written(-100'000)));
    EXPECT_TRUE(refused<int>(written(100'001)));
    // Its absolute value does not fit into an int, so a check that merely drops the sign would let
    // it through.
    EXPECT_TRUE(refused<int>(written(std::numeric_limits<int>::min())));
    EXPECT_TRUE(refused<float>(written(std::nanf(""))));
    EXPECT_TRUE(refused<Vec2>(written(Vec2{0, -1e6f})));
    EXPECT_TRUE(refused<Mood>(written(2)));
    // Claims four billion elements with none behind them; the count must be refused before memory
    // is reserved for it.
    EXPECT_TRUE(refused<std::vector<int>>(written(4'000'000'000u)));
    // The group of the round has a single bell, so there is none at 1, and for the map no group
    // was formed.
    EXPECT_TRUE(refused<Bell*>({Address{Address::round}.byte(), 1, 0}));
    EXPECT_TRUE(refused<Bell*>({Address{Address::map}.byte(), 0, 0}));
    EXPECT_FALSE(refused<std::string>(written(std::string("aя斧🪓"))));
    // Each breaks UTF-8 in another way: the first is a continuation byte without a lead, the
    // second a lead without what must follow.
    for (const std::string broken : {"\x80", "a\xd1", "\xc0\xaf", "\xed\xa0\x80", "\xf5\x80\x80\x80", "\xd1\x8f\x8f"})
        EXPECT_TRUE(refused<std::string>(written(broken)));
}

}  // namespace test
