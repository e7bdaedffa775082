/*
 * Opens the board and fills it with the notice kept in the preferences.
 */
#include "ui/common/dialogs/notice_board.h"

#include "engine/storage/preferences.h"
#include "ui/common.h"

static const engine::Registered<VyrNoticeBoardCtrl> registered;

void VyrNoticeBoardCtrl::Show() { ui::openDialog<VyrNoticeBoardCtrl>("UI/NoticeBoard")->init(); }

void VyrNoticeBoardCtrl::init() {
    const std::string notice = engine::the<engine::Preferences>().getString("notice.text");
    // Without a stored notice the label keeps the template's text.
    if (!notice.empty()) detail->setText(notice);
}
