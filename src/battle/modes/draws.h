// Turns what the player has left at "random" into something real.
#pragma once

#include "data/duel/suit.h"
#include "meta/weapons/random_weapon_type.h"

namespace draws {

/// A forced weapon, one that was just won, comes first and is used up by it.
int weapon(int chosen, Weapon::RandomWeaponType pool, bool takesForced);
/// Keeps the colour, and avoids the hero of the other one.
Suit suit(Suit chosen, Skin::RandomSkinType pool, const Suit* other);
/// The opponent's suit in a colour that the player does not wear.
Suit opponentColour(Suit opponent, const Suit& player);
int map(int chosen);
/// One of the three levels of the same band.
int aiLevelNear(int level);

}  // namespace draws
