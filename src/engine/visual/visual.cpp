/*
 * Keeps the list of shown visuals without gaps; each visual remembers its index, so leaving needs
 * no search.
 */
#include "engine/visual/visual.h"

#include "engine/core/device.h"
#include "engine/core/type.h"

namespace engine {

static const Registered<SortGroup> registered;

Sorted::Sorted() : serial_(++the<ShownVisuals>().made) {}

void Visual::enter() {
    auto& all = the<ShownVisuals>().all;
    listedAt_ = all.size();
    all.push_back(this);
}

// The last visual fills the freed slot and learns its new index. If this is the last, nothing
// moves.
void Visual::leave() {
    auto& all = the<ShownVisuals>().all;
    all[listedAt_] = all.back();
    all[listedAt_]->listedAt_ = listedAt_;
    all.pop_back();
}

}  // namespace engine
