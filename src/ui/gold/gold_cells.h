// Cells that a screen can carry to offer gold for a video. None does at present.
#pragma once

#include "ui/gold/gold_offer.h"

/// Hides itself while no gift is left.
class VyrGoldVideoButtonItem : public ui::GoldOffer {
public:
    void Refresh();
    void BtnBuy() { Offer(object); }

    void created() override;
    void destroyed() override;

private:
    void Granted() override { Refresh(); }
};
BOOST_DESCRIBE_STRUCT(VyrGoldVideoButtonItem, (ui::GoldOffer), (BtnBuy))

/// Turns grey while no gift is left.
class VyrGoldVideoGetCtrl : public ui::GoldOffer {
public:
    engine::Ref<engine::Object> btnEnable, btnDisable;

    void refresh();
    void btnBuy() { Offer(btnEnable->active() ? btnEnable : btnDisable); }

    void created() override { refresh(); }

private:
    void Granted() override { refresh(); }
};
BOOST_DESCRIBE_STRUCT(VyrGoldVideoGetCtrl, (ui::GoldOffer), (btnEnable, btnDisable, btnBuy))
