/*
 * Accepting and closing both end in `Hide`, which destroys the dialog's object before it runs the
 * matching callback.
 */
#include "ui/rewards/get_map_dialog.h"

#include "ui/common.h"

static const engine::Registered<VyrGetMapDialogCtrl> registered;

void VyrGetMapDialogCtrl::Accept() {
    ui::rebound(useBtn, [this] { Hide(onAccept); });
}

void VyrGetMapDialogCtrl::Hide(const std::function<void()>& callback) {
    object->destroy();
    ui::run(callback);
}
