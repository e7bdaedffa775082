// The list of what the divisions pay, and its cells, on which a reached reward is claimed.
#pragma once

#include "data/configs/division_reward_config.h"
#include "engine/interface/button.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"

namespace TolvanerUI::MainUI {
class VyrRankPatternPageCtrl;
}

namespace TolvanerUI::RankUI {

class VyrDivisionRewardItemCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Image> divisionIcon;
    engine::Ref<engine::Label> divisionName, divisionStars, txtReceiveBtn;
    engine::Ref<engine::Object> items, receivedImg;
    engine::Ref<engine::Button> receiveBtn;
    engine::Colour pendingColour, unreachedColour;  // of the button's label

    void init(const DivisionRewardConfig::DivisionReward& shown);
    void receive();

    void enabled() override { updateReceiveButton(); }

private:
    void updateReceiveButton();

    DivisionRewardConfig::DivisionReward reward;
};
BOOST_DESCRIBE_STRUCT(VyrDivisionRewardItemCtrl, (),
                      (divisionIcon, divisionName, divisionStars, txtReceiveBtn, items, receivedImg, receiveBtn,
                       pendingColour, unreachedColour, receive))

/// Part of the rank page, which shows it; it is filled at its first showing.
class VyrDivisionRewardDialogCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Object> contentTf;
    engine::Ref<MainUI::VyrRankPatternPageCtrl> _rankPage;

    void close();

    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrDivisionRewardDialogCtrl, (), (contentTf, _rankPage, close))

}  // namespace TolvanerUI::RankUI
