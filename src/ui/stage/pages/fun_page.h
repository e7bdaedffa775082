// The page on which a duel of one player against the computer, or of two players on one phone, is set up.
// Every choice lands at once in the saved set-up that the page was opened for.
#pragma once

#include "data/duel/pattern_duel_data.h"
#include "engine/core/object.h"
#include "ui/stage/mode_page.h"

class PlayerSpine;
class VyrFunPatternPickerCtrl;

namespace TolvanerUI::MainUI {

class VyrMapPickerCtrl;
class VyrPlayerShowCtrl;

class VyrFunPatternPageCtrl : public ui::ModePage {
public:
    engine::Ref<VyrMapPickerCtrl> mapPickerCtrl;
    engine::Ref<VyrPlayerShowCtrl> player1ShowCtrl, player2ShowCtrl;
    engine::Ref<VyrFunPatternPickerCtrl> funPatternPickerCtrl;
    engine::Ref<engine::Object> _objDailyTask;

    void OnShow(Duel::DuelType type);
    void chooseWeaponEvent(bool isLeft, int index) override;
    void chooseSkinEvent(bool isLeft, int index) override;
    void ResetMapData();

    void frame() override;

private:
    void Listen();
    void initUI();
    void ShowMode();
    void initMirror();
    void onMapChanged(int mapId);
    void onPatternChanged(bool isSinglePlayer, bool isMirrorMode, bool isLeftCtrl);
    void onSettingChanged(bool isMirrorMode, ControllerType controllerType);

    bool IsSinglePlayer() const { return duelType == Duel::DuelType::One; }
    PlayerSpine& FigureOf(bool isLeft) const;
    int& WeaponOf(bool isLeft) const { return isLeft ? duelData->player1Weapon : duelData->player2Weapon; }
    Suit& SuitOf(bool isLeft) const { return isLeft ? duelData->_player1Suit : duelData->_player2Suit; }

    Duel::FunPatternDuelData* duelData = nullptr;  // the settings' own record
};
BOOST_DESCRIBE_STRUCT(VyrFunPatternPageCtrl, (ui::ModePage),
                      (mapPickerCtrl, player1ShowCtrl, player2ShowCtrl, funPatternPickerCtrl, _objDailyTask, OnShow,
                       ResetMapData))

}  // namespace TolvanerUI::MainUI
