/*
 * Reports through two callbacks that a page was shown or has closed.
 */
#include "ui/stage/base_page.h"

#include "ui/common/opening/screens.h"

namespace TolvanerUI::Common {

void VyrBasePageCtrl::disabled() { ui::run(onClosed); }

void VyrBasePageCtrl::Showed() const { ui::run(onShowed); }

}  // namespace TolvanerUI::Common
