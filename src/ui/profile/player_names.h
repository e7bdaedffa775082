// What the screens call those who fight, in the player's language.
#pragma once

#include <string>

#include "data/duel/ai_level_util.h"

namespace ui {

/// Of the first or the second person on this device: the name that he has typed, or else the default one.
std::string playerName(bool isFirst);
/// Left empty, the first player's stays as it was, and the second one's is the default again.
void renamePlayer(bool isFirst, const std::string& typed);

/// Empty for what is no band.
std::string computerName(Game::AILevel band);

}  // namespace ui
