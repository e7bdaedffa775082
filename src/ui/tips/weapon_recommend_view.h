// After a fight: the locked weapons that the player can afford, of which one may be bought.
// `UIHandler::ShowRecommendWeapon` opens it.
#pragma once

#include "engine/core/templates.h"
#include "ui/rewards/card.h"

class VyrWeaponRecommendView : public engine::Behaviour {
public:
    engine::Ref<engine::Object> _itemParent;
    engine::Template cell;
    bool isBuyClick = false;  // a purchase has begun, which ends with the view

    void OnShow(const std::vector<int>& lockList, std::function<void()> callback);
    void OnCloseButtonClick() { Close(0); }
    /// The presentation of the bought weapon has been answered.
    void OnItemClick(int id, bool isUse);

private:
    void Close(int boughtWeapon);

    std::function<void()> closeCallback;
};
BOOST_DESCRIBE_STRUCT(VyrWeaponRecommendView, (), (_itemParent, cell, OnCloseButtonClick))

class VyrWeaponRecommendItem : public engine::Behaviour {
public:
    engine::Ref<ui::Card> card;
    engine::Ref<engine::Label> _txtGold;
    engine::Ref<engine::Object> goldBtn;

    void SetData(VyrWeaponRecommendView& view, int weapon);
    void OnItemClick();

private:
    void Buy(int cost);

    engine::Ref<VyrWeaponRecommendView> _view;
    int _id = 0;
};
BOOST_DESCRIBE_STRUCT(VyrWeaponRecommendItem, (), (card, _txtGold, goldBtn, OnItemClick))
