// The page of the team battle: four slots in two pairs. The one in front of each pair can be dressed.
// `TeamBattleManager` holds and saves all that is chosen here.
#pragma once

#include "ui/stage/mode_page.h"

class TeamBattlePlayerUI;

namespace TolvanerUI::MainUI {

class VyrMapPickerCtrl;

class TeamBattlePage : public ui::ModePage {
public:
    engine::Ref<VyrMapPickerCtrl> mapPickerCtrl;
    engine::Ref<engine::Object> _objLeftSkinButton, _objLeftWeaponButton, _objRightSkinButton, _objRightWeaponButton;
    // Both by place: left front, left back, right front, right back.
    std::vector<engine::Ref<TeamBattlePlayerUI>> _teamBattlePlayerUIs;
    std::vector<engine::Vec2> _playerUIPositions{{-21.8f, -56}, {-72.8f, 24}, {21.8f, -56}, {72.8f, 24}};

    void show();
    void go() override;
    void chooseWeaponEvent(bool isLeft, int index) override;
    void chooseSkinEvent(bool isLeft, int index) override;
    /// Front and back of a side change places; 0 is the left one.
    void OnPlayerToggleClick(int index);
    /// Beside an open pack board there is room for the two figures in front, and no more.
    void ShowFrontOnly(bool frontOnly);
    void ResetMapData();

private:
    void initUI();
    void SetPlayerStateByIndex(int index, float seconds);
    void OnPlayerTyoeChange(int passiveUiPlayerIndex);
    void UpdateSkinUIActive();
    TeamBattlePlayerUI& Front(bool isLeft) const;

    bool _frontOnly = false;
};
BOOST_DESCRIBE_STRUCT(TeamBattlePage, (ui::ModePage),
                      (mapPickerCtrl, _objLeftSkinButton, _objLeftWeaponButton, _objRightSkinButton,
                       _objRightWeaponButton, _teamBattlePlayerUIs, show, OnPlayerToggleClick, ShowFrontOnly,
                       ResetMapData))

}  // namespace TolvanerUI::MainUI
