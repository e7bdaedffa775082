/*
 * Answers the rank mode's questions from the weapon list in the user data and the limit in the
 * system table, and holds no state.
 */
#include "meta/weapons/duel_weapon_manager.h"

#include "data/configs/system_config.h"
#include "meta/common/id_list.h"
#include "meta/common/shorthands.h"

using namespace meta;

namespace Weapon {

DuelWeaponManager& DuelWeaponManager::getInstance() { return engine::the<DuelWeaponManager>(); }

bool DuelWeaponManager::isUsed(int weapon) const { return contains(user().duelWeaponList(), weapon); }

int DuelWeaponManager::getRankWeapon() const { return drawFrom(user().duelWeaponList()); }

// Only compares the count with the limit, which is itself still allowed; the ids are not stored.
bool DuelWeaponManager::setRankUsedWeapons(const Ids& ids) const {
    return std::ssize(ids) <= tables().GetSystemConfig().divisionWeaponLimit;
}

}  // namespace Weapon
