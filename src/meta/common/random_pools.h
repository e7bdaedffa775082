// The lists from which a slot set to "random" draws: one for each role in a fight, edited by the player.
#pragma once

#include <boost/describe/enum_to_string.hpp>
#include <map>
#include <string>
#include <utility>

#include "data/player/stored_list.h"
#include "meta/common/id_list.h"

namespace meta {

/// `Role` is a described enumeration: a pool is stored under the prefix and its role's name.
template <class Role>
class RandomPools {
public:
    explicit RandomPools(std::string keyPrefix) : keyPrefix_(std::move(keyPrefix)) {}

    std::string Key(Role role) const { return keyPrefix_ + boost::describe::enum_to_string(role, ""); }

    /// Reads the stored pool, or stores `initial` in its place. Ids that are not `playable` are left out in memory.
    /// A pool that is in memory already stays as it is.
    template <class Test>
    void Load(Role role, const Ids& initial, Test playable) {
        Ids ids = StoredList::load(Key(role), separator);
        if (ids.empty()) {
            ids = initial;
            StoredList::save(Key(role), ids, separator);
        }
        pools_.try_emplace(role, filtered(std::move(ids), playable));
    }

    /// Empty for a role without a pool.
    Ids Of(Role role) const { return pools_.contains(role) ? pools_.at(role) : Ids(); }
    bool Holds(Role role, int id) const { return pools_.contains(role) && contains(pools_.at(role), id); }

    /// Adds or removes an id and stores the pool. False when there is no such pool or nothing to change.
    bool Set(Role role, int id, bool member) {
        if (!pools_.contains(role)) return false;
        Ids& pool = pools_.at(role);
        const bool changed = member ? addOnce(pool, id) : remove(pool, id);
        if (changed) StoredList::save(Key(role), pool, separator);
        return changed;
    }

    /// Adds an id to the pool of every role that `allows` it.
    template <class Test>
    void AddToAll(int id, Test allows) {
        for (const auto& [role, pool] : pools_)
            if (allows(role)) Set(role, id, true);
    }

private:
    static constexpr char separator = ',';

    std::string keyPrefix_;
    std::map<Role, Ids> pools_;
};

}  // namespace meta
