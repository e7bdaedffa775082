/*
 * Opens the update dialog when `takeUpdateOffer` allows it, and reports whether it was shown,
 * accepted or put off.
 */
#include "ui/home/dialogs/version_update_dialog.h"

#include "engine/services/desktop.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/config/remote_config_manager.h"
#include "ui/common.h"
#include "ui/home/openers.h"
#include "ui/settings/version_check.h"

static const engine::Registered<VyrVersionUpdateDialogCtrl> registered;

void UIHandler::ShowVersionUpdateDialog() {
    if (ui::takeUpdateOffer()) ui::openDialog<VyrVersionUpdateDialogCtrl>("UI/VersionUpdateDialog");
}

void VyrVersionUpdateDialogCtrl::start() { StatUtilEvent::OnUpdateShowEvent(); }

// The dialog is not closed here, so a player who comes back from the download page without
// updating still finds it and can choose again.
void VyrVersionUpdateDialogCtrl::OnClickUpdate() {
    StatUtilEvent::OnUpdateClickEvent();
    engine::the<engine::Links>().open(Common::RemoteConfigManager::GetInstance().GetDownLoadPath());
}

void VyrVersionUpdateDialogCtrl::OnClickClose() {
    StatUtilEvent::OnUpdateLaterEvent();
    object->destroy();
}
