/*
 * Opens and fills the gold dialogs. The openers call the dialog's own set-up only if
 * `ui::openDialog` has returned one. The two offers take their gift from `ShowGift`, inherited
 * from `ui::GoldOffer`, while the announcement is given its amount.
 */
#include "ui/gold/gold_dialogs.h"

#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "meta/gold/gold_manager.h"
#include "ui/common.h"
#include "ui/gold/openers.h"

using TolvanerUI::VyrGetGoldDialogCtrl;
using TolvanerUI::VyrGoldVideoView;

static const engine::Registered<VyrGoldVideoView> goldVideoView;
static const engine::Registered<VyrGetGoldDialogCtrl> getGoldDialog;
static const engine::Registered<VyrBuyGoldCtrl> buyGold;

void VyrGoldVideoView::Show() {
    if (const auto view = ui::openDialog<VyrGoldVideoView>("UI/Dialog/GoldVideoView")) view->Init();
}

void VyrGoldVideoView::Init() {
    ShowGift();
    ui::showGoldCell(_transGoldParent, Gold::GoldManager::getInstance().GetGoldReceived());
}

void VyrGetGoldDialogCtrl::Init(int gold, const std::string& title) {
    _txtTitle->setText(title);
    init(gold);
}

void VyrGetGoldDialogCtrl::continueFight() {
    // Emptied before it runs, so a repeated call cannot run the callback twice.
    ui::run(std::exchange(onClosed, {}));
    object->destroy();
}

VyrBuyGoldCtrl* UIHandler::ShowBuyGold() {
    const auto dialog = ui::openDialog<VyrBuyGoldCtrl>("UI/BuyGold");
    if (dialog) dialog->show();
    // May be null, which callers have to check.
    return dialog;
}

void VyrBuyGoldCtrl::show() {
    const bool isLeft = ShowGift();
    buyBtn->setActive(isLeft);
    disabledBuyBtn->setActive(!isLeft);
    // Without a gift the label shows the configured amount instead.
    if (!isLeft) goldNum->setText(std::to_string(ConfigsManager::getInstance().GetSystemConfig().gold5ByVideo));
}
