/*
 * The view fills itself with one item for each weapon offered, and an item that is tapped buys its
 * weapon and hides the view. The view lives on, hidden, until the presentation of the weapon is
 * answered; that answer may put the weapon into the player's hand, and then closes the view.
 * Closing runs the caller's callback, whether or not something was bought.
 */
#include "ui/tips/weapon_recommend_view.h"

#include "battle/modes/fun_mode.h"
#include "data/player/user_data_manager.h"
#include "engine/storage/preferences.h"
#include "meta/gold/gold_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/rewards/purchase.h"
#include "ui/tips/openers.h"

using namespace engine;

namespace {

const Registered<VyrWeaponRecommendView> registeredView;
const Registered<VyrWeaponRecommendItem> registeredItem;

constexpr int gainedByRecommendation = 5;

Weapon::WeaponManager& Weapons() { return Weapon::WeaponManager::weaponMgr(); }

// A player who fights with random weapons keeps that choice, and gets the new one once.
void HandToPlayer(int weapon) {
    int& chosen = FunMode::setUp().player1Weapon;
    // 0 stands for random weapons. The setting is left at 0 and not saved again; the new weapon
    // goes into `tempRandomID` instead.
    if (chosen == 0) {
        Weapons().tempRandomID = weapon;
        return;
    }
    chosen = weapon;
    UserDataManager::GetInstance().SaveSettingSaveData();
}

}  // namespace

void UIHandler::ShowRecommendWeapon(Ints lockWeaponList, Callback callback) {
    ui::openPage<VyrWeaponRecommendView>("UI/WeaponRecommendView")->OnShow(lockWeaponList, std::move(callback));
}

void VyrWeaponRecommendView::OnShow(const std::vector<int>& lockList, std::function<void()> callback) {
    std::string ids;
    for (const int weapon : lockList) {
        ui::openUnder<VyrWeaponRecommendItem>(_itemParent, cell)->SetData(*this, weapon);
        // Weapons 3 and 7 are reported as "3_7_", with the mark after the last one too.
        ids += format("{0}_", weapon);
    }
    closeCallback = std::move(callback);
    StatUtilEvent::OnRecommendWeaponEvent("recommend_show", ids);
    the<Preferences>().setString("open_shop_type", "3");
}

void VyrWeaponRecommendView::OnItemClick(int id, bool isUse) {
    // The weapon is bought by now in either case; this only decides whether it is also taken in
    // hand, which the current mode must allow.
    if (isUse && ModeTraits::current().recommendsWeapons) HandToPlayer(id);
    Close(id);
}

// 0 means that the view was closed without a purchase.
void VyrWeaponRecommendView::Close(int boughtWeapon) {
    object->destroy();
    ui::run(closeCallback);
    StatUtilEvent::OnRecommendWeaponCloseEvent("recommend_close", boughtWeapon);
}

void VyrWeaponRecommendItem::SetData(VyrWeaponRecommendView& view, int weapon) {
    _view = &view;
    _id = weapon;
    object->name = format("Weapon{0}", weapon);
    card->Show(ui::lookOf(RewardItemType::Weapon, weapon));
    _txtGold->setText(format(" {0}", Weapons().getWeaponCostGold(weapon)));
}

void VyrWeaponRecommendItem::OnItemClick() {
    const int cost = Weapons().getWeaponCostGold(_id);
    // A price equal to the balance can be paid. The flag belongs to the view, so once one card is
    // being bought the other cards refuse as well.
    if (_view->isBuyClick || Gold::GoldManager::getInstance().getGold() < cost) return;
    // Set before the rebound, so that no second tap gets through before `Buy` runs.
    _view->isBuyClick = true;
    ui::rebound(goldBtn, [this, cost] { Buy(cost); });
}

void VyrWeaponRecommendItem::Buy(int cost) {
    StatUtilEvent::OnEventWeaponBuy(_id, true);
    Weapons().acceptWeapon(_id);
    // Makes the two answers, which differ only in `isUse`. They copy the view's reference and the
    // id, so they don't need the item, and do nothing if the view has gone.
    const auto answer = [this](bool isUse) {
        return [view = _view, id = _id, isUse] {
            if (view) view->OnItemClick(id, isUse);
        };
    };
    // The presentation hangs under the view's parent, not under the view, or it would be hidden
    // together with it below.
    ui::presentWeapon(_view->object->parent(), _id, answer(true), answer(false));
    // It only waits for the answer now, and its cards and buttons would show through the presentation's dimmer.
    _view->object->setActive(false);
    StatUtilEvent::OnRecommendWeaponEvent("recommend_click", std::to_string(_id));
    StatUtilEvent::OnWeaponGainEvent("weapon_gain", _id, gainedByRecommendation);
    ui::chargeFor({.isWeapon = true, .id = _id}, cost);
}
