/*
 * Opens the rank mode's page, starts its match and leads to the division rewards. A start passes
 * the weapon check first, then is reported, then prepares the game and rank managers, and only
 * then goes on to the base page. The red dot is worked out afresh when the page is enabled and
 * when the reward dialog closes.
 */
#include "ui/ranks/rank_page.h"

#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "data/player/user_data_manager.h"
#include "meta/rank/rank_manager.h"
#include "platform/analytics/event_builder.h"
#include "ui/common.h"
#include "ui/ranks/openers.h"

void UIHandler::ShowRankPatternPage() {
    ui::openPage<TolvanerUI::MainUI::VyrRankPatternPageCtrl>("UI/RankPatternPage")->show();
}

namespace TolvanerUI::MainUI {

static const engine::Registered<VyrRankPatternPageCtrl> registered;

void VyrRankPatternPageCtrl::show() {
    OpenAlone(Duel::DuelType::Rank, UserDataManager::GetInstance().settingSaveData.rankDuelData);
    Showed();
}

void VyrRankPatternPageCtrl::go() {
    const UserDataManager& user = UserDataManager::GetInstance();
    // Too few weapons start no match but open the first weapon picker. With a limit of 4, three
    // weapons stop here and four pass.
    if (std::ssize(user.duelWeaponList()) < ConfigsManager::getInstance().GetSystemConfig().divisionWeaponLimit) {
        weaponAndSkinPack->weaponPacks.front()->precheckSelectedWeapon();
        weaponAndSkinPack->pickers.front()->set(true);
        return;
    }
    platform::EventBuilder()
        .add("level_id", "R_", user.RankGameCount.get())
        .ownedWeapons()
        .gradeExperienceAndGold()
        .send("rank_start");
    // Both managers are set up before ModePage::go takes over, so that the match finds the rank
    // settings in place.
    GameManager::Instance().backPageType = GameManager::PageType::RANK_PATTERN_PAGE;
    GameManager::Instance().rankSet();
    Rank::RankManager::getInstance().gameStart();
    ModePage::go();
}

void VyrRankPatternPageCtrl::openReward() {
    ui::rebound(rewardBtn, [this] { rewardDialog->setActive(true); });
}

void VyrRankPatternPageCtrl::CheckRedDot() {
    _objBtnTip->setActive(Rank::RankManager::getInstance().canReveiveReward());
}

}  // namespace TolvanerUI::MainUI
