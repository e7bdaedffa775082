/*
 * Keeps the caller's callback until the player confirms; closing destroys the dialog without
 * running it.
 */
#include "ui/home/task/daily_task_refresh_dialog.h"

#include "ui/common.h"
#include "ui/home/openers.h"

static const engine::Registered<VyrDailyTaskRefreshDialog> registered;

void UIHandler::ShowDailyTaskRefreshDialog(engine::Object* parent, Callback onRefresh) {
    const auto dialog = ui::openUnder<VyrDailyTaskRefreshDialog>(parent, "UI/Dialog/DailyTaskRefreshDialog");
    dialog->refreshCallback = std::move(onRefresh);
}

void VyrDailyTaskRefreshDialog::OnRefreshClick() {
    // Must come before destroy, since the callback belongs to the dialog.
    ui::run(refreshCallback);
    object->destroy();
}
