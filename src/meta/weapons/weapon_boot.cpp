/*
 * Keeps the first object of its kind across scenes and has it load the weapons.
 */
#include "meta/weapons/weapon_boot.h"

#include "engine/core.h"
#include "meta/weapons/weapon_manager.h"

static const engine::Registered<VyrWeanponGameObject> registered;

void VyrWeanponGameObject::created() {
    auto& first = engine::the<engine::Ref<VyrWeanponGameObject>>();
    // A later copy must leave before init, or the weapons would be read again.
    if (first) {
        object->destroy();
        return;
    }
    first = this;
    engine::the<engine::Scenes>().keep(*object);
    Weapon::WeaponManager::weaponMgr().init();
}
