/*
 * Pays gold for watched videos on behalf of the dialogs and cells that derive from it. A tap goes
 * through `Offer`, which bounces the button and hands `handleGoldAccept` to the video; that pays,
 * lets the derived class redraw through `Granted`, and shows the gold. `ShowGift` and `Offer` both
 * ask `canBuyGold`, so the labels and the tap follow the same rule.
 */
#include "ui/gold/gold_offer.h"

#include "data/player/user_data_manager.h"
#include "meta/gold/gold_manager.h"
#include "meta/rewards/item_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"

using Gold::GoldManager;

namespace ui {

bool GoldOffer::ShowGift() {
    GoldManager& gold = GoldManager::getInstance();
    const bool isLeft = gold.canBuyGold();  // first, since it notices a new day
    if (times) times->setKey("Label/LeftToday", {std::to_string(UserDataManager::GetInstance().buyGoldTimes.get())});
    if (goldNum) goldNum->setText(std::to_string(gold.GetGoldReceived()));
    return isLeft;
}

void GoldOffer::Offer(engine::Object* button, const std::string& scene) {
    rebound(button, [this, scene] {
        // Read before `canBuyGold`, which may start a new day, so the player is paid what the
        // label still showed.
        const int promised = GoldManager::getInstance().GetGoldReceived();  // yesterday's, if midnight has just passed
        if (!GoldManager::getInstance().canBuyGold()) return UIHandler::ShowNotices("UI/Vediotimes");
        if (_video.Show([this, promised] { handleGoldAccept(promised); }, {}, scene))
            StatUtilEvent::OnEventAdReward("chest_freecoin");
    });
}

void GoldOffer::handleGoldAccept(int promised) {
    // With 50 promised, 50 is paid and shown; with 0, the manager's present amount is used.
    const int gold = promised > 0 ? promised : GoldManager::getInstance().GetGoldReceived();
    GoldManager::getInstance().buyGold(gold);
    Granted();
    Item::ItemManager::instance().OnShowWithGold(gold);
}

void tellOfTooLittleGold() {
    if (GoldManager::getInstance().canBuyGold()) Item::ItemManager::instance().OnShowWithFreeGold();
    UIHandler::ShowNotices("UI/NoCoins");
}

void showGoldCell(engine::Object* parent, int gold) {
    const Item::ItemManager& items = Item::ItemManager::instance();
    items.OnCreateItem(parent, items.GetItemDataByItemConfig(Item::ItemManager::goldItem, gold), false);
}

}  // namespace ui
