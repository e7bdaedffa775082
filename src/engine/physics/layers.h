// The 32 layers, their names, and the one table of who meets whom.
#pragma once

#include <array>
#include <cstdint>
#include <string_view>

namespace engine {

/// One bit for each layer.
using LayerMask = std::uint32_t;

namespace layers {

inline constexpr int count = 32;
inline constexpr int plain = 0;  // scenery that is no ground; also triggers that must feel their own fighter
inline constexpr int map = 10;   // solid ground and walls
inline constexpr int nothing = 20;
inline constexpr int invincible = 21;
inline constexpr int killZone = 22;

// Each fighter's three layers, by its index.
inline constexpr int fighters = 4;
inline constexpr std::array<int, fighters> body{8, 11, 24, 26};
inline constexpr std::array<int, fighters> weapon{9, 12, 25, 27};
inline constexpr std::array<int, fighters> bullet{18, 19, 28, 29};

/// The mask of one layer; empty for a number that is none.
constexpr LayerMask bit(int layer) { return layer >= 0 && layer < count ? LayerMask{1} << layer : 0; }

inline constexpr LayerMask all = ~LayerMask{0};
inline constexpr LayerMask scenery = bit(plain) | bit(map) | bit(13) | bit(16);

enum class Role { Body, Weapon, Bullet, None };

/// What a layer is to its fighter. The invincible layer counts as a body's.
Role roleOf(int layer);
/// The index of the fighter who owns the layer, or -1.
int fighterOf(int layer);
/// The three layers of one fighter.
LayerMask ofFighter(int fighter);
/// The layers of all other fighters.
LayerMask ofEnemies(int fighter);

/// The number of a layer, or -1 for an unknown name.
int named(std::string_view name);
/// Empty for a layer without a name.
std::string_view nameOf(int layer);

LayerMask metBy(int layer);
bool meet(int first, int second);

}  // namespace layers
}  // namespace engine
