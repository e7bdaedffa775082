// The strip along the top of the mode pages ("UI/Toolbar") and of a fight ("UI/Fight/Toolbar").
// A page shows and hides its parts in the template; the two rows close the gaps.
#pragma once

#include "engine/interface/image.h"
#include "engine/interface/label.h"

class LevelPassExp;
class Portrait;
namespace Gold {
class VyrGoldDisplayCtrl;
}

class VyrTopToolbarCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Object> homeBtn, setting, _objshopBtn, _objExp;
    engine::Ref<engine::Label> _txtGrade;
    engine::Ref<engine::Image> _imgExp;
    engine::Ref<LevelPassExp> _levelPassExp;  // stands in the plain bar's place while there is a pass; may be missing
    engine::Ref<Gold::VyrGoldDisplayCtrl> _objGold;
    engine::Ref<Portrait> _objPlayerDataButton;
    int scenceType = 0;  // 2 on the chapters' page and 3 on the rank page, which report the way home themselves

    // Only in a fight.
    engine::Ref<engine::Object> pauseBtn, continueBtn;
    engine::Ref<engine::Object> _objEidtor;       // shown while paused
    engine::Ref<engine::Object> _objNetworkPing;  // shown while the fight runs; only on the LAN

    /// Grade, experience and balance.
    void ChangeExpData();
    void ChangePlayerIcon();
    void SetGoldActive(bool active);
    void HideLevelPassExp();

    /// A round has ended, and the next one begins.
    void EnterResultModel();
    void ExitResultModel();

    /// The other phone has let time run again.
    void LeavePause();

    void btnHome();
    void btnSetting();
    void OnClickPause();
    void OnClickContinue();
    void OnShopButtonClick();
    void OnPlayerDataButtonClick();

    void enabled() override { ChangeExpData(); }
    void start() override { ChangePlayerIcon(); }

private:
    enum class Arrangement { running, paused, result };

    void arrange(Arrangement);
    void stopTime();
    void closePage();

    bool _isPause = false;  // by the pause button, not by a dialog
};
BOOST_DESCRIBE_STRUCT(VyrTopToolbarCtrl, (),
                      (homeBtn, setting, _objshopBtn, _objExp, _txtGrade, _imgExp, _levelPassExp, _objGold,
                       _objPlayerDataButton, scenceType, pauseBtn, continueBtn, _objEidtor, _objNetworkPing, btnHome,
                       btnSetting, OnClickPause, OnClickContinue, OnShopButtonClick, OnPlayerDataButtonClick))
