// Hands a text to the device's way of sharing.
#pragma once

#include "platform/bridge/handset.h"

namespace ui {

/// What makes a friend curious, and how to get the game: by the download link, or from the player while there is none.
std::string challenge();

/// Where sharing is only copying, a toast says so. The callback may be empty.
void share(const std::string& text, platform::Handset::ShareCallBack = {});

}  // namespace ui
