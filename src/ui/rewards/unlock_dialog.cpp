// What the unlock dialog's buttons do.
#include "ui/rewards/unlock_dialog.h"

#include "engine/services/desktop.h"
#include "meta/gold/gold_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/event_builder.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/gold/gold_offer.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/purchase.h"

using namespace engine;
using TolvanerUI::VyrUnlockDialogCtrl;

// The callbacks are stored after `Init`, which runs none of them, and before the caller gets the
// dialog back.
VyrUnlockDialogCtrl* UIHandler::showUnlockDialog(Object* parent, TolvanerUI::UnlockDialogType type, int unlockindex,
                                                 IntCallback onAccepted, Callback onSkipped, Callback onClosed) {
    const auto dialog = ui::openUnder<VyrUnlockDialogCtrl>(parent, "UI/Dialog/UnlockDialog");
    dialog->Init(type, unlockindex);
    dialog->OnAccepted = std::move(onAccepted);
    dialog->OnSkipped = std::move(onSkipped);
    dialog->onClosed = std::move(onClosed);
    return dialog;
}

VyrUnlockDialogCtrl* UIHandler::showUnlockDialog(TolvanerUI::UnlockDialogType type, int unlockindex,
                                                 IntCallback onAccepted, Callback onSkipped, Callback onClosed) {
    return showUnlockDialog(ui::pageLayer(), type, unlockindex, std::move(onAccepted), std::move(onSkipped),
                            std::move(onClosed));
}

namespace TolvanerUI {
namespace {

const Registered<VyrUnlockDialogCtrl> registered;

// The enter types of the event "skin_buy".
enum SkinBuy { goldShort = 0, paying = 1, unlockedByVideo = 2, noVideo = 3 };
// Sent with the gain events of weapons and suits alike, whether gold, medals or videos unlocked
// them.
constexpr int gainedByUnlocking = 2;
constexpr int firelance = 32;  // the one weapon whose video has a scene of its own

int Balance() { return Gold::GoldManager::getInstance().getGold(); }

}  // namespace

void VyrUnlockDialogCtrl::Accept() {
    ui::rebound(_getButton, [this] { AskForVideo(); });
}

// A second press while a video is pending does nothing. The two kinds report opposite outcomes: a
// suit sends an event when `Show` returns false, a weapon when it returns true.
void VyrUnlockDialogCtrl::AskForVideo() {
    if (_video.IsWaiting()) return;
    const auto count = [this] { HandleWeaponAccept(); };
    if (!_item.isWeapon) {
        if (!_video.Show(count, {}, "rv_skin_unlock")) OnEventAccept(noVideo);
    } else if (_video.Show(count, {}, _item.id == firelance ? "rv_weapon_Firelance" : "")) {
        StatUtilEvent::OnEventAdReward("weapon_" + _item.Look().caption);
    }
}

// Serves suits as well as weapons, once for each video that counts. If a suit takes three videos,
// the first two leave it unowned and only refresh the counters; after the third it is owned and
// gets presented.
void VyrUnlockDialogCtrl::HandleWeaponAccept() {
    if (_item.isWeapon) Weapon::WeaponManager::weaponMgr().acceptWeaponInMain(_item.id);
    else Skin::SkinManager::getInstance().OnVedioUnlockSkin(_item.id, 1);
    if (!_item.IsOwned()) {
        UpdateAdsAndCost();
        return;
    }
    if (!_item.isWeapon) OnEventAccept(unlockedByVideo);
    Present();
}

void VyrUnlockDialogCtrl::AcceptByGold() {
    // A balance equal to the price is enough: with a price of 500, 500 gold buys and 499 is
    // refused.
    if (Balance() < _item.Price()) RefuseForLackOfGold();
    else Buy(getButtonGold, _item.Price());
}

// Goes through the same purchase at no gold. The medal count is tested in `ShowMedals`, which
// makes this button usable only from `_maxMedalUnlockNum` upwards.
void VyrUnlockDialogCtrl::DirectClaim() { Buy(_medalGetBtn->object, 0); }

void VyrUnlockDialogCtrl::RefuseForLackOfGold() {
    ui::rebound(getButtonGold);
    // Weapons report a refused and a completed purchase through one event with a flag; suits use
    // enter types of "skin_buy".
    if (_item.isWeapon) StatUtilEvent::OnEventWeaponBuy(_item.id, false);
    else OnEventAccept(goldShort);
    ui::tellOfTooLittleGold();
}

// The cost is captured by value, so the amount charged is the one `AcceptByGold` compared with the
// balance. Ownership is tested inside the callback, not before it, so that a thing gained in the
// meantime is neither unlocked nor charged again; the dialog then just goes away without running a
// callback.
void VyrUnlockDialogCtrl::Buy(Object* button, int cost) {
    ui::rebound(button, [this, cost] {
        if (_item.IsOwned()) {  // got in another way while the dialog was open
            Hide();
            return;
        }
        if (_item.isWeapon) {
            StatUtilEvent::OnEventWeaponBuy(_item.id, true);
            Weapon::WeaponManager::weaponMgr().unlock(_item.id);
        } else {
            OnEventAccept(paying);
            Skin::SkinManager::getInstance().unlockNewSkin(_item.id);
        }
        Present();
        ui::chargeFor(_item, cost);
    });
}

// The presentation takes this dialog's place, so nothing can be bought a second time.
void VyrUnlockDialogCtrl::Present() {
    // Copies the callback and the id instead of capturing `this`, because the player accepts the
    // presentation after this dialog has been destroyed.
    const auto accepted = [callback = OnAccepted, id = _item.id] { ui::run(callback, id); };
    if (_item.isWeapon) {
        StatUtilEvent::OnWeaponGainEvent("weapon_gain", _item.id, gainedByUnlocking);
        // Opened under the parent, as a child of this dialog would go down with it in `Hide`.
        ui::presentWeapon(object->parent(), _item.id, accepted, onClosed);
    } else {
        StatUtilEvent::OnSkinGainEvent("skin_gain", _item.id, gainedByUnlocking);
        Skin::SkinManager::getInstance().OnShowGetSkinDialog(object->parent(), _item.id, _item.id, accepted);
    }
    Hide();
}

// Called for suits only; weapons have their own events in `StatUtilEvent`.
void VyrUnlockDialogCtrl::OnEventAccept(int enterType) const {
    platform::EventBuilder()
        .gradeExperienceAndGold()
        .enter(enterType)
        .add("avatar_id", "A_", _item.id)
        .send("skin_buy");
}

// The player goes on at the wheel, so none of the dialog's callbacks runs.
void VyrUnlockDialogCtrl::GoToTreasurePage() {
    ui::showOnWheel(_item, "spin_spinshow");
    Hide();
}

void VyrUnlockDialogCtrl::OnDiscordButtonClick() {
    the<Links>().open(Skin::SkinManager::GetDiscordUrl());
    // For a `HALLOWMAS` thing the dialog stays open behind the link; for other sources it closes.
    if (_item.Source() != UnlockItemSource::HALLOWMAS) Hide();
}

// The one path that runs `OnSkipped`. `Hide` by itself destroys the dialog without telling the
// caller.
void VyrUnlockDialogCtrl::skip() {
    Hide();
    ui::run(OnSkipped);
}

}  // namespace TolvanerUI
