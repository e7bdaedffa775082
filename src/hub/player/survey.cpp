/*
 * Collects room lists from a few hubs at a time. Each call of `isOver` takes in the requests that
 * have ended, decides whether more hubs are needed and dials them, so it must be repeated until it
 * is true.
 */
#include "hub/player/survey.h"

#include <algorithm>

namespace hub {

bool Survey::isOver(double now) {
    constexpr int atOnce = 3;
    std::erase_if(waiting_, [&](Request& request) {
        // An answer may have lowered the count: hubs beyond it are not waited for.
        if (!request.isOver(now)) return request.hub() >= client_->region.count;
        take(request);
        return true;
    });
    // With 5 hubs the limit goes from 3 to 6; 5 asked never equal 6, so it stops there.
    if (waiting_.empty() && asked_.size() == toAsk_ && std::ranges::none_of(rooms_, &Listing::isJoinable))
        toAsk_ += atOnce;
    for (const int hub : client_->region.drawHubs(seed_))
        if (asked_.size() < toAsk_ && asked_.insert(hub).second)
            waiting_.emplace_back(*client_, hub, Ask::list, net::Writer(), now);
    return waiting_.empty();
}

void Survey::take(const Request& request) {
    anyIsFull_ |= request.failure() == Failure::hubFull;
    net::Reader in = request.answer(Tell::list);
    lists_ += in.ok();
    for (std::size_t count = 0; count < longestList && in.more(); ++count) {
        Listing room = Listing::read(in);
        room.hub = request.hub();
        const bool isSound =
            room.code >= firstCode && room.code <= lastCode && (room.players == 1 || room.players == 2);
        // Spending the code here also drops a room that is listed twice.
        if (in.ok() && isSound && spent_.insert(room.code).second) rooms_.push_back(std::move(room));
    }
}

}  // namespace hub
