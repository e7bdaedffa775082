/*
 * Hands the two sticks on the screen to the entrants of a round, and lets the player rearrange the
 * controls. `created` prepares the handles; `SetJoystick` then gives each stick its fighter by the
 * lineup. `SetEditorModelState` enters and leaves the layout editor, and saving leaves it too.
 * Entering, resetting and saving each send an analytics event.
 */
#include "ui/fight/controls/dual_joystick_touch_controller.h"

#include "battle/controls/two_hand_controller.h"
#include "battle/fighter/fighters.h"
#include "battle/round/lineup.h"
#include "ui/common.h"
#include "ui/fight/controls/joy_stick_move.h"
#include "ui/fight/controls/joystick.h"
#include "ui/fight/controls/two_hand_ui.h"

using namespace engine;

namespace {

const Registered<DualJoystickTouchContoller> registered;

void handOver(Joystick& stick, StickSide side, const Lineup& lineup) {
    const auto holder = std::ranges::find(lineup.entrants, side, &Entrant::stick);
    // A stick that no entrant holds is given no fighter.
    if (holder == lineup.entrants.end()) return stick.Steer(nullptr, {}, false);
    // The place in `entrants` serves as the fighter's index, so both must keep the same order.
    const int playerIndex = int(holder - lineup.entrants.begin());
    stick.Steer(Fighters::Instance().withIndex(playerIndex), holder->colour(), lineup.countHumans() == 1);
    const auto isMate = [&](const Entrant& other) {
        // Entrants without a stick are passed over, so only a team mate on the other stick counts.
        return other.stick && other.stick != side && other.team == holder->team;
    };
    const int number = side == StickSide::Left ? 1 : 2;
    // Two holders on one team get 1 on the left and 2 on the right; opponents, or a single holder,
    // get 0.
    stick.ShowNumber(std::ranges::any_of(lineup.entrants, isMate) ? number : 0);
}

}  // namespace

std::vector<Ref<JoyStickMove>> DualJoystickTouchContoller::handles() const {
    std::vector<Ref<JoyStickMove>> all = stickHandles;
    all.insert(all.end(), buttonHandles.begin(), buttonHandles.end());
    return all;
}

void DualJoystickTouchContoller::created() {
    for (JoyStickMove* const handle : handles()) handle->OnInit();
}

void DualJoystickTouchContoller::SetJoystick(const Lineup& lineup) {
    handOver(*leftJoystick, StickSide::Left, lineup);
    handOver(*rightJoystick, StickSide::Right, lineup);
    const bool twoHand = TwoHandController::GetInstance().isTwoHand;
    twoHandUI->object->setActive(twoHand);
    // The lineup is asked for its human only in two-hand mode, whose buttons take that entrant's
    // colour.
    if (twoHand) twoHandUI->SetButtonColor(lineup.human()->colour());
}

void DualJoystickTouchContoller::SetEditorModelState(bool isEnter) {
    if (topBar) topBar->setActive(!isEnter);
    for (Object* const part : editorParts) part->setActive(isEnter);
    for (JoyStickMove* const handle : handles()) handle->SetEditorModel(isEnter);
    if (isEnter) layoutEvent().level(platform::currentDuelType()).send("controller_edit");
}

void DualJoystickTouchContoller::ResetJoyStick() {
    // Buttons that are not in sight keep their places.
    for (JoyStickMove* const handle : twoHandUI->object->active() ? handles() : stickHandles) handle->OnReset();
    layoutEvent().level(platform::currentDuelType()).send("controller_default");
}

void DualJoystickTouchContoller::OnSaveButtonClick() {
    for (const JoyStickMove* const handle : handles()) handle->OnSave();
    SetEditorModelState(false);
    // Only the sticks are judged: with both at their default the event carries 1, even if a button
    // was moved.
    const bool atDefault = std::ranges::all_of(stickHandles, [](const auto& handle) { return handle->IsAtDefault(); });
    layoutEvent().level(platform::currentDuelType()).enter(int(atDefault)).send("controller_save");
}
