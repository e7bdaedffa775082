// Hands a text to the device's way of sharing.
#pragma once

#include "platform/bridge/handset.h"

namespace ui {

/// What is shared where there is nothing more to say.
inline constexpr const char* nameOfTheGame = "Limberjacks";

/// Where sharing is only copying, a toast says so. The callback may be empty.
void share(const std::string& text, platform::Handset::ShareCallBack = {});

}  // namespace ui
