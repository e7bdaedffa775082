#pragma once

#include "ui/common/opening/ui_handler.h"

namespace UIHandler {

/// The callback is told the chosen control mode.
void ShowTwoPlayerControllerView(IntCallback callback);
void ShowRecommendWeapon(Ints lockWeaponList, Callback callback);

}  // namespace UIHandler
