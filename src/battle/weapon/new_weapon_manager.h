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

    /// Where that family's template of a weapon belongs; none for an id that is no weapon's.
    static engine::Template templateOf(int weaponId, Family);
    /// It has a template.
    static bool exists(int weaponId);
    static std::vector<int> weaponIds();
    /// What weapons lack that exist or are switched on: a row, texts, pictures, templates.
    static std::vector<std::string> check();

    /// The layer of the same fighter's other role; 0 for a layer that is none of the first role.
    static int GetBulletLayer(int weaponLayer);
    static int GetWeaponLayer(int bulletLayer);
    /// Alive; none if there is none.
    Fighter* GetNearestEnemy(int playerIndex) const;

private:
    std::array<engine::Ref<WeaponObject>, engine::layers::fighters> _weaponList;  // by player index
};

}  // namespace Game
