// The choice of the hands with which one player steers, alike wherever it is offered.
#pragma once

#include "data/controller_type.h"

namespace ui {

/// Saves it, and hands it to the fight if one is running.
void chooseControls(ControllerType type);

}  // namespace ui
