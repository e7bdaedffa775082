/*
 * Runs one page for both the solo and the two-player fun duel. OnShow picks the saved record for
 * the mode, Open hands it to the game and the pack board, and then the listeners are set and the
 * widgets filled. The listeners write the player's changes straight into the settings, update the
 * figures where needed, and save. Mirror mode and fixed weapons exclude each other, so changing
 * one may undo the other.
 */
#include "ui/stage/pages/fun_page.h"

#include "data/player/user_data_manager.h"
#include "ui/ads/interstitial.h"
#include "ui/common.h"
#include "ui/settings/control_choice.h"
#include "ui/stage/map/map_picker.h"
#include "ui/stage/openers.h"
#include "ui/stage/pages/mode_switch.h"
#include "ui/stage/preview/player_show.h"
#include "ui/stage/preview/player_spine.h"

using Duel::DuelType;
using TolvanerUI::MainUI::VyrFunPatternPageCtrl;

void UIHandler::ShowFunPatternPage() {
    ui::openPage<VyrFunPatternPageCtrl>("UI/FunPatternPage")->OnShow(DuelType::One);
}

void UIHandler::ShowFunTwoPlayerPage() {
    ui::openPage<VyrFunPatternPageCtrl>("UI/FunPatternPage")->OnShow(DuelType::Two);
}

namespace TolvanerUI::MainUI {
namespace {

const engine::Registered<VyrFunPatternPageCtrl> registered;

constexpr int randomWeapon = 0;
constexpr bool sides[] = {true, false};

::Common::SettingSaveData& settings() { return UserDataManager::GetInstance().settingSaveData; }
void save() { UserDataManager::GetInstance().SaveSettingSaveData(); }

}  // namespace

void VyrFunPatternPageCtrl::OnShow(DuelType type) {
    // Points into the settings themselves, so each edit changes what save() writes, with no
    // copying back.
    duelData = type == DuelType::One ? &settings().funDuelData : &settings().twoPlayerFunDuelData;
    // Must come first: it sets GameManager's duelType, which the function passed to the
    // interstitial below reads.
    Open(type, *duelData, GameManager::PageType::FUN_PATTERN_PAGE);
    ui::offerInterstitial("int_main_entertainment",
                          [] { return GameManager::Instance().duelType == DuelType::One ? "main_solo" : "main_pk"; });
    Listen();
    initUI();
    Showed();
}

void VyrFunPatternPageCtrl::Listen() {
    mapPickerCtrl->onChanged = std::bind_front(&VyrFunPatternPageCtrl::onMapChanged, this);
    funPatternPickerCtrl->onPatternChanged = std::bind_front(&VyrFunPatternPageCtrl::onPatternChanged, this);
    funPatternPickerCtrl->onSettingChanged = std::bind_front(&VyrFunPatternPageCtrl::onSettingChanged, this);
    player2ShowCtrl->onAiLevelChanged = [this](int level) {
        duelData->aiLevel = level;
        save();
    };
    // True stands for player 1, false for the opponent. Each listener captures its own side and
    // looks up the suit when the colour changes.
    for (const bool isLeft : sides) {
        FigureOf(isLeft).onColorChanged = [this, isLeft](int colour) {
            SuitOf(isLeft)._skinIndex = colour;
            save();
        };
    }
}

void VyrFunPatternPageCtrl::initUI() {
    for (const bool isLeft : sides) FigureOf(isLeft).Dress(SuitOf(isLeft), WeaponOf(isLeft));
    ResetMapData();
    funPatternPickerCtrl->Init(IsSinglePlayer(), duelData->isMirrorMode, settings().isLeftCtrl);
    funPatternPickerCtrl->SetControllerType(settings().controllerType);
    ShowMode();
}

// The settings can be opened over this page, and the controls changed there.
void VyrFunPatternPageCtrl::frame() { funPatternPickerCtrl->SetControllerType(settings().controllerType); }

void VyrFunPatternPageCtrl::ShowMode() {
    // The second figure is the computer's when playing solo and another person's otherwise.
    player2ShowCtrl->setPlayerType(IsSinglePlayer() ? PlayerType::AI : PlayerType::Player2);
    player2ShowCtrl->updateAiLevel(duelData->aiLevel);
    weaponAndSkinPack->duelType = duelType;  // each mode has random pools of its own
    weaponAndSkinPack->init(duelData);
    _objDailyTask->setActive(IsSinglePlayer());
    initMirror();
}

void VyrFunPatternPageCtrl::initMirror() {
    // Mirror mode lasts only while both weapons are random. With weapons 0 and 4 it is switched
    // off; with 0 and 0 the flag stays as it was, so this never turns it on.
    if (duelData->player1Weapon != randomWeapon || duelData->player2Weapon != randomWeapon)
        duelData->isMirrorMode = false;
    if (IsSinglePlayer()) funPatternPickerCtrl->updateSingleMirror(duelData->isMirrorMode);
    else funPatternPickerCtrl->updateDoubleMirror(duelData->isMirrorMode);
}

void VyrFunPatternPageCtrl::chooseWeaponEvent(bool isLeft, int index) {
    WeaponOf(isLeft) = index;
    FigureOf(isLeft).TakeWeapon(index);
    // Needs the new weapon in the record already: a fixed one ends mirror mode. The save comes
    // last so that it includes this.
    initMirror();
    save();
}

void VyrFunPatternPageCtrl::chooseSkinEvent(bool isLeft, int index) {
    FigureOf(isLeft).ChooseSuit(SuitOf(isLeft), index);
    save();
}

void VyrFunPatternPageCtrl::ResetMapData() { mapPickerCtrl->updateMapImage(duelData->map); }

void VyrFunPatternPageCtrl::onMapChanged(int mapId) {
    duelData->map = mapId;
    save();
}

void VyrFunPatternPageCtrl::onPatternChanged(bool isSinglePlayer, bool isMirrorMode, bool isLeftCtrl) {
    // Set before ShowMode, which passes it on to the pack board.
    duelType = isSinglePlayer ? DuelType::One : DuelType::Two;
    // Not yet final: ShowMode runs initMirror, which takes the mirror back if either weapon is
    // fixed. That is why the save waits until the end.
    duelData->isMirrorMode = isMirrorMode;
    duelData->isLeftCtrl = isLeftCtrl;
    ShowMode();
    FigureOf(false).Hop();
    save();
}

void VyrFunPatternPageCtrl::onSettingChanged(bool isMirrorMode, ControllerType controllerType) {
    duelData->isMirrorMode = isMirrorMode;
    // TwoHand counts as left, by the same rule as in chooseControls.
    duelData->isLeftCtrl = controllerType != ControllerType::RightHand;
    // Here the mirror wins over the weapons, the other way round from initMirror. With weapons 3
    // and 0, both end as 0, but only the figure that held 3 is changed. Without mirror mode the
    // test stops early and the weapons are left alone.
    for (const bool isLeft : sides)
        if (isMirrorMode && std::exchange(WeaponOf(isLeft), randomWeapon) != randomWeapon)
            FigureOf(isLeft).TakeWeapon(randomWeapon);
    ui::chooseControls(controllerType);  // saves the set-up too
}

PlayerSpine& VyrFunPatternPageCtrl::FigureOf(bool isLeft) const {
    // The reference belongs to the show control, so both controls and their figures must be in
    // place before the page is shown.
    return *(isLeft ? player1ShowCtrl : player2ShowCtrl)->_playerSpine;
}

}  // namespace TolvanerUI::MainUI
