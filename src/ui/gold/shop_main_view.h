// The shop: the day's gifts of gold, and then the time until the next ones. `UIHandler::ShowShopMainView` opens it.
#pragma once

#include "engine/core/templates.h"
#include "ui/gold/gold_offer.h"

class VyrCountDownUI;

class ShopGoldFreeRewardItem : public ui::GoldOffer {
public:
    std::vector<engine::Ref<engine::Object>> withGift, withoutGift;  // what is seen in either case
    engine::Ref<VyrCountDownUI> _countDownUI;

    void OnShow() { RefreshGold(); }
    void RefreshGold();
    void OnGetButtonClick() { Offer(object); }

private:
    void Granted() override { RefreshGold(); }
};
BOOST_DESCRIBE_STRUCT(ShopGoldFreeRewardItem, (ui::GoldOffer), (withGift, withoutGift, _countDownUI, OnGetButtonClick))

/// The gold section: a cell for each row of free gold in the shop's table.
class ShopGoldItem : public engine::Behaviour {
public:
    engine::Ref<engine::Object> _transItemParent;
    engine::Template freeGoldCell;

    void OnShow();
};
BOOST_DESCRIBE_STRUCT(ShopGoldItem, (), (_transItemParent, freeGoldCell))

class ShopMainView : public engine::Behaviour {
public:
    engine::Ref<ShopGoldItem> shopGoldItem;

    void OnShow() { shopGoldItem->OnShow(); }
    void OnCloseButtonClick() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(ShopMainView, (), (shopGoldItem, OnShow, OnCloseButtonClick))
