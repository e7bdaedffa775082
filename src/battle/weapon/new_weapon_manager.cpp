/*
 * Gives each fighter one weapon by id and keeps it in a list by player index. Asking again for the
 * held weapon resets it, while another id destroys it and copies the template of the current
 * family. The copy joins its player's group while it is being made, and has its id before OnInit
 * runs. The layer functions translate between a fighter's weapon layer and bullet layer.
 */
#include "battle/weapon/new_weapon_manager.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "engine/core/device.h"

namespace Game {
namespace {

constexpr int baseballBat = 8;

}  // namespace

NewWeaponManager& NewWeaponManager::instance() { return engine::the<NewWeaponManager>(); }

WeaponObject* NewWeaponManager::ActivePlayerWeapon(int weaponId, Fighter& wielder) {
    // Replaced before the comparison below, so a second unknown id finds the bat already held and
    // just resets it.
    if (!exists(weaponId)) weaponId = baseballBat;
    // at throws for an index outside the list.
    engine::Ref<WeaponObject>& held = _weaponList.at(std::size_t(wielder.playerIndex));
    if (held && held->weaponId == weaponId) {
        held->ResetWeapon();
        return held;
    }
    if (held) held->DestroyWeapon();

    const auto made =
        engine::device().copy(templateOf(weaponId, currentFamily()), wielder.object, [&](engine::Object& root) {
            engine::Group::form(root, {engine::Address::weapon, wielder.playerIndex});
        });
    // A failed copy empties the slot, so the destroyed weapon is not found there later.
    held = made ? made->get<WeaponObject>() : nullptr;
    if (!held) return nullptr;
    held->weaponId = weaponId;
    held->OnInit(wielder);
    return held;
}

WeaponObject* NewWeaponManager::weaponOf(const Fighter& fighter) const {
    return _weaponList.at(std::size_t(fighter.playerIndex));
}

void NewWeaponManager::GameEndResetWeapon() {
    for (WeaponObject* const weapon : _weaponList)
        if (weapon) weapon->GameEndResetWeapon();
}

int NewWeaponManager::GetBulletLayer(int weaponLayer) {
    using namespace engine::layers;
    // The role is checked first, so fighterOf is asked only about a weapon's layer.
    return roleOf(weaponLayer) == Role::Weapon ? bullet[fighterOf(weaponLayer)] : plain;
}

int NewWeaponManager::GetWeaponLayer(int bulletLayer) {
    using namespace engine::layers;
    return roleOf(bulletLayer) == Role::Bullet ? weapon[fighterOf(bulletLayer)] : plain;
}

Fighter* NewWeaponManager::GetNearestEnemy(int playerIndex) const {
    const Fighter* const fighter = Fighters::Instance().withIndex(playerIndex);
    return fighter ? fighter->nearestEnemy() : nullptr;
}

}  // namespace Game
