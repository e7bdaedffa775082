// The ways to a weapon or a suit, alike wherever it is offered.
#pragma once

#include <functional>

#include "ui/rewards/unlockable.h"

namespace engine {
class Object;
}

namespace ui {

/// The wheel that holds things of this source; 0 for none.
int wheelOf(UnlockItemSource source);
/// Opens the wheel that holds the thing, and reports that as `event`.
void showOnWheel(const Unlockable& item, const std::string& event);
/// Opens the level pass at the thing. `enterType` tells analytics from where.
void showInPass(const Unlockable& item, const std::string& enterType);

/// Takes the gold for a thing that has just been unlocked, and notes the milestones of spending.
void chargeFor(const Unlockable& item, int cost);

/// Opens the got-item dialog with one weapon.
void presentWeapon(engine::Object* parent, int weapon, const std::function<void()>& onAccepted,
                   const std::function<void()>& onClosed);

}  // namespace ui
