/*
 * Hands the caller's answers to the account service, with a reload put in front of the one for
 * restored data. The toast is independent of that: it asks the account for its present state.
 */
#include "ui/home/sign_in.h"

#include "meta/account/reload.h"
#include "platform/account/cloud_account.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/opening/router.h"
#include "ui/home/home_page.h"

namespace ui {

void signIn(const SignInAnswers& answers) {
    // Copies the one callback it needs, since the reference to the answers may be dead by then.
    const auto reload = [restored = answers.restored] {
        meta::reloadAfterSignIn();
        const auto* const router = TolvanerUI::VyrMainRouteCtrl::GetMainRouteCtrl();
        if (router && router->homePageCtrl) router->homePageCtrl->Refresh();
        run(restored);
    };
    ServerManagerEditor::Instance().Authenticate(answers.answered, reload, answers.cancelled);
    StatUtilEvent::OnLoginClickEvent("login_click");
}

void tellWhetherSignedIn() {
    const ServersAbstractManager& account = ServerManagerEditor::Instance();
    if (account.Authenticated()) UIHandler::ShowNotices("DATA/LoginSuccess");
    else UIHandler::ShowNotices(account.HasService() ? "DATA/NotConnected" : "DATA/NoService");
}

}  // namespace ui
