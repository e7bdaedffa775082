/*
 * Opens a question whose two buttons share `Answer`: the button bounces, the view closes, then the
 * matching callback runs.
 */
#include "ui/common/dialogs/alert_view.h"

#include "ui/common.h"

static const engine::Registered<VyrAlertView> registered;

void UIHandler::ShowAlertView(Text detial, Callback yesCallback, Callback noCallback) {
    ui::openDialog<VyrAlertView>("UI/AlertView")->Init(detial, std::move(yesCallback), std::move(noCallback));
}

void VyrAlertView::Init(const std::string& detailStr, std::function<void()> onYes, std::function<void()> onNo) {
    detail->setText(detailStr);
    yesCallback = std::move(onYes);
    noCallback = std::move(onNo);
}

void VyrAlertView::Answer(engine::Object* button, const std::function<void()>& callback) {
    // The callback is captured by copy, so the call after `destroy()` doesn't depend on the view's
    // own member.
    ui::rebound(button, [this, callback] {
        object->destroy();
        ui::run(callback);
    });
}
