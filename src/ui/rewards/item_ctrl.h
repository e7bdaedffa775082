// The card of an item record, with its name, its count, or both.
#pragma once

#include <memory>

#include "data/item_data.h"
#include "ui/rewards/card.h"

class VyrItemCtrl : public engine::Behaviour {
public:
    engine::Ref<ui::Card> card;
    engine::Ref<engine::Object> imgBoard;  // the plate that carries the count where the name takes the card's foot
    engine::Ref<engine::Label> countText;

    /// The record goes back to its pool. A count of 0 is not shown.
    void OnInit(const std::shared_ptr<Item::ItemData>& data, int count, bool displayItemName);
    void OnInit(const std::shared_ptr<Item::ItemData>& data, bool displayItemName) {
        OnInit(data, data->saleGold, displayItemName);
    }
    void OnInitByWeapon(int rewardWeapon, int count, bool displayItemName);

private:
    void Show(ui::RewardLook look, int count, bool displayItemName);
};
BOOST_DESCRIBE_STRUCT(VyrItemCtrl, (), (card, imgBoard, countText))
