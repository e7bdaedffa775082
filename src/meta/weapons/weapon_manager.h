// The player's weapons: which are owned, how the others are unlocked, and what a slot set to "random" draws.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/unlock_item_source.h"
#include "engine/core/colour.h"
#include "engine/core/event.h"
#include "meta/common/first_draw_list.h"
#include "meta/common/random_pools.h"
#include "meta/weapons/random_weapon_type.h"

namespace Weapon {

using WeaponUnlockEvent = engine::Event<int>;

/// Weapon 0 stands for "random". A weapon that is switched off in the table can be owned, but is never drawn.
class WeaponManager {
public:
    WeaponManager();
    static WeaponManager& weaponMgr();
    /// Reads everything from the save. Pools that are in memory already stay as they are.
    void init();
    void RefreshUnlockWeapon() { init(); }

    // What is owned.
    bool IsUnlock(int weapon) const;
    bool isLocked(int weapon) const;
    int countOwned() const;
    std::string GetWeaponString() const;
    /// Owned and switched on, in display order; if asked, only those fit for LAN or online duels.
    std::vector<int> getUnlockedWeapoinList(bool isWifi, bool isOnline) const;
    /// Every row that is not owned, in display order.
    std::vector<int> getLockedWeaponList() const;

    // What screens show of a weapon.
    std::string getWeaponName(int weapon) const;
    std::string getWeaponDesc(int weapon) const;
    std::string getWeaponSprite(int weapon) const;
    int getWeaponQuality(int weapon) const;
    engine::Colour getWeaponQualityColor(int weapon) const;
    UnlockItemSource getWeaponSource(int weapon) const;
    int getWeaponVideoTimes(int weapon) const;  // still needed
    int getWeaponVideoTimesMax(int weapon) const;
    int getWeaponCostGold(int weapon) const;

    /// The one road by which a weapon becomes owned.
    void unlock(int weapon);
    /// Counts videos toward a weapon that takes them, and unlocks it with the last. Any other is unlocked at once.
    void unlockEx(int weapon, int times);
    void acceptWeapon(int weapon);  // from the recommendation
    void acceptWeaponInMain(int weapon) { unlockEx(weapon, 1); }
    void minusWeaponVideoTimes(int weapon, int times);
    bool checkCanUnlockWeapon(int weapon) const;

    /// Says whether the pool has changed. Its last weapon cannot be taken out.
    bool SetRandomWeapon(RandomWeaponType type, int weapon, bool addRandom);
    bool CanRandomWeapon(RandomWeaponType type, int weapon) const;
    /// The pool; in place of an empty one, the owned weapons that the role allows.
    std::vector<int> GetRandomList(RandomWeaponType type) const;
    /// With `isForceRandom` the latest forced weapon comes first, until the fight removes it.
    int GetRandomWeapon(RandomWeaponType type, bool isForceRandom);
    void AddForceRandomWeapon(int weapon);
    void RemoveForceRandomWeapon(int weapon);
    void ClearForceRandomWeapon();
    /// Owned or not: for opponents.
    int getRandomInAllWeapon() const;
    /// One for the hero panel to offer; 0 when there is none.
    int GetRandomUnlockGoldWeapon() const;

    /// Offers the locked weapons that the player can afford, unless it did so a short while ago. Says whether it does.
    bool TryRecommendWeapon(const std::function<void()>& closeCallback);

    /// The red dot of a new gold weapon. It does not light while `unlockShowRedDot` is off.
    bool newGoldWeapon() const { return _newGoldWeapon; }
    void SetNewGoldWeapon(bool lit);

    bool unlockShowRedDot = true;        // off while a weapon pack is open
    bool isUnlcokAllGoldWeapon = false;  // nothing is left to buy, so the hero panel shows owned weapons
    int tempRandomID = 0;                // the left player's weapon in the next fight, once
    WeaponUnlockEvent weaponUnlockEvent;
    WeaponUnlockEvent weaponVideoEvent;

private:
    /// Gives the default weapons that the save did not hold yet.
    std::vector<int> LoadOwned();
    void LoadPools(const std::vector<int>& newDefaults);
    void LoadOffers();
    void AddToPools(int weapon);
    void TakeOffOffer(int weapon);

    std::vector<int> unlockedList;
    std::vector<int> _lockWeaponList;        // what a recommendation chooses from
    std::vector<int> _randomGoldWeaponList;  // what the hero panel offers
    std::vector<int> _forceRandomWeaponList;
    meta::RandomPools<RandomWeaponType> _randomWeaponDic{"BanWeaponKey"};
    meta::FirstDrawList _firstRandomWeaponList{"FirstRandomListKey", "UseFirstRandomWeaponKey"};
    bool _newGoldWeapon = false;
    double _recommendWeaponTime = 0;  // no recommendation before this game time
};

}  // namespace Weapon
