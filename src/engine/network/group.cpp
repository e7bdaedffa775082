/*
 * Walks the tree below a root and gives objects and networked components the next free number,
 * stopping at children that carry a group of their own; `form` also enters the group in the link's
 * table under its address.
 */
#include "engine/network/group.h"

#include <cassert>

#include "engine/core.h"
#include "engine/network/link.h"
#include "engine/network/networked.h"

namespace engine {

Group& Group::form(Object& root, Address address) {
    Group& group = *root.add<Group>([&](Group& made) { made.address_ = address; });
    the<Link>().groups_.at(address.byte()) = &group;
    group.number();
    return group;
}

bool Group::decides() const { return the<Link>().decides(address_); }

std::optional<unsigned> Group::numberOf(const Object& wanted) const {
    const auto found = std::ranges::find(objects_, &wanted, &Ref<Object>::get);
    return found == objects_.end() ? std::nullopt : std::optional(unsigned(found - objects_.begin()));
}

// May run again over the same tree: what has a number keeps it and newcomers are appended, so both
// devices must take them in in the same order.
void Group::takeIn(Object& part) {
    if (!numberOf(part)) objects_.emplace_back(&part);
    for (Networked* const member : part.all<Networked>()) {
        if (member->group_ == this) continue;
        assert(!member->group_ && "numbered twice, it would answer to the calls of two");
        member->group_ = this;
        member->number_ = unsigned(members_.size());
        members_.emplace_back(member);
    }
    for (Object* const child : part.children())
        if (!child->get<Group>()) takeIn(*child);
}

}  // namespace engine
