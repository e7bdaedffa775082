// What several online screens say in the same way.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/ref.h"

class VyrAlertDialog;

namespace online {

/// After so long without a duel, lobby and room are left.
inline constexpr float secondsOfPatience = 600;

/// The place of a region's code in the matchmaker's table; the first for an unknown one.
int placeOfRegion(std::string_view code);
/// The key of its name.
std::string nameOfRegion(std::string_view code);

/// An alert with one button.
engine::Ref<VyrAlertDialog> tell(const std::string& key);

/// Leaves lobby or room for the home page.
void goHome();

}  // namespace online
