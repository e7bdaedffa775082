#pragma once

#include "ui/common/opening/ui_handler.h"

namespace engine {
class Object;
}

namespace UIHandler {

/// Does nothing while one is open.
void ShowHomePageView();
void ShowVersionUpdateDialog();
void ShowDiscordDialog();
void ShowDailyTaskRefreshDialog(engine::Object* parent, Callback onRefresh);

}  // namespace UIHandler
