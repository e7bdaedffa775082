/*
 * Tells the player that the device is offline, with a toast that rises, grows and shrinks away by
 * itself. Both ways in end in `Show`, which checks the connection first, so callers needn't.
 */
#include "ui/common/dialogs/offline_dialog.h"

#include "platform/analytics/stat_util_event.h"
#include "platform/reachability.h"
#include "ui/common.h"

namespace TolvanerUI {

using namespace engine;

static const Registered<VyrOfflineDialogCtrl> registered;

void VyrOfflineDialogCtrl::Show(Object* parent) {
    if (the<platform::Reachability>().isOnline()) return;
    ui::openUnder<VyrOfflineDialogCtrl>(parent, "UI/Dialog/OfflineDialog")->OnShow();
}

void VyrOfflineDialogCtrl::ShowInGaming() {
    // Without a dialog layer there is nowhere to put the toast, and nothing is shown.
    if (Object* const layer = ui::dialogLayer()) Show(layer);
}

void VyrOfflineDialogCtrl::OnShow() {
    constexpr float height = 160, riseSeconds = 2, growSeconds = 1, shrinkSeconds = 0.5f;
    StatUtilEvent::OnEventOffLine();
    play(tween::part(object->need<Rect>(), &Rect::at, &Vec2::y, height, riseSeconds).realTime());
    play(tween::scale(*object, {1, 1}, growSeconds).realTime());
    // The shrinking waits until the rise is over, so the toast is removed after 2 + 0.5 = 2.5 s.
    play(tween::scale(*object, {}, shrinkSeconds).delayed(riseSeconds).realTime().then([this] { object->destroy(); }));
}

}  // namespace TolvanerUI
