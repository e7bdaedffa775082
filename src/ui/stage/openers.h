/*
 * Declares the calls that open the stage pages, so that callers need not include the pages
 * themselves.
 */
#pragma once

#include "ui/common/opening/ui_handler.h"

namespace TolvanerUI::MainUI {
class VyrMapPickerCtrl;
}

namespace UIHandler {

void ShowFunPatternPage();
void ShowFunTwoPlayerPage();
void ShowTeamBattlePage();
void ShowMapSelectView(TolvanerUI::MainUI::VyrMapPickerCtrl* mapPickerCtrl);
void ShowTwoPlayerSelectView(Callback closeEvent);

}  // namespace UIHandler
