/*
 * Runs the two boards beside a duel, each showing weapons or suits for its side. A picker's click
 * goes through OnPicker to Open, which swaps the panel in place if the board is already out and
 * slides it in if not. _shown holds what each side has open; the pickers, the host's hidden things
 * and the close reports follow from it. Picks from the four panels are passed on through two
 * events, with the side as an argument.
 */
#include "ui/packs/weapon_and_skin_pack.h"

#include "engine/interface/bounce.h"
#include "engine/storage/preferences.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/common/opening/open_type.h"

using namespace engine;

namespace Pack {
namespace {

using ShowType = WeaponAndSkinPack::PickerShowType;

const Registered<WeaponAndSkinPack> registered;

constexpr const char* FIRST_SHOW_WEAPON = "FIRST_SHOW_WEAPON";

std::string EventPrefix(ShowType type) { return type == ShowType::Weapon ? "weapon" : "skin"; }

void ShowIfPresent(Object* object, bool shown) {
    if (object) object->setActive(shown);
}

}  // namespace

void WeaponAndSkinPack::init(Duel::IDuelData* duelData) {
    for (const Side side : {left, right}) {
        for (const ShowType type : {ShowType::Weapon, ShowType::Skin}) {
            PackView& panel = Panel(side, type);
            panel.duelType = duelType;
            panel.isLeft = side == left;
            panel.init(duelData);
            PackChooseEvent* const told = type == ShowType::Weapon ? &onWeaponChosen : &onSkinChosen;
            // init may run again for a changed record; without the removal a pick would be passed
            // on twice.
            panel.packChooseEvent.remove(this);
            panel.packChooseEvent.add(this, [told](bool isLeft, int index) { (*told)(isLeft, index); });
            // A closed panel needs nothing here, as Open shows it afresh.
            if (_shown[side] == type) panel.show();
            if (side == right && duelType == Duel::DuelType::Rank) Picker(side, type).object->setActive(false);
        }
    }
}

void WeaponAndSkinPack::enabled() {
    Weapon::WeaponManager::weaponMgr().weaponUnlockEvent.add(this, &WeaponAndSkinPack::UpdateRedDots);
    Skin::SkinManager::getInstance().skinUnlockEvent.add(this, &WeaponAndSkinPack::UpdateRedDots);
    UpdateRedDots();
}

void WeaponAndSkinPack::disabled() {
    Close(left);
    Close(right);
}

Toggle& WeaponAndSkinPack::Picker(Side side, ShowType type) const {
    // Weapons sit at the even places and suits at the odd ones: the right side's suits are at 2 *
    // 1 + 1 = 3.
    return *pickers.at(2 * side + (type == ShowType::Skin));
}

PackView& WeaponAndSkinPack::Panel(Side side, ShowType type) const {
    if (type == ShowType::Weapon) return *weaponPacks.at(side);
    return *skinPacks.at(side);
}

void WeaponAndSkinPack::OnPicker(Side side, ShowType type) {
    Toggle& picker = Picker(side, type);
    bounce(*picker.object);
    // The toggle has already flipped when this runs, so a false value means that it was on.
    if (!picker.value) picker.setQuietly(true);  // a double tap opens the board, and its cross closes it
    else if (side == right && the<ui::LanHooks>().NetworkPlayerIsReady(true)) picker.setQuietly(false);
    else Open(side, type);
}

void WeaponAndSkinPack::Open(Side side, ShowType type) {
    OnWeaponOpen(EventPrefix(type) + "_open");
    // Leave reads the old type, so it has to come before _shown is overwritten. It switches the
    // other picker off but lets the sheet stay out.
    if (IsOpen(side)) Leave(side);
    else boards.at(side)->SlideIn();
    _shown[side] = type;

    const bool isWeapons = type == ShowType::Weapon;
    Panel(side, isWeapons ? ShowType::Skin : ShowType::Weapon).object->setActive(false);
    Panel(side, type).show();
    boards.at(side)->SetTitle(isWeapons ? "UI/Weapon" : "UI/Skin");
    if (isWeapons) {
        // After show(), because the cards are made at the first showing and the tour needs a list
        // to glide over.
        ShowWeaponsOnce(side);
        Weapon::WeaponManager::weaponMgr().ClearForceRandomWeapon();
    }
    // The left side alone clears the marks for new things; opening the right board leaves the red
    // dots as they are.
    if (side == left) {
        if (isWeapons) Weapon::WeaponManager::weaponMgr().SetNewGoldWeapon(false);
        else Skin::SkinManager::getInstance().SetNewHeroSkin(false);
        UpdateRedDots();
    }
    CheckHideUI();
}

void WeaponAndSkinPack::Close(Side side) {
    // A shut side is passed over, so disabled() can close both without sending a second close
    // report.
    if (!IsOpen(side)) return;
    Leave(side);
    boards.at(side)->SlideOut();
    CheckHideUI();
}

void WeaponAndSkinPack::Leave(Side side) {
    // For an open side only: with None the report would say skin and the weapon picker would be
    // switched off. The side counts as shut from here on, which CheckHideUI relies on.
    const ShowType type = std::exchange(_shown[side], ShowType::None);
    OnWeaponOpen(EventPrefix(type) + "_close");
    Picker(side, type).setQuietly(false);
}

void WeaponAndSkinPack::OnWeaponOpen(const std::string& key) const {
    StatUtilEvent::OnEventLevelMode(duelType, key, ui::openType());
}

void WeaponAndSkinPack::ShowWeaponsOnce(Side side) {
    Preferences& preferences = the<Preferences>();
    if (preferences.has(FIRST_SHOW_WEAPON)) return;
    preferences.setInt(FIRST_SHOW_WEAPON, 1);
    weaponPacks.at(side)->DoScrollerTween();
}

void WeaponAndSkinPack::UpdateRedDots() {
    _imgNewWeapon->setActive(Weapon::WeaponManager::weaponMgr().newGoldWeapon());
    _imgNewSkin->setActive(Skin::SkinManager::getInstance().newHeroSkin());
}

void WeaponAndSkinPack::CheckHideUI() {
    ShowIfPresent(_objLeftPlayer, !IsOpen(left));
    ShowIfPresent(_objRightPlayer, !IsOpen(right));
    for (Object* const between : {_objMatch.get(), _objMap.get(), objContinue.get()})
        ShowIfPresent(between, !IsAnyOpen());
}

}  // namespace Pack
