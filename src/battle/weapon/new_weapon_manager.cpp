#include "battle/weapon/new_weapon_manager.h"

#include "battle/fighter/fighter.h"
#include "engine/core/device.h"

namespace Game {

NewWeaponManager& NewWeaponManager::instance() { return engine::the<NewWeaponManager>(); }

WeaponObject* NewWeaponManager::ActivePlayerWeapon(int weaponId, Fighter& wielder) {
    engine::Ref<WeaponObject>& held = _weaponList.at(std::size_t(wielder.playerIndex));
    if (held && held->weaponId == weaponId) {
        held->ResetWeapon();
        return held;
    }
    if (held) held->DestroyWeapon();

    const auto made = engine::device().copy("Prefabs/Duel/Weapons/Weapon_" + std::to_string(weaponId), wielder.object);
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

}  // namespace Game
