/*
 * Declares the call that opens the level pass at a given reward.
 */
#pragma once

#include "ui/common/opening/ui_handler.h"

namespace UIHandler {

void OpenLevelPassView(int showType, int showID, Callback closeCallback);

}  // namespace UIHandler
