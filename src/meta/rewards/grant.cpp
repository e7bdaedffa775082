/*
 * Passes each reward on to the manager that owns its kind, which does the unlocking or adding.
 * grantReward is the single switch over the codes, and forEachReward turns a table's two parallel
 * lists into the pairs that it takes. The unlockAll functions serve the all-in-one reward and can
 * also be called alone.
 */
#include "meta/rewards/grant.h"

#include "meta/common/shorthands.h"
#include "meta/friends/each_help_manager.h"
#include "meta/gold/gold_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/maps/map_manager.h"
#include "meta/rewards/tickets.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/stat_util_event.h"

namespace meta {
namespace {

constexpr int gainedAsReward = 3;  // the source that analytics is told
// A floor and not a target: a player at grade 10 is lifted to 40, one at 52 stays at 52.
constexpr int allUnlockedGrade = 40;

void grantWeapon(int weapon) {
    StatUtilEvent::OnWeaponGainEvent("weapon_gain", weapon, gainedAsReward);
    Weapon::WeaponManager::weaponMgr().unlock(weapon);
    Weapon::WeaponManager::weaponMgr().AddForceRandomWeapon(weapon);
}

void grantSkin(int skin) {
    StatUtilEvent::OnSkinGainEvent("skin_gain", skin, gainedAsReward);
    Skin::SkinManager::getInstance().unlockNewSkin(skin);
}

void grantEverything() {
    user().banAds = true;
    Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    grade.SetLevel(std::max(grade.Level(), allUnlockedGrade));
    grade.SaveData();
    Gold::GoldManager::getInstance().addGold(0);  // toolbars redraw on this event
    unlockAllSkins();
    Map::MapManager::GetInstance().UnlockAll();
    unlockAllWeapons();
}

}  // namespace

// NoAds and AllUnlocked ignore the value. There is no default case, so a code outside the
// enumeration, which forEachReward can produce by its cast, grants nothing.
void grantReward(RewardItemType type, int value) {
    switch (type) {
        case RewardItemType::Gold: Gold::GoldManager::getInstance().addGold(value); break;
        case RewardItemType::Weapon: grantWeapon(value); break;
        case RewardItemType::Map: Map::MapManager::GetInstance().unlock(value); break;
        case RewardItemType::Skin: grantSkin(value); break;
        case RewardItemType::NoAds: user().banAds = true; break;
        case RewardItemType::Frame: Skin::SkinManager::getInstance().UnlockFrame(value); break;
        case RewardItemType::Pendant: Skin::SkinManager::getInstance().UnlockPendant(value); break;
        case RewardItemType::Exp: Game::PlayerGradeManager::GetInstance().OnUpgrade(value); break;
        case RewardItemType::AllUnlocked: grantEverything(); break;
        case RewardItemType::Ticket: engine::the<Tickets>().AddTicket(value); break;
        case RewardItemType::EachHelpScore: EachHelpManager::Instance().AddEachHelpScore(value); break;
    }
}

void unlockAllSkins() {
    Skin::SkinManager& skins = Skin::SkinManager::getInstance();
    // The list is a separate copy of the ids, so unlocking inside the loop does not disturb it.
    for (const int skin : skins.getLockSkinList()) skins.unlockNewSkin(skin);
}

void unlockAllWeapons() {
    Weapon::WeaponManager& weapons = Weapon::WeaponManager::weaponMgr();
    // Goes straight to unlock and not through grantWeapon, so these weapons are not queued for the
    // random slot.
    for (const int weapon : weapons.getLockedWeaponList()) weapons.unlock(weapon);
}

// Stops at the shorter list: three types with two values give two visits, and the third type is
// passed over.
void forEachReward(const Ids& types, const Ids& values, const std::function<void(RewardItemType, int)>& visit) {
    for (std::size_t i = 0; i < std::min(types.size(), values.size()); ++i) visit(RewardItemType(types[i]), values[i]);
}

}  // namespace meta
