// What the pages of all wheels show, however a spin is paid: the prizes, a figure that tries them on, and the spins
// until a sure new prize. A page's template is a variant of "UI/TurnTable/WheelPage", a child of the strip's "Pages".
#pragma once

#include "engine/core/templates.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"
#include "engine/interface/layout.h"
#include "ui/stage/preview/player_spine.h"

namespace ui {

class WheelPage : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _txtTitle, _txtTip;
    engine::Ref<engine::Label> _txtGold;  // the price
    engine::Ref<PlayerSpine> _playerSpine;
    engine::Colour bodyColour;  // of the figure
    engine::Ref<engine::Grid> _transRewardParent;
    engine::Template prizeCell, smallPrizeCell;  // while one line holds them all, and for two lines
    engine::Ref<engine::Object> _transProbabilityShow;
    engine::Ref<engine::Object> _objAllReward;
    engine::Ref<engine::Object> _objTurnCount, spinButtons;  // hidden once everything is owned
    std::vector<engine::Ref<engine::Image>> _imgTurnCounts;
    engine::Ref<engine::Image> _imgIconSpecial;  // the prizes that are still missing, in turn
    float _iconSpecialChangeTime = 2, _spineChangeTime = 8;

    void OnProbabilityShowButtonClick();

    void start() override;

protected:
    /// Shows this wheel, also in place of another one.
    void ShowWheel(int tableID);
    /// For after each spin: what is owned and the count of spins.
    void ShowProgress();

    int _tableID = 0;
    int _turnTableCost = 0;

private:
    void ShowPrizes();
    void SetRewardCountTips();
    void ChangeIconSpecial();
    void SetPlayerSpine();

    std::size_t _showingIconSpecialIndex = 0;
    int _curSpineWeaponID = 0, _curSpineSkinID = 0;
};
BOOST_DESCRIBE_STRUCT(WheelPage, (),
                      (_txtTitle, _txtTip, _txtGold, _playerSpine, bodyColour, _transRewardParent, prizeCell,
                       smallPrizeCell, _transProbabilityShow, _objAllReward, _objTurnCount, spinButtons, _imgTurnCounts,
                       _imgIconSpecial, _iconSpecialChangeTime, _spineChangeTime, OnProbabilityShowButtonClick))

void showWheelTitle(engine::Label& label, int tableID);

}  // namespace ui
