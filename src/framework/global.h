// What the whole game agrees on: its version, the fighters' default looks and places, and the colour tables.
#pragma once

#include <array>

#include "engine/core/colour.h"
#include "engine/core/math.h"

namespace Global {

inline constexpr const char* PKG_NAME = "org.limberjacks.game";
inline constexpr int VER_CODE = 1;
inline constexpr const char* VER_NAME = "1.0.0";
inline constexpr const char* VERSION_CODE = "1";

/// Set by the version check, so that it runs once a run.
bool& isUpdatedVersion();
/// Set when the tutorial begins; the home page clears it once it has asked for the player's name.
bool& isShowPlayerNameView();

inline constexpr int player1DefaultSuit = 46;
inline constexpr int player2DefaultSuit = 46;
inline constexpr int player3DefaultSuit = 46;
inline constexpr int player4DefaultSuit = 46;
inline constexpr int player1DefaultColor = 6;
inline constexpr int player2DefaultColor = 5;
inline constexpr int player3DefaultColor = 9;
inline constexpr int player4DefaultColor = 10;

// By player index, for maps that have too few start points of their own.
extern const std::array<engine::Vec2, 4> mapDefaultPosition;
extern const std::array<engine::Vec2, 4> networkMapDefaultPosition;
extern const std::array<engine::Vec2, 4> playerOffset;

namespace ColorConfig {

extern const std::array<engine::Colour, 18> skinColors;       // by a suit's skin index
extern const std::array<engine::Colour, 6> qualityColors;     // by an item's quality
extern const std::array<engine::Colour, 5> difficultyColors;  // by a chapter's difficulty less one

// By team: yellow, cyan, red, green.
extern const std::array<engine::Colour, 4> teamBattleColors;
extern const std::array<engine::Colour, 4> teamBattleOutlineColors;
extern const std::array<engine::Colour, 4> teamBattleGrayColors;
extern const engine::Colour teamBattleNoneColor;  // an empty slot

}  // namespace ColorConfig
}  // namespace Global
