#pragma once

#include <set>

#include "hub/player/region.h"

namespace hub {

/// One look at a region's rooms: asks three hubs, further ones while none has a room to join, and hangs up.
class Survey {
public:
    /// The seed decides which hubs are asked first. Rooms with a spent code do not count.
    Survey(Client& client, unsigned seed, std::set<int> spent = {})
        : client_(&client), seed_(seed), spent_(std::move(spent)) {}

    /// True when nobody is left to wait for.
    bool isOver(double now);
    /// So far. Hubs that are full or silent are missing from it.
    const std::vector<Listing>& rooms() const { return rooms_; }
    /// Lists that have come so far.
    int lists() const { return lists_; }
    /// Why there is no list.
    Failure failure() const { return anyIsFull_ ? Failure::hubFull : Failure::noLine; }

private:
    void take(const Request&);

    Client* client_;
    unsigned seed_;
    std::set<int> spent_, asked_;
    std::size_t toAsk_ = 0;
    std::vector<Request> waiting_;
    std::vector<Listing> rooms_;
    int lists_ = 0;
    bool anyIsFull_ = false;
};

}  // namespace hub
