/*
 * Asks hubs one at a time until one lets the player into a room. The factories pack a request's
 * arguments and the number that picks its hubs. Once the pending request has ended, `isOver` keeps
 * its room or its failure, and dials the next untried hub.
 */
#include "hub/player/entrance.h"

#include <algorithm>

namespace hub {

Entrance Entrance::toNewRoom(Client& client, const std::string& name, bool listed, unsigned seed) {
    return {client, Ask::create, net::Writer().u8(listed).text(name), int(seed)};
}

Entrance Entrance::toAnybody(Client& client, const std::string& name, unsigned seed) {
    return {client, Ask::meet, net::Writer().text(name), int(seed)};
}

Entrance Entrance::toListed(Client& client, const Listing& room) {
    return {client, Ask::joinListed, net::Writer().i32(room.code), room.hub};
}

Entrance Entrance::byCode(Client& client, int code) { return {client, Ask::joinByCode, net::Writer().i32(code), code}; }

std::vector<int> Entrance::hubsToTry() const {
    const Region& region = client_->region;
    if (what_ == Ask::create || what_ == Ask::meet) return region.drawHubs(choice_);
    if (what_ == Ask::joinListed) return {choice_};
    // If the count is too high there is nobody to say so but hub 0, which every region has.
    const bool hasFinalAnswer = failure_ != Failure::noLine && failure_ != Failure::elsewhere;
    // With a count of 1, code 123457 goes to hub 0. If that answers `elsewhere` and a count of 3,
    // 123457 % 3 = 1 leads to hub 1.
    return hasFinalAnswer ? std::vector<int>() : std::vector{choice_ % region.count, 0};
}

bool Entrance::isOver(double now) {
    if (isOver_ || (request_ && !request_->isOver(now))) return isOver_;
    if (request_) {
        net::Reader in = request_->answer(Tell::entered);
        const int code = in.i32();
        const std::uint8_t visit = in.u8();
        // A new room must come without a visit, a joined one with it; `meet` may end in either.
        if (in.done() && code >= firstCode && code <= lastCode &&
            (what_ == Ask::meet || isVisit(visit) == (what_ != Ask::create))) {
            room_ = std::make_unique<RoomLine>(request_->takeLine(), code, visit);
            return isOver_ = true;
        }
        // A full hub stays the reason, whatever later hubs say.
        if (request_->failure() != Failure::noLine && failure_ != Failure::hubFull) failure_ = request_->failure();
        request_.reset();
    }
    // Worked out afresh, since the last answer may have changed the count.
    for (const int hub : hubsToTry()) {
        if (std::ranges::count(tried_, hub)) continue;
        tried_.push_back(hub);
        request_.emplace(*client_, hub, what_, arguments_, now);
        return false;
    }
    return isOver_ = true;
}

}  // namespace hub
