/*
 * Declares the functions that open LAN screens, so that callers need not include the classes of
 * those screens.
 */
#pragma once

#include "ui/common/opening/ui_handler.h"

namespace TolvanerUI::MainUI {
class NetworkPatternPageCtrl;
}

namespace UIHandler {

TolvanerUI::MainUI::NetworkPatternPageCtrl* ShowNetworkPage();
void ShowNetworkTypeSelectView(Callback closeEvent);
void ShowNetworkRoomPassworkView(Text password, Text uri);
void ShowNetworkLoseTip(Callback callback);

}  // namespace UIHandler
