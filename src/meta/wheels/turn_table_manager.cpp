/*
 * Runs the prize wheels: TurnTable picks the way of paying, Spin draws a slot and takes the gold,
 * and ShowReward shows the spin, counts it, grants the prize and reports it. Counts, cool-downs
 * and first free spins are kept in the preferences under keys that end in the wheel's id. The
 * count of spins feeds back into the draw, since IsNextSpinSpecial uses it to limit some spins to
 * prizes the player lacks. Ownership is asked of the weapon and skin managers each time, so the
 * order of asking and granting matters.
 */
#include "meta/wheels/turn_table_manager.h"

#include "data/reward_item_type.h"
#include "data/time/waits.h"
#include "engine/services/parse.h"
#include "engine/services/random.h"
#include "meta/common/shorthands.h"
#include "meta/gold/gold_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "meta/weapons/weapon_rows.h"
#include "platform/analytics/stat_util_event.h"

using namespace meta;

namespace {

using Wheel = VyrTurnTableManager::Wheel;
using Slot = VyrTurnTableManager::Slot;

constexpr int gainedOnWheel = 4;  // the source that analytics is told

// Gives null for an unknown wheel, which callers must check.
const Wheel* findWheel(int id) { return tables().GetTurnTableConfig().GetTurnTableDataConfig(id); }

std::string countKey(int id, bool isAds) {
    return (isAds ? "TurnTableAdsCountKey" : "TurnTableGoldCountKey") + std::to_string(id);
}

std::string coolDownKey(int id) { return "TurnTableAdsCDKey" + std::to_string(id); }

std::string firstFreeKey(int id) { return "TurnTableFirstFreeKey" + std::to_string(id); }

RewardItemType typeOf(const Slot& slot) { return RewardItemType(slot.type); }

/// Gold is never lacking.
bool isLacking(const Slot& slot) {
    const Skin::SkinManager& skins = Skin::SkinManager::getInstance();
    switch (typeOf(slot)) {
        case RewardItemType::Weapon: return Weapon::WeaponManager::weaponMgr().isLocked(slot.id);
        case RewardItemType::Skin: return !skins.checkSkinIsUnlock(slot.id);
        case RewardItemType::Frame: return !skins.checkFrameIsUnlock(slot.id);
        case RewardItemType::Pendant: return !skins.checkPendantIsUnlock(slot.id);
        // So a wheel that holds nothing but gold counts as complete, and special spins never draw
        // gold.
        default: return false;
    }
}

/// What analytics calls a thing that can be owned; empty for any other slot.
std::string shopIdOf(const Slot& slot) {
    const std::string id = std::to_string(slot.id);
    switch (typeOf(slot)) {
        case RewardItemType::Weapon: return "Weapon_" + id;
        case RewardItemType::Skin: return "Skin_" + id;
        case RewardItemType::Frame: return "Frame_" + id;
        case RewardItemType::Pendant: return "Pendant_" + id;
        default: return "";
    }
}

void grantThing(const Slot& slot) {
    Skin::SkinManager& skins = Skin::SkinManager::getInstance();
    switch (typeOf(slot)) {
        case RewardItemType::Weapon:
            // Must come before unlock, after which the weapon is no longer lacking and its gain
            // would go unreported.
            if (isLacking(slot)) StatUtilEvent::OnWeaponGainEvent("weapon_gain", slot.id, gainedOnWheel);
            Weapon::WeaponManager::weaponMgr().unlock(slot.id);
            break;
        case RewardItemType::Skin:
            skins.unlockNewSkin(slot.id);
            StatUtilEvent::OnSkinGainEvent("skin_gain", slot.id, gainedOnWheel);
            break;
        case RewardItemType::Frame: skins.UnlockFrame(slot.id); break;
        case RewardItemType::Pendant: skins.UnlockPendant(slot.id); break;
        default: break;
    }
}

int weight(const std::vector<Slot>& slots) {
    int sum = 0;
    for (const Slot& slot : slots) sum += slot.probability;
    return sum;
}

// Walks the slots and takes each weight off the drawn number until it falls below 0. With weights
// 10, 20 and 30, a drawn 25 becomes 15, then -5, which gives index 1. A slot of weight 0 cannot
// win. If range is larger than the sum of the weights, a high number passes all slots and there is
// no prize.
std::optional<int> drawSlot(const std::vector<Slot>& slots, int range) {
    int drawn = engine::the<engine::Random>().range(0, range);
    for (int index = 0; index < std::ssize(slots); ++index) {
        drawn -= slots[index].probability;
        if (drawn < 0) return index;
    }
    return std::nullopt;
}

int drawAnimation() {
    constexpr int percentUpTo[] = {30, 50, 70};
    const int drawn = engine::the<engine::Random>().range(0, 100);
    // The clip is the number of bounds reached: 29 gives 0, 30 gives 1, 50 gives 2, and 70 or more
    // gives 3.
    return int(std::ranges::count_if(percentUpTo, [&](int bound) { return drawn >= bound; }));
}

}  // namespace

VyrTurnTableManager& VyrTurnTableManager::GetInstance() { return engine::the<VyrTurnTableManager>(); }

void VyrTurnTableManager::TurnTable(int tableID, bool isAds, const std::function<void()>& callback, bool isFree) {
    const Wheel* wheel = findWheel(tableID);
    if (!wheel) return;
    // The callback is copied because a video spin may run after TurnTable has returned. It is
    // skipped when the gold does not suffice.
    const auto spin = [this, wheel, callback](Payment payment) {
        if (Spin(*wheel, payment) && callback) callback();
    };
    // Free wins over isAds. A video spin on a wheel without isAds does nothing and does not call
    // back.
    if (isFree) spin(Payment::Nothing);
    else if (!isAds) spin(Payment::Gold);
    else if (wheel->isAds) video_.Show([spin] { spin(Payment::Video); });
}

bool VyrTurnTableManager::Spin(const Wheel& wheel, Payment payment) {
    // The draw comes first, so that nobody pays for a spin without a prize.
    const std::optional<Screens::Spin> spin = GetTurnTableReward(wheel);
    // No slot was drawn: nothing is paid, shown or counted, yet the spin counts as done and the
    // callback runs.
    if (!spin) return true;
    if (payment == Payment::Gold && !Gold::GoldManager::getInstance().minusGold(wheel.price)) return false;
    // Free spins are counted and reported together with video spins.
    ShowReward(*spin, payment != Payment::Gold);
    // Only a video starts the cool-down; a free spin leaves it alone.
    if (payment == Payment::Video) SetTurnTableAdsCDTime(wheel.turnTableID, wheel.adsCD);
    return true;
}

std::optional<Screens::Spin> VyrTurnTableManager::GetTurnTableReward(const Wheel& wheel) const {
    const int id = wheel.turnTableID;
    // The weight is checked as well, because missing prizes that all have weight 0 could not be
    // drawn; the spin is then an ordinary one.
    const bool special = IsNextSpinSpecial(id) && weight(GetUnownedPrizes(id)) > 0;
    const std::vector<Slot> slots = special ? GetUnownedPrizes(id) : GetPrizes(id);
    // The weight of switched-off weapons is taken out of the range, so that it does not turn into
    // blanks. With a total of 100 and weights 50, 30 and 20, switching off the last gives a range
    // of 80.
    const int switchedOff = weight(wheel.turnTableProbabilities) - weight(GetPrizes(id));
    const std::optional<int> index = drawSlot(slots, special ? weight(slots) : wheel.totalProbability - switchedOff);
    if (!index) return std::nullopt;
    // The index belongs to this filtered list, not to the table's, so the slots travel with it.
    return Screens::Spin{slots, id, *index, drawAnimation(), special};
}

void VyrTurnTableManager::ShowReward(const Screens::Spin& spin, bool isAds) {
    const int id = spin.tableId;
    Screens::Instance().ShowSpin(spin);
    StatUtilEvent::OnTurnTableEvent2("spin_show", std::to_string(id));
    // Counted before the reports below, so that their totals include this spin.
    AddTurnTableRewardCount(id, isAds);

    const auto report = [&](auto send, const std::string& event, const std::string& shopId, bool wasOwned) {
        // Analytics counts clips from 1, the draw from 0.
        send(event, id, shopId, wasOwned ? 1 : 0, spin.animationClip + 1, GetTurnTableRewardCount(id, true),
             GetTurnTableRewardCount(id, false));
    };
    const std::string finish = isAds ? "spin_freefinish" : "spin_costfinish";
    const Slot& prize = spin.slots[spin.rewardIndex];
    if (typeOf(prize) == RewardItemType::Gold) {
        // For a gold slot the id is the amount.
        Gold::GoldManager::getInstance().addGold(prize.id);
        report(StatUtilEvent::OnTurnTableRewardEvent, finish, "Coin_" + std::to_string(prize.id), false);
    } else if (const std::string shopId = shopIdOf(prize); !shopId.empty()) {
        // Asked before grantThing, which would make every prize look owned.
        const bool wasOwned = !isLacking(prize);
        report(StatUtilEvent::OnTurnTableRewardEvent, finish, shopId, wasOwned);
        grantThing(prize);
        // Asked after the grant, so that the spin which completes the wheel is reported. Later
        // spins that win a thing on a complete wheel report it again.
        if (IsTurnTableAllReward(id)) report(StatUtilEvent::OnTurnTableSpineFinish, "spin_finish", shopId, wasOwned);
    }
}

std::vector<Slot> VyrTurnTableManager::GetPrizes(int tableID) const {
    const Wheel* wheel = findWheel(tableID);
    if (!wheel) return {};
    std::vector<Slot> slots = wheel->turnTableProbabilities;
    // Only weapons are checked for being switched off; other kinds stay in.
    std::erase_if(
        slots, [](const Slot& slot) { return typeOf(slot) == RewardItemType::Weapon && !Weapon::isEnabled(slot.id); });
    return slots;
}

std::vector<Slot> VyrTurnTableManager::GetUnownedPrizes(int tableID) const {
    std::vector<Slot> slots = GetPrizes(tableID);
    std::erase_if(slots, std::not_fn(isLacking));
    return slots;
}

bool VyrTurnTableManager::IsTurnTableAllReward(int turnTableID) const {
    // An unknown wheel has an empty list too, so it is ruled out first and does not count as
    // complete.
    return findWheel(turnTableID) && GetUnownedPrizes(turnTableID).empty();
}

void VyrTurnTableManager::AddTurnTableRewardCount(int tableID, bool isAds) {
    preferences().setInt(countKey(tableID, isAds), saturatedSum(GetTurnTableRewardCount(tableID, isAds), 1));
}

int VyrTurnTableManager::GetTurnTableRewardCount(int tableID, bool isAds) const {
    return preferences().getInt(countKey(tableID, isAds));
}

int VyrTurnTableManager::GetTurnTableTotalRewardCount(int tableID) const {
    return saturatedSum(GetTurnTableRewardCount(tableID, true), GetTurnTableRewardCount(tableID, false));
}

bool VyrTurnTableManager::IsNextSpinSpecial(int tableID) const {
    const int spins = GetTurnTableTotalRewardCount(tableID);
    // The count is of spins already made. The test for 0 is needed because 0 divides evenly too
    // and would make the very first spin special. If n is spinsBetweenSpecials, spins n + 1 and 2n
    // + 1 are special.
    return spins > 0 && spins % spinsBetweenSpecials == 0;
}

bool VyrTurnTableManager::IsTurnTableFirstFree(int turnTableID) const {
    // The key's presence alone decides; its value is not read.
    return !preferences().has(firstFreeKey(turnTableID));
}

// TurnTable does not call this, so whoever gives the free spin has to mark it as used.
void VyrTurnTableManager::SetTurnTableFirstFree(int turnTableID) { preferences().setInt(firstFreeKey(turnTableID), 1); }

// Gives the moment the cool-down ends, in UTC ticks, not the time left; 0 stands for none.
std::int64_t VyrTurnTableManager::GetTurnTableAdsCDTime(int turnTableID) {
    const Wheel* wheel = findWheel(turnTableID);
    if (!wheel) return 0;
    const engine::TimeSpan coolDown = engine::TimeSpan::fromSeconds(wheel->adsCD);
    const std::int64_t end = engine::parseLong(preferences().getString(coolDownKey(turnTableID))).value_or(0);
    if (end <= 0) return 0;
    const auto store = [&](engine::DateTime) { SetTurnTableAdsCDTime(turnTableID, wheel->adsCD); };
    // The wait works with its start, so the length is taken off the stored end and put back on the
    // result: an end of 12:10 with ten minutes starts at 12:00. The callback sets a full cool-down
    // from the present.
    return (waits::begin(engine::DateTime{end} - coolDown, wallClock().utcNow(), store) + coolDown).ticks;
}

void VyrTurnTableManager::SetTurnTableAdsCDTime(int turnTableID, int cdTime) {
    const engine::DateTime end = wallClock().utcNow() + engine::TimeSpan::fromSeconds(cdTime);
    // Stored as text because a count of ticks does not fit the preferences' int.
    preferences().setString(coolDownKey(turnTableID), std::to_string(end.ticks));
}
