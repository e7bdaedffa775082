/*
 * Declares the functions that open the online screens and put the load view away, so that callers
 * need no header of the pages themselves.
 */
#pragma once

#include <map>

#include "ui/common/opening/ui_handler.h"

namespace UIHandler {

void ShowOnlineLobbyView();
void ShowFusionOnlinePatternPage();
void ShowFusionLoadView(Text text, Callback cancelCallback);
void HideFusionLoadView();
void ShowFusionInviteView(const std::map<std::string, std::string>& playerData);
void ShowOutOfTicketsView(int sceneid);
void ShowActivateTicketView(Callback action);
void ShowOnlineErrorView(Text text);
void ShowOnlineServerCloseView();

}  // namespace UIHandler
