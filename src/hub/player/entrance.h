#pragma once

#include "hub/player/room_line.h"

namespace hub {

/// One attempt to get into a room, at as many hubs as that takes. Dropping it calls it off.
class Entrance {
public:
    /// At the first hub that has room for it, in an order that the seed decides.
    static Entrance toNewRoom(Client&, const std::string& name, bool listed, unsigned seed);
    /// The same, unless somebody waits in a listed room there: then to him.
    static Entrance toAnybody(Client&, const std::string& name, unsigned seed);
    static Entrance toListed(Client&, const Listing&);
    static Entrance byCode(Client&, int code);

    bool isOver(double now);
    /// None if it has failed.
    std::unique_ptr<RoomLine> takeRoom() { return std::move(room_); }
    Failure failure() const { return failure_; }

private:
    Entrance(Client& client, Ask what, net::Writer arguments, int choice)
        : client_(&client), what_(what), arguments_(std::move(arguments)), choice_(choice) {}
    std::vector<int> hubsToTry() const;

    Client* client_;
    Ask what_;
    net::Writer arguments_;
    int choice_;  // what says which hub: the seed, its number, or the code
    std::vector<int> tried_;
    std::optional<Request> request_;
    std::unique_ptr<RoomLine> room_;
    Failure failure_ = Failure::noLine;
    bool isOver_ = false;
};

}  // namespace hub
