// How analytics tell a screen that was opened inside a fight from the same screen in the menus.
#pragma once

#include "engine/core/device.h"
#include "engine/core/scenes.h"

namespace ui {

inline std::string openType() { return engine::the<engine::Scenes>().name() == "duel" ? "2" : "1"; }

}  // namespace ui
