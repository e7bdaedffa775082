/*
 * Lets callers open the gold pages without including their headers.
 */
#pragma once

class VyrBuyGoldCtrl;

namespace UIHandler {

void ShowShopMainView();
VyrBuyGoldCtrl* ShowBuyGold();

}  // namespace UIHandler
