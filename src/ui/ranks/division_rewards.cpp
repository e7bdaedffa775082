/*
 * Builds one cell for each configured division reward and lets the player claim it there. A cell
 * keeps its reward but not whether it is claimed: that is asked of the rank manager when the cell
 * is filled, when it is enabled and after a claim. Closing only hides the dialog, so the cells
 * remain for the next showing, and has the rank page check its red dot again, as a claim may have
 * changed it.
 */
#include "ui/ranks/division_rewards.h"

#include "data/configs/configs_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/rank/rank_manager.h"
#include "meta/rewards/item_manager.h"
#include "ui/common.h"
#include "ui/common/dialogs/offline_dialog.h"
#include "ui/ranks/rank_info.h"
#include "ui/ranks/rank_page.h"

namespace TolvanerUI::RankUI {
namespace {

const engine::Registered<VyrDivisionRewardItemCtrl> cell;
const engine::Registered<VyrDivisionRewardDialogCtrl> dialog;

Rank::RankManager& ranks() { return Rank::RankManager::getInstance(); }

}  // namespace

void VyrDivisionRewardDialogCtrl::start() {
    for (const auto& reward : ConfigsManager::getInstance().GetDivisionRewardConfig().divisionRewards)
        ui::openUnder<VyrDivisionRewardItemCtrl>(contentTf, "UI/Rank/DivisionRewardItem")->init(reward);
}

void VyrDivisionRewardDialogCtrl::close() {
    if (_rankPage) _rankPage->CheckRedDot();
    object->setActive(false);
}

void VyrDivisionRewardItemCtrl::init(const DivisionRewardConfig::DivisionReward& shown) {
    // Copied, because later refreshes and the claim need the id and the gold after this call.
    reward = shown;
    const auto& division = ConfigsManager::getInstance().GetDivisionConfig().getDivision(reward.divisionId);
    divisionIcon->picture = VyrRankInfo::badgeOf(division);
    divisionName->setKey(division.title);
    divisionStars->setText(std::to_string(VyrRankInfo::starsOf(division.id)));

    using enum Item::ItemManager::Id;
    const Item::ItemManager& manager = Item::ItemManager::instance();
    // An amount of 0 gets no icon: 0 keys and 500 gold give a single one.
    for (const auto& [item, amount] : {std::pair(cupItem, reward.rewardGoldKeys), {goldItem, reward.rewardGold}})
        if (amount > 0)
            manager.OnCreateItem(items, "UI/SmallItem", manager.GetItemDataByItemConfig(item, amount), false);
    updateReceiveButton();
}

void VyrDivisionRewardItemCtrl::updateReceiveButton() {
    // Claimed shows the mark instead of the button, pending gives a live button, and anything else
    // a button that is visible but cannot be pressed.
    const bool isClaimed = ranks().hasReceivedReward(reward.id), isPending = ranks().canReveiveReward(reward.id);
    receivedImg->setActive(isClaimed);
    receiveBtn->object->setActive(!isClaimed);
    receiveBtn->setInteractable(isPending);
    txtReceiveBtn->colour = isPending ? pendingColour : unreachedColour;
}

void VyrDivisionRewardItemCtrl::receive() {
    // Offline, the claim ends here and nothing is paid out.
    if (Game::PlayerGradeManager::GetInstance().IsOffline()) return VyrOfflineDialogCtrl::Show(ui::dialogLayer());
    ui::rebound(receiveBtn, [this] {
        // Asked again at the moment of paying, so a callback for a reward that can no longer be
        // claimed does nothing.
        if (!ranks().canReveiveReward(reward.id)) return;
        ranks().receiveReward(reward.id);
        updateReceiveButton();
        Item::ItemManager::instance().OnShowWithGold(reward.rewardGold);
    });
}

}  // namespace TolvanerUI::RankUI
