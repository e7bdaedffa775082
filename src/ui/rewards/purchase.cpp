/*
 * Leads the player to a weapon or suit through a wheel or the pass, settles the gold for one that
 * was unlocked, and presents a weapon. The steps that open a wheel or the pass, and the charge,
 * also report to analytics. `chargeFor` does not unlock anything; its caller does that.
 */
#include "ui/rewards/purchase.h"

#include "meta/gold/gold_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/rewards/item_manager.h"
#include "platform/analytics/business_track_event.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/pass/openers.h"
#include "ui/wheels/openers.h"

namespace ui {

// `showOnWheel` passes the result straight on, so it expects a thing whose source has a wheel.
int wheelOf(UnlockItemSource source) {
    using enum UnlockItemSource;
    if (source == TURNTABLE_ONE) return 1;
    if (source == TURNTABLE_TWO) return 2;
    return source == TURNTABLE_THREE || source == REDRRM_CODEORTURNTABLE_THREE ? 3 : 0;
}

void showOnWheel(const Unlockable& item, const std::string& event) {
    StatUtilEvent::OnTurnTableEvent(event, (item.isWeapon ? "Weapon_" : "Skin_") + std::to_string(item.id));
    UIHandler::ShowTurnTableMainView(wheelOf(item.Source()));
}

void showInPass(const Unlockable& item, const std::string& enterType) {
    // The event takes weapon and suit separately, with 0 for the one that does not apply: suit 12
    // is reported as weapon 0, suit 12.
    const int weapon = item.isWeapon ? item.id : 0, suit = item.isWeapon ? 0 : item.id;
    UIHandler::OpenLevelPassView(int(item.isWeapon ? RewardItemType::Weapon : RewardItemType::Skin), item.id, {});
    StatUtilEvent::OnLevelPassShowEvent("pass_show", enterType, weapon, suit, 0);
}

// Does not compare the cost with the balance; `AcceptByGold` in the unlock dialog does so before
// the purchase starts.
void chargeFor(const Unlockable& item, int cost) {
    // The medal claim passes a cost of 0, which leaves the balance alone.
    if (cost > 0) Gold::GoldManager::getInstance().minusGold(cost);
    Game::GradeUpRewardManager::instance().OnCosetFlag(item.isWeapon ? FirstCostType::Weapon : FirstCostType::Skin,
                                                       item.id);
    if (item.isWeapon) BusinessTrackEvent::instance().OnEventBuyWeaponByGold();
    else BusinessTrackEvent::instance().OnEventBuySkinByGold();
}

void presentWeapon(engine::Object* parent, int weapon, const std::function<void()>& onAccepted,
                   const std::function<void()>& onClosed) {
    Item::ItemManager& items = Item::ItemManager::instance();
    items.OnShowGetItemDialog(parent, items.GetItemDatas(Item::ItemManager::Type::Weapon, weapon, 0), true, "",
                              onAccepted, onClosed);
}

}  // namespace ui
