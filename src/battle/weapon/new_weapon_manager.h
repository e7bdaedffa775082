// Makes the fighters' weapons by id, and keeps them from round to round.
#pragma once

#include "battle/weapon/weapon_object.h"
#include "engine/core/templates.h"
#include "engine/physics/layers.h"

namespace Game {

class NewWeaponManager {
public:
    static NewWeaponManager& instance();

    /// Resets the weapon that this fighter holds if it is that one; else replaces it.
    /// An id without a template gets the bat.
    WeaponObject* ActivePlayerWeapon(int weaponId, Fighter& wielder);
    WeaponObject* weaponOf(const Fighter&) const;
    void GameEndResetWeapon();

    /// The ids that have a template, and the template of one; none for any other id.
    static std::vector<int> weaponIds();
    static engine::Template templateOf(int weaponId);

    /// The layer of the same fighter's other role; 0 for a layer that is none of the first role.
    static int GetBulletLayer(int weaponLayer);
    static int GetWeaponLayer(int bulletLayer);
    /// Alive; none if there is none.
    Fighter* GetNearestEnemy(int playerIndex) const;

private:
    std::array<engine::Ref<WeaponObject>, engine::layers::fighters> _weaponList;  // by player index
};

}  // namespace Game
