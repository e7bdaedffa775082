// What the screens call those who fight, in the player's language.
#pragma once

#include <string>

#include "data/duel/ai_level_util.h"

namespace ui {

/// Of the first or the second person on this device.
std::string defaultPlayerName(bool isFirst);
/// The name that this person has typed, or else the default one.
std::string playerName(bool isFirst);

/// Empty for what is no band.
std::string computerName(Game::AILevel band);

}  // namespace ui
