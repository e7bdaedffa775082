/*
 * Shows one rule of the room as a switch and passes a press on as the opposite of what is shown.
 * The press redraws nothing itself: the new state appears when SetData is next given the room's
 * flag.
 */
#include "online/room/game_setting.h"

#include "online/room/choices.h"
#include "ui/common.h"

static const engine::Registered<FusionGameSetting> registered;

// Draws the state directly, so a rule that is already on at entry brings no notice.
void FusionGameSetting::Init(bool isServer, bool isOn) {
    object->need<engine::Button>().setInteractable(isServer);
    SetBtnState(isOn);
}

void FusionGameSetting::SetBtnState(bool isOn) {
    _isOn = isOn;
    _image->colour = _text->colour = engine::Colour::hex(isOn ? 0xFFEB04 : 0xFFFFFF);
    _btnOn->setActive(isOn);
    _btnOff->setActive(!isOn);
}

void FusionGameSetting::SetData(bool isOn) {
    // The page calls this each frame, so without this return the notice would come each time.
    if (isOn == _isOn) return;
    SetBtnState(isOn);
    if (_btnType == BtnType::Map) UIHandler::ShowNotices(isOn ? "UI/ONLINE/ROOM/ACTMAP" : "UI/ONLINE/ROOM/DEACTMAP");
    else UIHandler::ShowNotices(isOn ? "UI/ONLINE/ROOM/ACTWEAPON" : "UI/ONLINE/ROOM/DEACTWEAPON");
}

void FusionGameSetting::OnButtonClick() {
    if (_btnType == BtnType::Map) online::setRandomMap(!_isOn);
    else online::setRandomWeapon(!_isOn);
}
