/*
 * Shows a list of items and runs one of two callbacks, depending on how the player leaves. Open
 * creates the dialog, fills it and then hands over the callbacks, so an instance created elsewhere
 * has to be given its own.
 */
#include "ui/rewards/get_item_dialog.h"

#include "meta/rewards/item_manager.h"
#include "ui/common.h"

static const engine::Registered<VyrGetItemDialogCtrl> registered;

void VyrGetItemDialogCtrl::Open(engine::Object* parent, const meta::Screens::ItemDialog& dialog) {
    const auto opened = ui::openUnder<VyrGetItemDialogCtrl>(parent, "UI/GetItemDialog");
    opened->OnInit(dialog.items, dialog.showItemName);
    opened->onAccept = dialog.onAccepted;
    opened->onClosed = dialog.onClose;
    // An empty name keeps the button's present text.
    if (!dialog.acceptButtonName.empty()) opened->setAcceptButtonName(dialog.acceptButtonName);
}

void VyrGetItemDialogCtrl::OnInit(const meta::Screens::Items& dataList, bool showItemName) {
    for (const auto& record : dataList) Item::ItemManager::instance().OnCreateItem(content, record, showItemName);
}

void VyrGetItemDialogCtrl::accept() {
    ui::rebound(useBtn, [this] {
        // The dialog is told to go before the callback runs, so the callback should not count on
        // it. Accepting does not run onClosed as well.
        object->destroy();
        ui::run(onAccept);
    });
}

void VyrGetItemDialogCtrl::close() {
    object->destroy();
    ui::run(onClosed);
}
