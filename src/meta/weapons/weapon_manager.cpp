// Owning, showing and unlocking weapons. The random draws are in weapon_draws.cpp.
#include "meta/weapons/weapon_manager.h"

#include <boost/algorithm/string/replace.hpp>

#include "data/configs/quality_color_config.h"
#include "data/configs/system_config.h"
#include "data/player/player_data_base.h"
#include "data/player/progress_keys.h"
#include "meta/common/rating_request.h"
#include "meta/common/video_counts.h"
#include "meta/gold/gold_manager.h"
#include "meta/screens.h"
#include "meta/weapons/weapon_rows.h"
#include "platform/analytics/stat_util_event.h"

using namespace meta;

namespace Weapon {
namespace {

constexpr const char* redDotKey = "NewGoldWeaponKey";

using enum UnlockItemSource;

bool isPrize(UnlockItemSource source) {
    return source == TURNTABLE_ONE || source == TURNTABLE_TWO || source == TURNTABLE_THREE ||
           source == REDRRM_CODEORTURNTABLE_THREE || source == MEDAL_COLLECTION;
}

// This choice feeds both the recommendation list and the hero panel, by way of LoadOffers.
bool isOffered(const WeaponRow& row) {
    const bool inPass = row.source == LEVEL_PASS || row.source == ADVANCED_LEVEL_PASS;
    return isEnabled(row.id) && (row.source == GOLD || inPass || isPrize(row.source));
}

bool isSold(const WeaponRow& row) { return row.source == GOLD || row.source == GOLDORVIDEO; }

/// What the hero panel shows once the last offer is gone.
bool isShowpiece(const WeaponRow& row) { return isEnabled(row.id) && (isSold(row) || isPrize(row.source)); }

// Includes defaults that are switched off; LoadOwned leaves those out when it looks for new ones.
Ids defaultWeapons() {
    return idsWhere(rows(), [](const WeaponRow& row) { return row.id != 0 && row.source == DEFAULT; });
}

}  // namespace

WeaponManager::WeaponManager() { init(); }

WeaponManager& WeaponManager::weaponMgr() { return engine::the<WeaponManager>(); }

void WeaponManager::init() {
    // LoadOwned runs first because the pools and the offers below are both worked out from
    // unlockedList.
    LoadPools(LoadOwned());
    if (completeVideoCounts(user().weaponVideoTimes, rows(), unlockedList)) user().SaveWeaponVideoTimes();
    _newGoldWeapon = preferences().getInt(redDotKey) == 1;
    LoadOffers();
}

Ids WeaponManager::LoadOwned() {
    unlockedList = StoredList::load(ProgressKeys::weapons, ',');
    // An empty list means a first start: the defaults become the owned list and are saved at once.
    if (unlockedList.empty()) {
        unlockedList = defaultWeapons();
        StoredList::save(ProgressKeys::weapons, unlockedList, ',');
    }
    // Defaults that an existing save lacks. After a first start there are none, because the list
    // above already holds them all.
    const Ids newDefaults =
        filtered(defaultWeapons(), [&](int weapon) { return isEnabled(weapon) && isLocked(weapon); });
    // Joined in memory only; the next unlock writes the whole list.
    unlockedList.insert(unlockedList.end(), newDefaults.begin(), newDefaults.end());
    return newDefaults;
}

void WeaponManager::LoadOffers() {
    const Ids offered = idsWhere(rows(), isOffered);
    const Ids locked = filtered(offered, [&](int weapon) { return isLocked(weapon); });
    _lockWeaponList = inDisplayOrder(locked, rowOf);
    isUnlcokAllGoldWeapon = locked.empty();
    // The hero panel draws from the locked offers, or from all offers once none is locked. With
    // offers 3, 4 and 5 and only 4 owned, it draws from 3 and 5.
    _randomGoldWeaponList = isUnlcokAllGoldWeapon ? offered : locked;
}

bool WeaponManager::IsUnlock(int weapon) const { return contains(unlockedList, weapon); }

// Weapon 0 is never locked, although it need not be in the owned list.
bool WeaponManager::isLocked(int weapon) const { return weapon != 0 && !IsUnlock(weapon); }

int WeaponManager::countOwned() const { return int(unlockedList.size()); }

std::string WeaponManager::GetWeaponString() const { return std::to_string(countOwned()); }

Ids WeaponManager::getUnlockedWeapoinList(bool isWifi, bool isOnline) const {
    const auto fits = [&](int weapon) {
        return isEnabled(weapon) && (!isWifi || rowOf(weapon).isWifi) && (!isOnline || rowOf(weapon).isOnline);
    };
    return inDisplayOrder(filtered(unlockedList, fits), rowOf);
}

Ids WeaponManager::getLockedWeaponList() const {
    // Unlike the list of owned weapons, this one keeps rows that are switched off.
    return inDisplayOrder(idsWhere(rows(), [&](const WeaponRow& row) { return !IsUnlock(row.id); }), rowOf);
}

std::string WeaponManager::getWeaponName(int weapon) const {
    const WeaponRow& row = rowOf(weapon);
    // An id outside the table also lands here, because rowOf answers with row 0.
    if (row.id == 0) return localized("UI/Random");
    return row.name.empty() ? "" : localized(row.name);
}

std::string WeaponManager::getWeaponDesc(int weapon) const {
    const WeaponRow& row = rowOf(weapon);
    if (row.id == 0 || row.name.empty()) return "";
    // The key of the text is made from the key of the name: "A/B" becomes "A/Desc/B". Every slash
    // is replaced, so a name with two of them gets two insertions.
    return localized(boost::replace_all_copy(row.name, "/", "/Desc/"));
}

std::string WeaponManager::getWeaponSprite(int weapon) const {
    return "WeaponIcon/weapon_icon_" + std::to_string(rowOf(weapon).id);
}

int WeaponManager::getWeaponQuality(int weapon) const { return rowOf(weapon).quality; }

engine::Colour WeaponManager::getWeaponQualityColor(int weapon) const {
    return QualityColorConfig::GetQualityColor(getWeaponQuality(weapon));
}

UnlockItemSource WeaponManager::getWeaponSource(int weapon) const { return rowOf(weapon).source; }

int WeaponManager::getWeaponVideoTimes(int weapon) const { return videosLeft(user().weaponVideoTimes, weapon); }

int WeaponManager::getWeaponVideoTimesMax(int weapon) const { return rowOf(weapon).vTimes; }

// The price is worked out from the videos still needed, so ask again after a video instead of
// keeping an old value.
int WeaponManager::getWeaponCostGold(int weapon) const { return priceNow(rowOf(weapon), getWeaponVideoTimes(weapon)); }

void WeaponManager::unlock(int weapon) {
    if (weapon == 0) return;
    // If the save has been emptied while the game runs, the list in memory is out of date.
    // Starting again from the defaults keeps the old weapons from being written back.
    if (preferences().getString(ProgressKeys::weapons).empty()) unlockedList = defaultWeapons();
    // A weapon that is owned already is not added twice, but the steps below still run, the event
    // included.
    addOnce(unlockedList, weapon);
    TakeOffOffer(weapon);

    // The list is stored before the cloud save is asked for, so the new weapon is already in the
    // preferences by then.
    StoredList::save(ProgressKeys::weapons, unlockedList, ',');
    preferences().setString("PLAYERUNLOCKWEAPONS", "1");
    StatUtilEvent::OnAutoSaveEvent("auto_save", "2");
    PlayerDataBase::Instance().SaveToCould();

    AddToPools(weapon);
    requestRating();
    // Comes last, so that listeners find the owned list, the offers and the pools up to date.
    weaponUnlockEvent(weapon);
}

void WeaponManager::TakeOffOffer(int weapon) {
    remove(_lockWeaponList, weapon);
    // The dot lights only for a weapon that stood in the hero panel's list, and SetNewGoldWeapon
    // may still refuse it.
    if (remove(_randomGoldWeaponList, weapon)) SetNewGoldWeapon(true);
    // When the last offer goes, the list is filled again at once, so that the panel still has
    // something to draw.
    if (_randomGoldWeaponList.empty()) {
        _randomGoldWeaponList = idsWhere(rows(), isShowpiece);
        isUnlcokAllGoldWeapon = true;
    }
}

void WeaponManager::unlockEx(int weapon, int times) {
    if (takesVideos(getWeaponSource(weapon))) {
        minusWeaponVideoTimes(weapon, times);
        // Sent for each counted step, the last one included, and so ahead of weaponUnlockEvent.
        // With 3 videos left and times 1, the count is 2 and the weapon stays locked; with times 3
        // it falls to 0 and unlock follows.
        weaponVideoEvent(weapon);
        if (!checkCanUnlockWeapon(weapon)) return;
    }
    unlock(weapon);
}

// Accepting counts as vTrial videos at once; a weapon that takes no videos ignores the number.
void WeaponManager::acceptWeapon(int weapon) { unlockEx(weapon, rowOf(weapon).vTrial); }

void WeaponManager::minusWeaponVideoTimes(int weapon, int times) {
    lowerVideos(user().weaponVideoTimes, weapon, times);
    user().SaveWeaponVideoTimes();
}

bool WeaponManager::checkCanUnlockWeapon(int weapon) const { return getWeaponVideoTimes(weapon) <= 0; }

bool WeaponManager::TryRecommendWeapon(const std::function<void()>& closeCallback) {
    const double now = engine::device().time();
    // The limit is in game time and is not saved. With a pause of 300 and an offer shown at 100,
    // calls up to and including 400 are refused.
    if (now <= _recommendWeaponTime) return false;
    const int balance = Gold::GoldManager::getInstance().getGold();
    const Ids affordable = filtered(_lockWeaponList, [&](int weapon) {
        const WeaponRow& row = rowOf(weapon);
        // A price of 0 is left out, and a price equal to the balance still counts as affordable.
        return isSold(row) && row.gold > 0 && row.gold <= balance;
    });
    if (affordable.empty()) return false;
    // Set only when something is shown, so a call that finds nothing affordable does not start the
    // pause.
    _recommendWeaponTime = now + tables().GetSystemConfig().recommendWeaponTime;
    Screens::Instance().ShowRecommendWeapon(affordable, closeCallback);
    return true;
}

void WeaponManager::SetNewGoldWeapon(bool lit) {
    // Only lighting can be blocked; putting the dot out works while a pack is open too.
    if (lit == _newGoldWeapon || (lit && !unlockShowRedDot)) return;
    _newGoldWeapon = lit;
    preferences().setInt(redDotKey, lit ? 1 : 0);
}

}  // namespace Weapon
