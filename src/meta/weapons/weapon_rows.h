// Short questions to the weapon table, for the bodies of this room.
#pragma once

#include "data/configs/weapon_config.h"
#include "meta/common/shorthands.h"

namespace Weapon {

using WeaponRow = WeaponConfig::Weapon;

inline const std::vector<WeaponRow>& rows() { return meta::tables().GetWeaponConfig().weapons; }
/// Row 0 for an id outside the table.
inline const WeaponRow& rowOf(int weapon) { return meta::tables().GetWeaponConfig().getWeapon(weapon); }
inline bool isEnabled(int weapon) { return meta::tables().GetWeaponConfig().isEnabled(weapon); }

}  // namespace Weapon
