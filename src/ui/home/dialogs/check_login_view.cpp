#include "ui/home/dialogs/check_login_view.h"

#include "meta/common/reload.h"
#include "platform/account/cloud_account.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/router.h"
#include "ui/home/home_page.h"

static const engine::Registered<VyrCheckLoginView> registered;

void VyrCheckLoginView::Init(const std::string& detailKey, std::function<void()> action) {
    detail->setKey(detailKey);
    refreshAction = std::move(action);
}

void VyrCheckLoginView::OnLoginButtonClick() {
    ServersAbstractManager& account = ServerManagerEditor::Instance();
    if (std::exchange(isClick, true) || account.Authenticated()) return;

    const engine::Ref view(this);
    const auto close = [view] {
        if (view) view->object->destroy();
    };
    const auto answered = [&account, close](bool success) {
        if (!success) return close();
        UIHandler::ShowNotices(account.Authenticated() ? "DATA/LoginSuccess" : "DATA/NotConnected");
    };
    const auto restored = [close, action = refreshAction] {
        meta::ReloadAfterSignIn();
        const auto* const router = TolvanerUI::VyrMainRouteCtrl::GetMainRouteCtrl();
        if (router && router->homePageCtrl) router->homePageCtrl->Refresh();
        ui::run(action);
        close();
    };
    account.Authenticate(answered, restored, close);
    StatUtilEvent::OnLoginClickEvent("login_click");
}
