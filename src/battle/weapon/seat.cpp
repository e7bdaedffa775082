/*
 * Passes a weapon's skill state on to the shared button controller, and drops the call if the
 * controller drives another weapon.
 */
#include "battle/weapon/seat.h"

#include "battle/controls/two_hand_controller.h"
#include "battle/weapon/weapon_object.h"

namespace weapons {

void Seat::showButton(const WeaponObject& weapon, bool active, float countdown) {
    TwoHandController& buttons = TwoHandController::GetInstance();
    if (buttons.weapon != &weapon) return;
    buttons.SetSkillActiveState(active);
    buttons.SetSkillCDTimer(countdown);
}

}  // namespace weapons
