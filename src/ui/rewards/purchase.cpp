#include "ui/rewards/purchase.h"

#include "meta/gold/gold_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/rewards/item_manager.h"
#include "platform/analytics/business_track_event.h"

namespace ui {

void chargeFor(const Unlockable& item, int cost) {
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
