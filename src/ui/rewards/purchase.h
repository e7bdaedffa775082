// The last steps of getting a weapon or a suit, alike wherever it is offered.
#pragma once

#include <functional>

#include "ui/rewards/unlockable.h"

namespace engine {
class Object;
}

namespace ui {

/// Takes the gold for a thing that has just been unlocked, and notes the milestones of spending.
void chargeFor(const Unlockable& item, int cost);

/// Opens the got-item dialog with one weapon.
void presentWeapon(engine::Object* parent, int weapon, const std::function<void()>& onAccepted,
                   const std::function<void()>& onClosed);

}  // namespace ui
