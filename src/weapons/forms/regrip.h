// For a weapon that has turned freely in the hand.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons {

/// Puts it back as it is held, and whatever hangs from it. The grip's limits would wrench the arm round instead.
inline void regrip(const Logic& weapon) {
    for (engine::Hinge* const hinge : weapon.held->allBelow<engine::Hinge>())
        if (hinge->snaps && hinge->on() && hinge->partner) hinge->snapToPartner();
}

}  // namespace weapons
