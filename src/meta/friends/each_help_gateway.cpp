/*
 * Answers the friends' requests from local checks alone, reading ids and flags from
 * EachHelpManager, which forwards its own requests here. No success callback runs in these bodies.
 * Where binding, unbinding or creating an account would need the service, refuse shows a notice
 * and runs the fail callback.
 */
#include "meta/friends/each_help_gateway.h"

#include "engine/core/device.h"
#include "framework/log/vyr_debug.h"
#include "meta/friends/each_help_manager.h"
#include "meta/screens.h"

namespace {

using Callback = FirebaseEachHelpManager::Callback;

constexpr const char* noServiceNotice = "EachHelpEvent/NoService";

EachHelpManager& friends() { return EachHelpManager::Instance(); }

void run(const Callback& callback) {
    // Calling an empty std::function throws, so a callback that was left out is skipped.
    if (callback) callback();
}

void refuse(const std::string& notice, const Callback& failAction) {
    meta::Screens::Instance().ShowNotice(notice);
    run(failAction);
}

}  // namespace

FirebaseEachHelpManager& FirebaseEachHelpManager::Instance() { return engine::the<FirebaseEachHelpManager>(); }

void FirebaseEachHelpManager::CheckPlayerId(const std::string& id, const Callback& /*success*/, const Callback& fail) {
    if (id.empty()) run(fail);
}

// Without an id there is only a notice, and with an existing account the call just reports a copy
// to analytics. The fail callback runs only in the last case.
void FirebaseEachHelpManager::CreateAccount(const Callback& /*successAction*/, const Callback& failAction) {
    if (friends().GetPlayerEachHelpID().empty()) meta::Screens::Instance().ShowNotice("EachHelpEvent/CopyFailed");
    else if (friends().isCreateAcount()) friends().ReportCopy();
    else refuse(noServiceNotice, failAction);
}

void FirebaseEachHelpManager::BindAccount(const std::string& bindaccount, const Callback& /*successAction*/,
                                          const Callback& failAction) {
    // The empty text must be caught before the comparison below: it would equal an own id that is
    // still empty and bring up the wrong notice.
    if (friends().isBindAcount() || bindaccount.empty()) {
        VyrDebug::Log("账号已经绑定 或账号为空");
        run(failAction);
    } else if (bindaccount == friends().GetPlayerEachHelpID()) {
        refuse("EachHelpEvent/IDSelfError", failAction);
    } else {
        refuse(noServiceNotice, failAction);
    }
}

// Every new grade uploads, so a failure is not worth a notice.
void FirebaseEachHelpManager::UploadScore(int /*score*/, const Callback& /*successAction*/,
                                          const Callback& failAction) {
    run(failAction);
}

void FirebaseEachHelpManager::DownLoadScore(const Callback& action) {
    // Only the number of bound players is reset; the stored points stay untouched, and the action
    // runs either way.
    if (!friends().GetPlayerEachHelpID().empty()) friends().SetBindPlayerCount(0);
    run(action);
}

void FirebaseEachHelpManager::UnBindAccount(const Callback& /*successAction*/, const Callback& failAction) {
    if (friends().isBindAcount()) refuse(noServiceNotice, failAction);
    else VyrDebug::Log("账号未绑定");
}
