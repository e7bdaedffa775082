/*
 * Settles whether this device decides for an object, and packs a call that travels as group
 * address, member number, call number and arguments, the order in which `Link::takeEntry` reads
 * them.
 */
#include "engine/network/networked.h"

#include <cassert>

#include "engine/core/device.h"
#include "engine/network/link.h"

namespace engine {

bool Networked::decides() const {
    const Link& link = the<Link>();
    if (!link.isOpen()) return true;
    // A pool's copy is asked in its first hooks, before it has its number.
    const Group* const within = group_ ? group_.get() : object->above<Group>();
    return !within || link.decides(within->address());
}

// Unlike `decides`, this looks only at `group_`, which `post` needs: a copy not yet in its group
// sends nothing.
bool Networked::travels() const { return group_ && the<Link>().isOpen(); }

Sender Networked::self() { return {.seat = the<Link>().seat()}; }

void Networked::post(const wire::Call& call, const net::Bytes& arguments) const {
    if (call.kind == wire::Call::shown && !decides()) throw std::logic_error("only the deciding device shows");
    const auto& calls = wire::Call::allOf(*this);
    assert(group_->members().at(number_) == this && "the other device would call another member");
    assert(std::ranges::count(calls, &call) == 1 && "the other device would run another call");
    wire::Writer entry;
    entry.write(group_->address().byte());
    entry.write(number_);
    // The call travels as its place in the list, so both devices must list a class's calls in the
    // same order.
    entry.write(unsigned(std::ranges::find(calls, &call) - calls.begin()));
    entry.write(arguments);
    the<Link>().post(call.lane, entry.bytes);
}

}  // namespace engine
