/*
 * Opens a page with the saved name in a field and, on the button, hands the text to renamePlayer
 * and closes.
 */
#include "ui/profile/player_name_view.h"

#include "data/player/user_data_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/profile/openers.h"
#include "ui/profile/player_names.h"

static const engine::Registered<VyrPlayerNameView> registered;

void UIHandler::ShowPlayerNameView() { ui::openPage<VyrPlayerNameView>("UI/PlayerNameView"); }

void VyrPlayerNameView::start() {
    _inputName->setQuietly(UserDataManager::GetInstance().settingSaveData.name);
    StatUtilEvent::OnEventTypeSelectShow("nickname_show");
}

void VyrPlayerNameView::OnNameButtonClick() {
    StatUtilEvent::OnEventTypeSelectShow("nickname_close");
    // Runs before the page is destroyed, as the text comes from its field.
    ui::renamePlayer(/*isFirst*/ true, _inputName->text);
    object->destroy();
}
