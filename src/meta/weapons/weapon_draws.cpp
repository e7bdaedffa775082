// The weapon manager's random pools and draws.
#include "meta/screens.h"
#include "meta/weapons/weapon_manager.h"
#include "meta/weapons/weapon_rows.h"

using namespace meta;

namespace Weapon {
namespace {

using enum RandomWeaponType;

// LoadPools walks this list, so a new role must be added here as well as to the enum.
constexpr RandomWeaponType roles[] = {PlayerOneSingle, PlayerOneDouble, PlayerTwoDouble, TeamPlayerOne, TeamPlayerTwo,
                                      TeamPlayerThree, TeamPlayerFour,  PlayerOneAI,     Network,       Fusion};

// Only two roles restrict anything: Network needs isWifi, Fusion needs isOnline.
bool allows(RandomWeaponType role, int weapon) {
    return (role != Network || rowOf(weapon).isWifi) && (role != Fusion || rowOf(weapon).isOnline);
}

// Pools also hold what is switched off, so that it is there once it is switched on.
bool isInTable(int weapon) { return rowOf(weapon).id != 0; }

bool usesFirstDraws(RandomWeaponType role) {
    return role == PlayerOneSingle || role == PlayerOneDouble || role == PlayerTwoDouble;
}

bool isForOpponents(const WeaponRow& row) {
    const Ids neverDrawn{31, 32};
    return isEnabled(row.id) && !row.isSecret && !contains(neverDrawn, row.id);
}

}  // namespace

// Needs unlockedList to be filled, since the owned weapons that a role allows are the starting
// content handed to its pool.
void WeaponManager::LoadPools(const Ids& newDefaults) {
    for (const RandomWeaponType role : roles) {
        _randomWeaponDic.Load(role, filtered(unlockedList, [&](int weapon) { return allows(role, weapon); }),
                              isInTable);
    }
    // A pool that is already saved or in memory need not hold a weapon that has just become a
    // default, so these are added afterwards.
    for (const int weapon : newDefaults) AddToPools(weapon);
    _firstRandomWeaponList.Load(idsWhere(rows(), [](const WeaponRow& row) { return row.isFirstRandom; }), isEnabled);
}

void WeaponManager::AddToPools(int weapon) {
    // Turns away 0 and ids outside the table, for which rowOf gives row 0.
    if (!isInTable(weapon)) return;
    _randomWeaponDic.AddToAll(weapon, [&](RandomWeaponType role) { return allows(role, weapon); });
}

bool WeaponManager::SetRandomWeapon(RandomWeaponType type, int weapon, bool addRandom) {
    // Only enabled weapons count as the last one. With a pool of 5 and 9, where 9 is switched off,
    // taking out 5 is refused, but taking out 9 goes through.
    if (!addRandom && filtered(_randomWeaponDic.Of(type), isEnabled) == Ids{weapon}) {
        Screens::Instance().ShowNotice("UI/WeaponLimite");
        return false;
    }
    return _randomWeaponDic.Set(type, weapon, addRandom);
}

bool WeaponManager::CanRandomWeapon(RandomWeaponType type, int weapon) const {
    return isEnabled(weapon) && _randomWeaponDic.Holds(type, weapon);
}

Ids WeaponManager::GetRandomList(RandomWeaponType type) const {
    const Ids pool = filtered(_randomWeaponDic.Of(type), isEnabled);
    // Network and Fusion narrow the owned weapons here too, so the result can still be empty.
    return pool.empty() ? getUnlockedWeapoinList(type == Network, type == Fusion) : pool;
}

int WeaponManager::GetRandomWeapon(RandomWeaponType type, bool isForceRandom) {
    // The forced weapon is not used up by the draw and is not checked against the role; it stays
    // until it is removed or the list is cleared.
    if (isForceRandom && !_forceRandomWeaponList.empty()) return _forceRandomWeaponList.back();
    Ids pool = GetRandomList(type);
    // The first-draw list gets the pool to choose from; when it gives nothing, the ordinary draw
    // follows.
    if (usesFirstDraws(type)) {
        if (const std::optional<int> first = _firstRandomWeaponList.Draw(pool)) return *first;
    }
    // Nobody enters a fight with empty hands, even if the role allows nothing that is owned.
    if (pool.empty())
        pool = idsWhere(rows(), [&](const WeaponRow& row) { return isEnabled(row.id) && allows(type, row.id); });
    return drawFrom(pool);
}

void WeaponManager::AddForceRandomWeapon(int weapon) {
    // Checked on entry because GetRandomWeapon returns a forced weapon without asking whether it
    // is enabled.
    if (isEnabled(weapon)) _forceRandomWeaponList.push_back(weapon);
}

void WeaponManager::RemoveForceRandomWeapon(int weapon) { remove(_forceRandomWeaponList, weapon); }

void WeaponManager::ClearForceRandomWeapon() { _forceRandomWeaponList.clear(); }

int WeaponManager::getRandomInAllWeapon() const { return drawFrom(idsWhere(rows(), isForOpponents)); }

int WeaponManager::GetRandomUnlockGoldWeapon() const { return drawFrom(_randomGoldWeaponList); }

}  // namespace Weapon
