/*
 * Searches and changes id lists by linear scan, leaving the order of the remaining entries as it
 * was.
 */
#include "meta/common/id_list.h"

#include "engine/core/device.h"
#include "engine/services/random.h"

namespace meta {

bool contains(const Ids& ids, int id) { return std::ranges::find(ids, id) != ids.end(); }

bool addOnce(Ids& ids, int id) {
    if (contains(ids, id)) return false;
    ids.push_back(id);
    return true;
}

bool remove(Ids& ids, int id) { return std::erase(ids, id) > 0; }

int drawFrom(const Ids& ids) {
    // A drawn id of 0 looks like an empty list to the caller.
    const int* drawn = engine::the<engine::Random>().pick(ids);
    return drawn ? *drawn : 0;
}

}  // namespace meta
