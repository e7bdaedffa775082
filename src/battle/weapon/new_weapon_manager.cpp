#include "battle/weapon/new_weapon_manager.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "engine/core/device.h"

namespace Game {
namespace {

constexpr int baseballBat = 8;

struct Entry {
    int id;
    const char* name;  // of the template and of its folder
};
constexpr Entry entries[] = {
    {2, "DoubleHammer"}, {7, "Arc"},        {8, "BaseBallBat"},  {10, "Racket"},   {11, "Shovel"},   {22, "Shield"},
    {26, "Revolver"},    {27, "VikingAxe"}, {30, "ChickenNest"}, {38, "Umbrella"}, {59, "OnePunch"}, {73, "Plunger"},
};

}  // namespace

NewWeaponManager& NewWeaponManager::instance() { return engine::the<NewWeaponManager>(); }

WeaponObject* NewWeaponManager::ActivePlayerWeapon(int weaponId, Fighter& wielder) {
    if (!templateOf(weaponId)) weaponId = baseballBat;
    engine::Ref<WeaponObject>& held = _weaponList.at(std::size_t(wielder.playerIndex));
    if (held && held->weaponId == weaponId) {
        held->ResetWeapon();
        return held;
    }
    if (held) held->DestroyWeapon();

    const auto made = engine::device().copy(templateOf(weaponId), wielder.object, [&](engine::Object& root) {
        engine::Group::form(root, {engine::Address::weapon, wielder.playerIndex});
    });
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

std::vector<int> NewWeaponManager::weaponIds() {
    std::vector<int> ids;
    for (const Entry& entry : entries) ids.push_back(entry.id);
    return ids;
}

engine::Template NewWeaponManager::templateOf(int weaponId) {
    const auto entry = std::ranges::find(entries, weaponId, &Entry::id);
    if (entry == std::end(entries)) return {};
    return std::string("Prefabs/Duel/Weapons/") + entry->name + "/" + entry->name;
}

int NewWeaponManager::GetBulletLayer(int weaponLayer) {
    using namespace engine::layers;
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
