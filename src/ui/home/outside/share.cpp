#include "ui/home/outside/share.h"

#include "ui/common.h"

void ui::share(const std::string& text, platform::Handset::ShareCallBack callBack) {
    engine::the<platform::Handset>().share(text, [callBack](platform::ShareResult result, const std::string& target) {
        if (callBack) callBack(result, target);
        if (target == "clipboard") UIHandler::ShowNotices("Label/Share/Copied");
    });
}
