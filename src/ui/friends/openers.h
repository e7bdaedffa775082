/*
 * Declares the openers of the friends' panel and its tip.
 */
#pragma once

namespace UIHandler {

void ShowPlayerEachHelpView();
void ShowPlayerEachHelpTipView();

}  // namespace UIHandler
