/*
 * Opens the strip of wheels, hands each ordinary page its wheel by its place in the list, and
 * brings the wanted page to the middle through the scroll rect.
 */
#include "ui/wheels/turn_table_main_view.h"

#include "meta/wheels/turn_table_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/wheels/center_scroll_rect.h"
#include "ui/wheels/openers.h"
#include "ui/wheels/turn_table_page.h"

static const engine::Registered<VyrTurnTableMainView> registered;

void UIHandler::ShowTurnTableMainView(int tableId) {
    ui::openPage<VyrTurnTableMainView>("UI/TurnTable/TurnTableMainView")->SetStartPanel(tableId);
}

void VyrTurnTableMainView::start() {
    // The order of the list decides the ids: the first page gets wheel 1.
    for (int index = 0; index < std::ssize(tablePage); ++index) tablePage[index]->SetData(index + 1);
}

void VyrTurnTableMainView::SetStartPanel(int tableID) {
    if (tableID != 0) _scrollRect->StartMovePanel(tableID);
    else ShowFirstTable();
}

// With wheel 1 won completely and wheel 2 not, the strip opens on 2. When nothing is left on any
// of them, it opens on 1.
void VyrTurnTableMainView::ShowFirstTable() {
    for (int id = 1; id <= std::ssize(tablePage); ++id)
        if (!VyrTurnTableManager::GetInstance().IsTurnTableAllReward(id)) return _scrollRect->StartMovePanel(id);
    _scrollRect->StartMovePanel(1);
}

void VyrTurnTableMainView::OnBackButtonClick() {
    StatUtilEvent::OnTurnTableEvent2("spin_quit", "1");
    object->destroy();
}
