/*
 * Lists what clearing a chapter pays, one cell for each reward and in a fixed order. The cells are
 * built anew at each call, so the same board can serve one chapter after another.
 */
#include "ui/chapters/chapter_rewards.h"

#include "meta/rewards/item_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "ui/chapters/chapter_run.h"
#include "ui/common.h"
#include "ui/rewards/item_ctrl.h"

using chapter_run::chapters;

namespace {

const engine::Registered<ChapterRewards> registered;

/// A weapon that the player has from elsewhere is no reward any more.
bool paysWeapon(const ChapterConfig::Chapter& chapter) {
    // A weapon won in this chapter is no longer locked; the second test keeps it on the list of
    // what the chapter paid.
    return chapter.rewardWeapon > 0 && (Weapon::WeaponManager::weaponMgr().isLocked(chapter.rewardWeapon) ||
                                        chapters().hasAcceptedWeaponReward(chapter.id, chapter.rewardWeapon));
}

}  // namespace

void ChapterRewards::updateNoticeBoard(const ChapterConfig::Chapter& chapter) {
    // Takes both: an accepted reward of a chapter that does not count as unlocked is still
    // announced as one to win.
    const bool isTaken = chapters().isUnlock(chapter.id) && chapters().hasAcceptedReward(chapter.id);
    rewardText->setKey(isTaken ? "Chapter/Received" : "Chapter/ClearReward");

    // Otherwise the cells of the chapter shown before would stay beside the new ones.
    noticeBoardTf->destroyChildren();
    using enum Item::ItemManager::Id;
    const Item::ItemManager& items = Item::ItemManager::instance();
    const auto add = [this](const Item::ItemManager::Record& reward) {
        ui::openUnder<VyrItemCtrl>(noticeBoardTf, cell)->OnInit(reward, false);
    };
    // An amount of 0 means that the chapter does not pay this, so it gets no cell.
    if (chapter.rewardGoldEx > 0) add(items.GetItemDataByItemConfig(goldItem, chapter.rewardGoldEx));
    if (chapter.rewardSilverCard > 0) add(items.GetItemDataByItemConfig(silverCardItem, chapter.rewardSilverCard));
    if (paysWeapon(chapter)) add(items.GetItemDataByWeapon(chapter.rewardWeapon, 0));
    if (chapter.rewardCupEx > 0) add(items.GetItemDataByCup(cupItem, chapter.rewardCupEx));
}
