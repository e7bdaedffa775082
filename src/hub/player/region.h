// The player's side of the hubs: where they are, and one request to one of them.
#pragma once

#include "engine/network/line/network.h"
#include "hub/protocol.h"

namespace hub {

/// Hubs that share nothing: a room's code says which of them keeps it.
struct Region {
    /// "{}" in it stands for a hub's number. Without that, all are on one machine, on the ports from `port` up.
    std::string host = "127.0.0.1";
    int port = usualPort;
    int count = 1;  // a first guess; each answer tells the true one

    /// "example.org" or "192.168.1.5:7800"
    static std::optional<Region> parse(std::string_view address);
    net::Endpoint endpointOf(int hub) const;
    /// All hubs, in an order that the seed decides and a change of the count leaves alone.
    std::vector<int> drawHubs(unsigned seed) const;

    bool operator==(const Region&) const = default;
};

struct Client {
    net::Network& network;
    Region region;
    int version;  // only equals meet
};

/// Dials a hub and waits for its first word. Times are seconds, from any start.
class Request {
public:
    /// The version goes in front of the arguments. The client must outlive the request.
    Request(Client&, int hub, Ask, const net::Writer& arguments, double now);

    /// True from the answer on, or once nobody waits for it any more.
    bool isOver(double now);
    int hub() const { return hub_; }
    /// What follows in an answer of this kind; a reader that has failed if there was another, or none.
    net::Reader answer(Tell) const;
    Failure failure() const;
    std::shared_ptr<net::Stream> takeLine() { return std::move(line_); }

private:
    Client* client_;
    int hub_;
    double deadline_;
    std::shared_ptr<net::Stream> line_;
    net::Bytes answer_;
};

}  // namespace hub
