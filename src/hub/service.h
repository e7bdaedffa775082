// The hub: keeps rooms, and passes on what the two players of a room say to each other. It has no socket and no clock
// of its own, so that tests run the same code on lines in memory.
#pragma once

#include <functional>
#include <list>
#include <map>

#include "engine/network/line/allowance.h"
#include "engine/network/line/network.h"
#include "hub/protocol.h"

namespace hub {

/// Lines of one hub, with those of players who only ask for the list. ENet can number 4,095.
inline constexpr int places = 4000;

struct Options {
    int number = 0, count = 1;  // it keeps the codes that leave `number` when divided by `count`
    int mostRooms = 1000;
};

class Service {
public:
    /// `draw` gives random bits. Private codes are as secret as those are.
    Service(std::unique_ptr<net::Port>, Options, std::function<std::uint32_t()> draw);

    /// Serves all that has arrived. `now` is in seconds, from any start.
    void turn(double now);
    net::Port& port() { return *port_; }

    /// No new room is made from now on.
    void beginClosing() { closing_ = true; }
    bool hasClosed() const { return closing_ && rooms_.empty(); }

    std::size_t rooms() const { return rooms_.size(); }
    std::size_t lines() const { return players_.size(); }

private:
    struct Room;
    struct Player : net::Newcomer {
        double since = 0, heardAt = since;
        Room* room = nullptr;
        // A duel needs a quarter of these. After a stall, some seconds of it come at once.
        net::Allowance messages{600, 3000}, bytes{48'000, 240'000};
        // Sure messages wait for a slow reader. In the eight seconds after which his line would end anyway, they stay
        // below what a line may hold back: whoever sends more is cut, not the other. The busiest weapon needs 840 a
        // second.
        net::Allowance waiting{4'000, 24'000};
        net::Allowance requests{1, 1};

        void tell(const net::Writer& what) const { line->send(net::Lane::sure, what.bytes); }
    };
    struct Room {
        int code = 0, version = 0;
        bool isListed = true;
        std::string name;
        Player *host = nullptr, *guest = nullptr;
        bool isOpen = true;
        std::uint8_t visit = 0;

        Listing listing() const;
        bool awaitsAnybody() const { return isListed && isOpen && !guest; }
    };

    void serve(Player&);
    bool isMissed(const Player&) const;
    void passOn(const Player&, const net::Message&) const;
    void request(Player&, Ask, net::Reader&);
    void command(Room&, Ask, net::Reader&);
    void list(const Player&, int version);
    void create(Player&, Room);
    void join(Player&, int version, int code, bool fromList);
    void meet(Player&, Room orElse);
    void enter(Player&, Room&);
    void leave(Player&);
    void sendAway(Player&, Failure);
    void refuse(const Player&, Failure) const;
    net::Writer answer(Tell what) const { return message(what).u8(options_.count); }
    bool isFull() const { return std::ssize(rooms_) >= options_.mostRooms; }

    std::unique_ptr<net::Port> port_;
    Options options_;
    std::function<std::uint32_t()> draw_;
    std::list<Player> players_;
    std::map<int, Room> rooms_;                          // by code
    std::map<std::uint32_t, net::Allowance> guessesOf_;  // by address
    double now_ = 0, nextTidying_ = 0;
    bool closing_ = false;
};

}  // namespace hub
