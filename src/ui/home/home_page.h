// The first screen of the menus, from which every mode starts. It is destroyed when a mode's page opens.
#pragma once

#include "engine/interface/label.h"

class VyrHeroSuitCtrl;

namespace TolvanerUI::MainUI {

class VyrHomePageCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _txtVersion;
    engine::Ref<VyrHeroSuitCtrl> _heroSuitCtrl;
    engine::Ref<engine::Object> _objControllerTip;
    engine::Ref<engine::Object> _objMainUIBLevelLock, _objMainUIBRankLock, _objMainUIBTeamLock;
    engine::Ref<engine::Object> _leaderboardTrophyBtn, _leaderboardMedalBtn;  // they share one place
    engine::Ref<engine::Object> _layerEachHelpBtn, _objTurnTableButton;

    /// Everything that is due when the player comes home. The page may be gone when it returns.
    void OnShow();
    /// For whoever has changed the progress that the page shows.
    void Refresh();
    /// A screen above it has closed, in which the thing on offer may have been won.
    void onPageClosed();
    static void Hide();

    void OnSoloClick();
    void OnPKClick();
    void OnTeamClick();
    void OnRankClick();
    void OnLevelClick();
    void OnNetworkClick();
    void OnTurnTableButtonClick();
    void OnPlayerEachHelpBtnClick();
    void OnCloseTipClick() { _objControllerTip->setActive(false); }

private:
    void ShowLocks();
    void StartShowLeaderBoardBtn();
    void ChangeShowLeaderBoardBtn();

    double _nextClickTime = -1;  // game time up to which the two-player button is ignored
    bool _isTrophyBtnShow = false;
};
BOOST_DESCRIBE_STRUCT(VyrHomePageCtrl, (),
                      (_txtVersion, _heroSuitCtrl, _objControllerTip, _objMainUIBLevelLock, _objMainUIBRankLock,
                       _objMainUIBTeamLock, _leaderboardTrophyBtn, _leaderboardMedalBtn, _layerEachHelpBtn,
                       _objTurnTableButton, OnShow, Refresh, OnSoloClick, OnPKClick, OnTeamClick, OnRankClick,
                       OnLevelClick, OnNetworkClick, OnTurnTableButtonClick, OnPlayerEachHelpBtnClick, OnCloseTipClick))

}  // namespace TolvanerUI::MainUI
