// A save may be older than the tables, or edited. These bring what it holds back to choices that the game can play.
#pragma once

#include "data/player/level_save_data.h"
#include "data/player/setting_save_data.h"

namespace checked {

/// 0, which is random, for what is unknown or disabled.
int weapon(int id);
int map(int id);
/// An unknown or disabled hero becomes random, an unknown colour the first.
Suit suit(Suit suit);
/// The nearest of the computer player's levels.
int aiLevel(int level);

Common::SettingSaveData settings(Common::SettingSaveData settings);
TolvanerLevel::LevelSaveData levelSave(TolvanerLevel::LevelSaveData save);

}  // namespace checked
