// The files without which the game would crash, load for ever, or write wrong values into the save.
#pragma once

#include <string>

namespace ui {

/// The first thing that is wrong with a table, a scene, the English texts or their fonts; empty if nothing is.
/// It looks with a device of its own, which touches no save. `assets` as in `DeviceOptions`.
std::string faultOfEssentials(const std::string& assets = {});

}  // namespace ui
