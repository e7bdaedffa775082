/*
 * Opens the form and looks at the name before the card, so one tap brings at most one notice.
 */
#include "ui/home/dialogs/anti_addiction_dialog.h"

#include "ui/common.h"

static const engine::Registered<VyrAntiAddictionDialogCtrl> registered;

void VyrAntiAddictionDialogCtrl::show() { ui::openDialog<VyrAntiAddictionDialogCtrl>("UI/Dialog/AntiAddictionDialog"); }

void VyrAntiAddictionDialogCtrl::Submit() {
    if (nameTf->text.empty()) UIHandler::ShowNotices("UI/NameLimit");
    else if (idCardTf->text.empty()) UIHandler::ShowNotices("UI/IdCardLimit");
}
