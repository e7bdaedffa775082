// Makes the fighters' weapons by id, and keeps them from round to round.
#pragma once

#include "battle/weapon/weapon_object.h"
#include "engine/physics/layers.h"

namespace Game {

class NewWeaponManager {
public:
    static NewWeaponManager& instance();

    /// Resets the weapon that this fighter holds if it is that one; else replaces it. None if there is no such weapon.
    WeaponObject* ActivePlayerWeapon(int weaponId, Fighter& wielder);
    WeaponObject* weaponOf(const Fighter&) const;
    void GameEndResetWeapon();

private:
    std::array<engine::Ref<WeaponObject>, engine::layers::fighters> _weaponList;  // by player index
};

}  // namespace Game
