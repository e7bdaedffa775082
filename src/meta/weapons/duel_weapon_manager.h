// What the rank mode asks about the player's weapons. It keeps nothing of its own.
#pragma once

#include <vector>

namespace Weapon {

class DuelWeaponManager {
public:
    static DuelWeaponManager& getInstance();

    /// Owned and not switched off.
    bool isUsed(int weapon) const;
    int getRankWeapon() const;
    /// Whether a match may be played with so many weapons.
    bool setRankUsedWeapons(const std::vector<int>& ids) const;
};

}  // namespace Weapon
