// The rank mode's page: division, boosts, rewards, and the start of a match.
#pragma once

#include "ui/stage/solo_page.h"

namespace TolvanerUI::MainUI {

class VyrRankPatternPageCtrl : public ui::SoloPage {
public:
    engine::Ref<engine::Object> rewardBtn, rewardDialog;
    engine::Ref<engine::Object> _objBtnTip;  // a reward waits

    void show();
    void go() override;
    void openReward();
    void CheckRedDot();

    void enabled() override { CheckRedDot(); }
};
BOOST_DESCRIBE_STRUCT(VyrRankPatternPageCtrl, (ui::SoloPage), (rewardBtn, rewardDialog, _objBtnTip, show, openReward))

}  // namespace TolvanerUI::MainUI
