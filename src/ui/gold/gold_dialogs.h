// The dialogs that offer gold for a video, and the one that announces gold received.
#pragma once

#include "ui/gold/gold_offer.h"

namespace TolvanerUI {

/// Opens when the player cannot pay for something while a gift is left.
class VyrGoldVideoView : public ui::GoldOffer {
public:
    engine::Ref<engine::Object> _transGoldParent, btnEnable;

    static void Show();
    void Init();
    void BtnBuy() { Offer(btnEnable); }
    void OnSkipClick() { object->destroy(); }

private:
    void Granted() override { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(VyrGoldVideoView, (ui::GoldOffer), (_transGoldParent, btnEnable, Init, BtnBuy, OnSkipClick))

/// Nothing opens it at present.
class VyrGetGoldDialogCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Object> goldTf;
    engine::Ref<engine::Label> _txtTitle;
    std::function<void()> onClosed;

    void Init(int gold, const std::string& title);
    void init(int gold) { ui::showGoldCell(goldTf, gold); }
    void continueFight();
};
BOOST_DESCRIBE_STRUCT(VyrGetGoldDialogCtrl, (), (goldTf, _txtTitle, init, continueFight))

}  // namespace TolvanerUI

/// `UIHandler::ShowBuyGold` opens it, also when no gift is left. Nothing calls that at present.
class VyrBuyGoldCtrl : public ui::GoldOffer {
public:
    engine::Ref<engine::Object> buyBtn, disabledBuyBtn;

    void show();
    void btnBuy() { Offer(buyBtn->active() ? buyBtn : disabledBuyBtn, {}); }
    void btnClose() { object->destroy(); }

private:
    void Granted() override { btnClose(); }
};
BOOST_DESCRIBE_STRUCT(VyrBuyGoldCtrl, (ui::GoldOffer), (buyBtn, disabledBuyBtn, show, btnBuy, btnClose))
