/*
 * The first reference to a target creates a counted record that the target shares; its destructor
 * clears the pointer there, and whoever lets go last frees it.
 */
#include "engine/core/ref.h"

#include <cassert>
#include <stdexcept>

namespace engine {

Thing::~Thing() {
    if (!life_) return;
    life_->thing = nullptr;
    release(life_);
}

void Thing::release(Life* life) {
    assert(life->holders > 0);
    if (--life->holders == 0) delete life;
}

AnyRef::AnyRef(Thing* target) {
    if (!target) return;
    // The target itself is the 1, so its first reference makes 2.
    if (!target->life_) target->life_ = new Thing::Life{target, 1};
    life_ = target->life_;
    ++life_->holders;
}

void AnyRef::failAsNone() { throw std::runtime_error("a reference that holds none was used"); }

}  // namespace engine
