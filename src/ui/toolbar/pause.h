// Stops the game's time and lets it run again, as the mode allows.
#pragma once

namespace ui {

void pauseGame();
void resumeGame();

}  // namespace ui
