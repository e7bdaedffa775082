/*
 * Builds the text of an invitation and passes any text to the handset, whose answer goes to the
 * caller before the toast appears.
 */
#include "ui/home/outside/share.h"

#include "engine/services/language.h"
#include "platform/config/remote_config_manager.h"
#include "ui/common.h"

std::string ui::challenge() {
    const auto& texts = engine::the<engine::Language>();
    const std::string link = Common::RemoteConfigManager::GetInstance().GetDownLoadPath();
    return texts.text("Label/Share/Text") + "\n" + (link.empty() ? texts.text("Label/Share/Copy") : link);
}

void ui::share(const std::string& text, platform::Handset::ShareCallBack callBack) {
    // The callback is copied into the lambda, so it is still there if the answer comes after this
    // function has returned.
    engine::the<platform::Handset>().share(text, [callBack](platform::ShareResult result, const std::string& target) {
        if (callBack) callBack(result, target);
        if (target == "clipboard") UIHandler::ShowNotices("Label/Share/Copied");
    });
}
