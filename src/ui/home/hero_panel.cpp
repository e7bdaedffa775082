/*
 * Dresses the figure in a suit or weapon drawn at random and shows the buttons that lead to it.
 * `ShowModel` draws, `SetHeroSkin` or `SetGoldWeapon` records the offer in `_isSkin` and the
 * matching id, and `ShowWays` picks the buttons from its source. The handlers that pay run after a
 * bounce or a video, so they check again that the item is still to be had. After a gain the offer
 * is cleared, and the dialog that presents the item gets `NextOffer` to draw another.
 */
#include "ui/home/hero_panel.h"

#include "data/player/user_data_manager.h"
#include "engine/services/desktop.h"
#include "engine/services/random.h"
#include "meta/gold/gold_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/event_builder.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/gold/gold_offer.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/purchase.h"
#include "ui/stage/preview/player_spine.h"

using namespace engine;
using enum UnlockItemSource;

namespace {

const Registered<VyrHeroSuitCtrl> registered;

constexpr int gainedAtHome = 1;

Skin::SkinManager& Skins() { return Skin::SkinManager::getInstance(); }
Weapon::WeaponManager& Weapons() { return Weapon::WeaponManager::weaponMgr(); }

int OwnColour() { return UserDataManager::GetInstance().settingSaveData.funDuelData._player1Suit._skinIndex; }

}  // namespace

void VyrHeroSuitCtrl::start() {
    // Must come before `ShowModel`, since a suit is put on with `keepColor` and so relies on the
    // colour set here.
    _playerSpine->Dress(Suit(0, 0, OwnColour()));  // what a suit leaves bare has the player's colour too
    ShowModel();
}

// What is on offer can be won on any screen above the page.
void VyrHeroSuitCtrl::frame() {
    // The name is visible only while something is on offer, because `ShowWays` hides it for
    // `DEFAULT`. That keeps this check from drawing again once the offer has been cleared.
    if (_txtName->object->active() && ui::Unlockable{!_isSkin, OfferedId()}.IsOwned()) ShowModel();
}

void VyrHeroSuitCtrl::ShowModel() {
    constexpr float weaponShare = 0.8f;
    if (_video.IsWaiting()) return;  // it pays for the suit that is shown
    _video.Cancel();
    _playerSpine->Hop();
    const bool ownsSuits = Skins().isUnlockAllHeroSkin, ownsWeapons = Weapons().isUnlcokAllGoldWeapon;
    const int suit = Skins().GetRandomUnlockHeroSkin(), weapon = Weapons().GetRandomUnlockGoldWeapon();
    // With nothing left to offer, the figure wears one of each kind and the ways to get them stay
    // hidden.
    if (ownsSuits && ownsWeapons) {
        _playerSpine->SetSkinData(suit, weapon, PlayerSpine::keepColor);
        return ShowWays(DEFAULT);
    }
    // A player who has all the weapons gets a suit, and one who has all the suits gets a weapon,
    // without a draw. Otherwise 0.85 gives a suit and 0.5 a weapon, so for an even draw between 0
    // and 1 weapons come about four times in five.
    const bool offersSuit = ownsWeapons || (!ownsSuits && the<Random>().value() > weaponShare);
    if (offersSuit) SetHeroSkin(suit);
    else SetGoldWeapon(weapon);
}

void VyrHeroSuitCtrl::SetHeroSkin(int skinID) {
    _isSkin = true;
    _skinID = skinID;
    _playerSpine->SetSkinData(skinID, 0, PlayerSpine::keepColor);
    _txtName->setText(Skins().getSkinName(skinID));
    RefreshAdsCount(" {0}");
    ShowWays(Skins().checkSkinIsUnlock(skinID) ? DEFAULT : Skins().getSkinSource(skinID));
}

void VyrHeroSuitCtrl::SetGoldWeapon(int weaponID) {
    _isSkin = false;
    _weaponID = weaponID;
    _playerSpine->SetSkinData(0, weaponID, OwnColour());
    _txtName->setText(Weapons().getWeaponName(weaponID));
    _txtGoldWeapon->setText(std::to_string(Weapons().getWeaponCostGold(weaponID)));
    ShowWays(Weapons().isLocked(weaponID) ? Weapons().getWeaponSource(weaponID) : DEFAULT);
}

// The buttons depend on the kind as well as the source: a suit with `GOLDORVIDEO` shows both the
// gold and the video button, while a weapon has its own gold button and no video button.
void VyrHeroSuitCtrl::ShowWays(UnlockItemSource source) {
    _txtName->object->setActive(source != DEFAULT);
    _objGoldWeaponBtn->setActive(!_isSkin && source == GOLD);
    _objGoldBtn->setActive(_isSkin && (source == GOLD || source == GOLDORVIDEO));
    _objAdsBtn->setActive(_isSkin && (source == VIDEO || source == GOLDORVIDEO));
    _objDiscordBtn->setActive(_isSkin && source == REDRRM_CODE && !Skin::SkinManager::GetDiscordUrl().empty());
    _objLevelPassBtn->setActive(source == LEVEL_PASS || source == ADVANCED_LEVEL_PASS);
    _objTurnTableBtn->setActive(ui::wheelOf(source) != 0);
    _objMedalBtn->setActive(source == MEDAL_COLLECTION);
}

void VyrHeroSuitCtrl::RefreshAdsCount(std::string_view priceFormat) {
    const int needed = Skins().getskinVideoTimesMax(_skinID);
    // The first number is what remains: with 5 videos needed and 2 watched, the label reads 3/5.
    _txtAds->setText(format("{0}/{1}", needed - Skins().getSkinVideoTimes(_skinID), needed));
    _txtGold->setText(format(priceFormat, Skins().getSkinPrice(_skinID)));
}

bool VyrHeroSuitCtrl::CheckGold(int cost) const {
    if (Gold::GoldManager::getInstance().getGold() >= cost) return true;
    Report(Click::tooPoor);
    ui::tellOfTooLittleGold();
    return false;
}

// Price and ownership are looked at when the bounce has ended: a video or a second finger may have changed them.
void VyrHeroSuitCtrl::acceptByGold() {
    ui::rebound(_objGoldBtn, [this, suit = _skinID] {
        const int cost = Skins().getSkinPrice(suit);
        // `CheckGold` stands last because it reports and shows a notice, which would be wrong for
        // a suit that is already owned or no longer on offer.
        if (suit != _skinID || Skins().checkSkinIsUnlock(suit) || !CheckGold(cost)) return;
        Report(Click::bought);
        Skins().unlockNewSkin(suit);
        // `PresentSkin` works from `_skinID`, which the check above has found equal to `suit`.
        PresentSkin();
        ui::chargeFor({.isWeapon = false, .id = suit}, cost);
    });
}

void VyrHeroSuitCtrl::accept() {
    ui::rebound(_objAdsBtn, [this] {
        if (Skins().checkSkinIsUnlock(_skinID) || _video.IsWaiting()) return;
        // The reward goes to whatever `_skinID` holds when the video ends. That is still this
        // suit, because `ShowModel` draws nothing new while the video is waited for.
        if (!_video.Show([this] { handleSkinAccept(); })) Report(Click::noVideo);
    });
}

void VyrHeroSuitCtrl::handleSkinAccept() {
    StatUtilEvent::OnEventAdReward(format("avatar_{0}", _skinID));
    // The suit may have been won elsewhere during the video; then the video is reported but no
    // longer counted.
    if (Skins().checkSkinIsUnlock(_skinID)) return;
    // False means that more videos are needed, so only the count changes and the offer stays.
    if (!Skins().OnVedioUnlockSkin(_skinID, 1)) return RefreshAdsCount("X{0}");
    Report(Click::watched);
    PresentSkin();
}

void VyrHeroSuitCtrl::PresentSkin() {
    // Clears the offer first. The suit is owned by now, and `frame` would otherwise draw the next
    // one behind the dialog.
    ShowWays(DEFAULT);
    StatUtilEvent::OnSkinGainEvent("skin_gain", _skinID, gainedAtHome);
    Skins().OnShowGetSkinDialog(object->parent(), _skinID, _skinID, NextOffer());
}

void VyrHeroSuitCtrl::AcceptGoldWeapon() {
    ui::rebound(_objGoldWeaponBtn, [this, weapon = _weaponID] {
        const int cost = Weapons().getWeaponCostGold(weapon);
        if (weapon != _weaponID || !Weapons().isLocked(weapon) || !CheckGold(cost)) return;
        Weapons().acceptWeaponInMain(weapon);
        StatUtilEvent::OnWeaponGainEvent("weapon_gain", weapon, gainedAtHome);
        Report(Click::bought);
        // As with a suit, this keeps `frame` from drawing again before the dialog is done.
        ShowWays(DEFAULT);
        ui::presentWeapon(object->parent(), weapon, NextOffer(), NextOffer());
        ui::chargeFor({.isWeapon = true, .id = weapon}, cost);
    });
}

void VyrHeroSuitCtrl::OnGoLevelPassButtonClick() { ui::showInPass({!_isSkin, OfferedId()}, "5"); }

void VyrHeroSuitCtrl::OnDiscordButtonClick() { the<Links>().open(Skin::SkinManager::GetDiscordUrl()); }

void VyrHeroSuitCtrl::OnTurnTable1ButtonClick() { ui::showOnWheel({!_isSkin, OfferedId()}, "sell_spinshow"); }

void VyrHeroSuitCtrl::OnMedalButtonClick() {
    using TolvanerUI::UnlockDialogType;
    // This callback is given a number that `NextOffer` has no use for, so a lambda drops it.
    UIHandler::showUnlockDialog(
        _isSkin ? UnlockDialogType::Skin : UnlockDialogType::Weapon, OfferedId(), [next = NextOffer()](int) { next(); },
        {}, NextOffer());
}

std::function<void()> VyrHeroSuitCtrl::NextOffer() {
    // Holds a `Ref` and not `this`, so a call after the page has gone does nothing.
    return [panel = Ref(this)] {
        if (panel) panel->ShowModel();
    };
}

void VyrHeroSuitCtrl::Report(Click click) const {
    platform::EventBuilder()
        .gradeExperienceAndGold()
        .enter(int(click))
        .add(_isSkin ? "avatar_id" : "weapon_num", "A_", OfferedId())
        .send(_isSkin ? "main_heroclick" : "main_weaponclick");
}
