#include "meta/friends/each_help_gateway.h"

#include "engine/core/device.h"
#include "framework/log/vyr_debug.h"
#include "meta/friends/each_help_manager.h"
#include "meta/screens.h"

namespace {

using Callback = FirebaseEachHelpManager::Callback;

constexpr const char* noServiceNotice = "EachHelpEvent/NoService";

EachHelpManager& Friends() { return EachHelpManager::Instance(); }

void Run(const Callback& callback) {
    if (callback) callback();
}

void Refuse(const std::string& notice, const Callback& failAction) {
    meta::Screens::Instance().ShowNotice(notice);
    Run(failAction);
}

}  // namespace

FirebaseEachHelpManager& FirebaseEachHelpManager::Instance() { return engine::the<FirebaseEachHelpManager>(); }

void FirebaseEachHelpManager::CheckPlayerId(const std::string& id, const Callback& /*success*/, const Callback& fail) {
    if (id.empty()) Run(fail);
}

void FirebaseEachHelpManager::CreateAccount(const Callback& /*successAction*/, const Callback& failAction) {
    if (Friends().GetPlayerEachHelpID().empty()) {
        meta::Screens::Instance().ShowNotice("EachHelpEvent/CopyFailed");
    } else if (Friends().isCreateAcount()) {
        Friends().ReportCopy();
    } else {
        Refuse(noServiceNotice, failAction);
    }
}

void FirebaseEachHelpManager::BindAccount(const std::string& bindaccount, const Callback& /*successAction*/,
                                          const Callback& failAction) {
    if (Friends().isBindAcount() || bindaccount.empty()) {
        VyrDebug::Log("账号已经绑定 或账号为空");
        Run(failAction);
    } else if (bindaccount == Friends().GetPlayerEachHelpID()) {
        Refuse("EachHelpEvent/IDSelfError", failAction);
    } else {
        Refuse(noServiceNotice, failAction);
    }
}

// Every new grade uploads, so a failure is not worth a notice.
void FirebaseEachHelpManager::UploadScore(int /*score*/, const Callback& /*successAction*/,
                                          const Callback& failAction) {
    Run(failAction);
}

void FirebaseEachHelpManager::DownLoadScore(const Callback& action) {
    if (!Friends().GetPlayerEachHelpID().empty()) Friends().SetBindPlayerCount(0);
    Run(action);
}

void FirebaseEachHelpManager::UnBindAccount(const Callback& /*successAction*/, const Callback& failAction) {
    if (Friends().isBindAcount()) {
        Refuse(noServiceNotice, failAction);
    } else {
        VyrDebug::Log("账号未绑定");
    }
}
