/*
 * Turns taps on the set-up switches into stored flags, visible panels and icons, and callbacks to
 * whoever owns the switches. Init and SetControllerType bring in given values without running a
 * callback, while the button methods change the state first and then report it. A change of mirror
 * or controls goes out through onSettingChanged, a change of the player count through
 * onPatternChanged. The mirror flags of the two modes are kept apart, so each one still holds when
 * its mode is shown again.
 */
#include "ui/stage/pages/mode_switch.h"

#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "framework/audio/audio_manager.h"
#include "platform/analytics/event_builder.h"
#include "ui/ads/interstitial.h"
#include "ui/common.h"

namespace {

const engine::Registered<VyrFunPatternPickerCtrl> registered;

struct ControlLook {
    const char* icon;
    const char* name;
};

// By `ControllerType`.
constexpr ControlLook controlLooks[] = {{"icons/i_hand_left", "Label/Control/Left"},
                                        {"icons/i_hand_right", "Label/Control/Right"},
                                        {"icons/i_hand_both", "Label/Control/Both"}};
constexpr std::size_t controlCount = std::size(controlLooks);

}  // namespace

// Sets the mirror flag of the shown mode alone. The other mode keeps the one it had, which is
// false at first.
void VyrFunPatternPickerCtrl::Init(bool isSinglePlayer, bool isMirrorMode, bool isLeftCtrl) {
    ShowPanel(isSinglePlayer);
    if (isSinglePlayer) {
        isSinglePlayerLeftCtrl = isLeftCtrl;
        updateSingleMirror(isMirrorMode);
    } else {
        updateDoubleMirror(isMirrorMode);
    }
}

void VyrFunPatternPickerCtrl::SetControllerType(ControllerType type) {
    controllerType = type;
    // Two hands count as left here: RightHand alone makes the flag false.
    isSinglePlayerLeftCtrl = type != ControllerType::RightHand;
    // The remainder keeps the index inside the table whatever the value: 3 would show the first
    // look.
    const ControlLook& look = controlLooks[std::size_t(type) % controlCount];
    controlIcon->picture = look.icon;
    controlName->setKey(look.name);
}

void VyrFunPatternPickerCtrl::ShowPanel(bool isSinglePlayer) {
    singleTf->setActive(isSinglePlayer);
    doubleTf->setActive(!isSinglePlayer);
}

void VyrFunPatternPickerCtrl::changePattern() {
    // The visible panel is itself the record of the mode, so the new mode must be read off before
    // ShowPanel turns it round.
    const bool isSinglePlayer = !singleTf->active();
    ShowPanel(isSinglePlayer);
    playSound();
    // With two players the last argument is true, whatever controls the single player has.
    ui::run(onPatternChanged, isSinglePlayer, isSinglePlayer ? isSinglePlayerMirror : isDoublePlayerMirror,
            !isSinglePlayer || isSinglePlayerLeftCtrl);
    ui::offerInterstitial("", [] { return "modle_change"; });
}

void VyrFunPatternPickerCtrl::setSinglePlayerMirror() {
    updateSingleMirror(!isSinglePlayerMirror);
    ReportMirror(isSinglePlayerMirror);
}

void VyrFunPatternPickerCtrl::setDoublePlayerMirror() {
    updateDoubleMirror(!isDoublePlayerMirror);
    ReportMirror(isDoublePlayerMirror);
}

void VyrFunPatternPickerCtrl::setSinglePlayerCtrl() {
    // Goes round the table: 0, 1, 2 and back to 0.
    SetControllerType(ControllerType((std::size_t(controllerType) + 1) % controlCount));
    playSound();
    ui::run(onSettingChanged, isSinglePlayerMirror, controllerType);
}

void VyrFunPatternPickerCtrl::updateSingleMirror(bool isOn) {
    isSinglePlayerMirror = isOn;
    _objSingleMirrorOn->setActive(isOn);
    _objSingleMirrorOff->setActive(!isOn);
}

void VyrFunPatternPickerCtrl::updateDoubleMirror(bool isOn) {
    isDoublePlayerMirror = isOn;
    _objDoubleMirrorOn->setActive(isOn);
    _objDoubleMirrorOff->setActive(!isOn);
}

void VyrFunPatternPickerCtrl::ReportMirror(bool isMirror) const {
    playSound();
    ui::run(onSettingChanged, isMirror, controllerType);
    MirrorEvent(isMirror);
}

void VyrFunPatternPickerCtrl::MirrorEvent(bool isMirror) {
    const Duel::DuelType type = GameManager::Instance().duelType;
    platform::EventBuilder event;
    event.add("pk_num", "pk_", UserDataManager::GetInstance().PKEfficientCount.get());
    // For other duel types the event goes out without a level.
    if (type == Duel::DuelType::One || type == Duel::DuelType::Two) event.level(type);
    event.send(isMirror ? "mirror_open" : "mirror_close");
}

void VyrFunPatternPickerCtrl::playSound() { Audio::AudioManager::Instance().PlayAudioEffect("click"); }
