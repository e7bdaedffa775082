/*
 * Starts one sign-in from the dialog and closes it on failure or once progress is restored.
 */
#include "ui/home/dialogs/check_login_view.h"

#include "platform/account/cloud_account.h"
#include "ui/common.h"
#include "ui/home/sign_in.h"

static const engine::Registered<VyrCheckLoginView> registered;

void VyrCheckLoginView::Init(const std::string& detailKey, std::function<void()> action) {
    detail->setKey(detailKey);
    refreshAction = std::move(action);
}

void VyrCheckLoginView::OnLoginButtonClick() {
    // The flag stays set after the first tap, so a second one cannot start another sign-in.
    if (std::exchange(isClick, true) || ServerManagerEditor::Instance().Authenticated()) return;

    const engine::Ref view(this);
    const auto close = [view] {
        if (view) view->object->destroy();
    };
    const auto answered = [close](bool success) {
        if (success) ui::tellWhetherSignedIn();
        else close();
    };
    // The action is copied, so it can run even if the view has gone.
    const auto restored = [close, action = refreshAction] {
        ui::run(action);
        close();
    };
    ui::signIn({answered, restored, close});
}
