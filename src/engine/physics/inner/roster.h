// A list of things that know their place in it, so that leaving costs no search.
#pragma once

#include <cstddef>
#include <vector>

namespace engine::physics {

template <class T>
class Roster {
public:
    void add(T& member) {
        member.rosterPlace = members_.size();
        members_.push_back(&member);
    }

    void remove(T& member) {
        members_[member.rosterPlace] = members_.back();
        members_.back()->rosterPlace = member.rosterPlace;
        members_.pop_back();
    }

    auto begin() const { return members_.begin(); }
    auto end() const { return members_.end(); }

private:
    std::vector<T*> members_;
};

}  // namespace engine::physics
