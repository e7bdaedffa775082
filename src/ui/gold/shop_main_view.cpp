/*
 * Fills the shop with cells of free gold and keeps them up to date. The page shows its section,
 * the section opens a cell for each matching row, and the cell then redraws itself after a gift or
 * when its countdown ends.
 */
#include "ui/gold/shop_main_view.h"

#include "data/configs/configs_manager.h"
#include "data/configs/shop_config.h"
#include "engine/services/wall_clock.h"
#include "ui/common.h"
#include "ui/common/widgets/count_down.h"
#include "ui/gold/openers.h"

static const engine::Registered<ShopMainView> page;
static const engine::Registered<ShopGoldItem> section;
static const engine::Registered<ShopGoldFreeRewardItem> cell;

void UIHandler::ShowShopMainView() { ui::openPage<ShopMainView>("UI/Shop/ShopMainView")->OnShow(); }

void ShopGoldItem::OnShow() {
    for (const ShopConfig::ShopItem& row : ConfigsManager::getInstance().GetShopConfig().shopItems)
        if (row.itemType == ShopItemType::Gold && row.rewardItemIDList.empty())
            ui::openUnder<ShopGoldFreeRewardItem>(_transItemParent, freeGoldCell)->OnShow();
}

void ShopGoldFreeRewardItem::RefreshGold() {
    const bool isLeft = ShowGift();
    for (const auto& part : withGift) part->setActive(isLeft);
    for (const auto& part : withoutGift) part->setActive(!isLeft);
    if (isLeft) return;
    // At 23:00 one hour's worth of ticks is left. When it has run out, `RefreshGold` asks again
    // and either shows the gift or starts another countdown.
    const engine::TimeSpan today = engine::the<engine::WallClock>().now().timeOfDay();
    _countDownUI->SetTime(engine::TimeSpan::ticksPerDay - today.ticks, [this] { RefreshGold(); });
}
