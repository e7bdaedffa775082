/*
 * Fills one side's weapon panel in two manners. Where weapons are picked, random leads the list
 * and the record's weapon is marked; elsewhere the owned weapons are all marked together. A choice
 * also moves the credit label onto the chosen card, and unlock events hide that label before the
 * cards are refilled. Accepting a weapon in the unlock dialog leads back to its card.
 */
#include "ui/packs/weapon_pack_view.h"

#include "battle/settings/mode_traits.h"
#include "meta/weapons/weapon_manager.h"
#include "meta/weapons/weapon_rows.h"
#include "ui/common.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/purchase.h"

using Duel::DuelType;
using Weapon::RandomWeaponType;

namespace Pack {
namespace {

const engine::Registered<WeaponPackView> registered;

Weapon::WeaponManager& Weapons() { return Weapon::WeaponManager::weaponMgr(); }

}  // namespace

void WeaponPackView::enabled() {
    Weapons().unlockShowRedDot = false;
    Weapons().weaponUnlockEvent.add(this, &WeaponPackView::weaponUnlocked);
    Weapons().weaponVideoEvent.add(this, &WeaponPackView::Refill);
}

void WeaponPackView::disabled() {
    Weapons().unlockShowRedDot = true;
    Weapons().weaponUnlockEvent.remove(this);
    Weapons().weaponVideoEvent.remove(this);
    _discordNameItem->OnHide();
}

// Fusion counts even when its mode has no pool: a weapon is picked there, though the random card
// then gets no pool state.
bool WeaponPackView::isFunMode() const { return Pool() || duelType == DuelType::Fusion; }

std::optional<RandomWeaponType> WeaponPackView::Pool() const {
    const ModeTraits& mode = ModeTraits::of(duelType);
    const auto pool = mode.weaponPools[isLeft ? 0 : 1];
    // The team slot is added to the pool's own value, so a team mode without a pool must not
    // occur.
    return mode.inTeams ? RandomWeaponType(int(*pool) + TeamSlot()) : pool;
}

std::vector<int> WeaponPackView::Listed() const {
    const bool isLan = duelType == DuelType::NetworkTwo, isOnline = duelType == DuelType::Fusion;
    std::vector<int> ids = Weapons().getUnlockedWeapoinList(isLan, isOnline);
    // This is the one place that puts 0 in front, so modes without a pick get no random card.
    if (isFunMode()) ids.insert(ids.begin(), 0);
    for (const int weapon : Weapons().getLockedWeaponList()) {
        const Weapon::WeaponRow& row = Weapon::rowOf(weapon);
        // A flag matters only in its own mode: a row without isWifi is dropped in NetworkTwo,
        // whatever its isOnline says, and stays in a mode that is neither.
        const bool fitsMode = (row.isWifi || !isLan) && (row.isOnline || !isOnline);
        if (Weapon::isEnabled(weapon) && !row.isSecret && fitsMode) ids.push_back(weapon);
    }
    return ids;
}

void WeaponPackView::Fill(PackItem& cell, int index) const {
    cell.refresh(PackItemType::Weapon, index);
    if (const auto pool = Pool()) cell.SetRandomState(*pool);
}

void WeaponPackView::sync() {
    if (isFunMode()) Mark({isLeft ? duelData->getPlayer1Weapon() : duelData->getPlayer2Weapon()});
    else Mark(Weapons().getUnlockedWeapoinList(false, false));
}

void WeaponPackView::Choose(int index) {
    const std::string& credit = Weapon::rowOf(index).discordName;
    if (credit.empty()) {
        _discordNameItem->OnHide();
    } else {
        // The label hangs below the card, so a weapon with a credit must have a card in the grid
        // when it is chosen.
        _discordNameItem->object->setParent(getPackItem(index)->object, false);
        _discordNameItem->OnShow(credit);
    }
    PackView::Choose(index);
}

void WeaponPackView::Unlock(int index) {
    const ui::Unlockable item{.isWeapon = true, .id = index};
    if (item.IsInPass()) return ui::showInPass(item, "3_1");

    // The dialog can outlive the panel; the Ref then tests false and the answer is dropped.
    const auto onAccepted = [self = engine::Ref(this)](int weapon) {
        if (self) self->onWeaponAccepted(weapon);
    };
    UIHandler::showUnlockDialog(TolvanerUI::UnlockDialogType::Weapon, index, onAccepted, {}, {});
}

void WeaponPackView::weaponUnlocked() {
    _discordNameItem->OnHide();  // its card may show another weapon now
    Refill();
    // Refill keeps the old marks, and where all owned weapons are marked the new one has to join
    // them. In the picking modes the choice stands.
    if (!isFunMode()) sync();
}

void WeaponPackView::onWeaponAccepted(int weaponNum) {
    PackItem* const cell = getPackItem(weaponNum);
    // The weapon may have no card in this mode, and without picking there is nothing to select.
    if (!cell || !isFunMode()) return;
    object->need<engine::ScrollView>().show(cell->object->need<engine::Rect>());
    cell->btnSelected();
}

}  // namespace Pack
