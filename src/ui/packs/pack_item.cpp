/*
 * Shows one weapon or suit and turns taps into myEvent, leaving the choice itself to the listener.
 * refresh has to come first, because Item is built from the type and id stored there;
 * SetRandomState may follow and bring back the pool button that refresh hides. A tap on a card
 * that is not owned goes to btnUnlock, one on an owned card without a mark to btnSelected, and one
 * on a marked card only makes it bounce. The lasting mark comes from outside, through SetSelected.
 */
#include "ui/packs/pack_item.h"

#include "data/duel/game_manager.h"
#include "engine/interface/bounce.h"
#include "framework/audio/audio_manager.h"
#include "meta/gold/gold_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/stat_util.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/networks/online_hooks.h"
#include "ui/common/opening/open_type.h"
#include "ui/common/widgets/safe_button.h"

using namespace engine;
using Duel::DuelType;

namespace Pack {
namespace {

const Registered<PackItem> registered;

// The result is an index into locks, read with at, which throws past the end: all badges need nine
// pictures, 0 to 8. Sources without a case share picture 0, and so does a HALLOWMAS weapon, while
// a HALLOWMAS suit gets 7.
int BadgeOf(UnlockItemSource source, bool isWeapon) {
    using enum UnlockItemSource;
    switch (source) {
        case VIDEO: return 2;
        case GOLD: return 3;
        case TURNTABLE_ONE:
        case TURNTABLE_TWO:
        case TURNTABLE_THREE:
        case REDRRM_CODEORTURNTABLE_THREE: return 4;
        case LEVEL_PASS: return 5;
        case ADVANCED_LEVEL_PASS: return 6;
        case HALLOWMAS: return isWeapon ? 0 : 7;
        case MEDAL_COLLECTION: return 8;
        default: return 0;
    }
}

}  // namespace

void PackItem::refresh(PackItemType type, int id) {
    packItemType = type;
    index = id;
    object->name = format(IsWeapon() ? "Weapon{0}" : "Skin{0}", id);
    card->Show(Item().Look(), !Item().IsOwned());
    _objDiscord->setActive(!Item().Credit().empty());
    _objRandom->setActive(false);
    ShowLock();
}

void PackItem::ShowLock() {
    const ui::Unlockable item = Item();
    const bool isLocked = !item.IsOwned();
    lockIMG->object->setActive(isLocked);
    goldRoot->setActive(isLocked && item.Source() == UnlockItemSource::GOLD);
    video->setActive(isLocked && item.Source() == UnlockItemSource::VIDEO);
    // The caption gives way to the price or the video count. An owned card has neither, so it
    // keeps its caption.
    card->caption->object->setActive(!goldRoot->active() && !video->active());
    if (!isLocked) return;

    lockIMG->picture = locks.at(BadgeOf(item.Source(), IsWeapon()));
    txtCost->setText(format(IsWeapon() ? "{0}" : "x{0}", item.Price()));
    txtVideoTimes->setText(format("<color=#FED336>{0}</color>/{1}", item.VideosWatched(), item.VideosNeeded()));
}

void PackItem::SetRandomState(Weapon::RandomWeaponType pool) {
    _randomWeaponType = pool;
    ShowPool(Weapon::WeaponManager::weaponMgr().CanRandomWeapon(pool, index));
}

void PackItem::SetRandomState(Skin::RandomSkinType pool) {
    _randomSkinType = pool;
    ShowPool(Skin::SkinManager::getInstance().CanRandomSkin(pool, index));
}

void PackItem::ShowPool(bool inPool) {
    _canRamdom = inPool;
    // Item 0 has no button even when it is owned. The state is stored above in either case.
    _objRandom->setActive(Item().IsOwned() && index != 0);
    _objBanRandom->setActive(!inPool);
}

void PackItem::OnRandomButtonClick() {
    bounce(*_objRandom);
    // Asks for the opposite of the present state. The manager may refuse, and then the mark, the
    // sound and the event are all left out.
    const bool changed = IsWeapon()
                             ? Weapon::WeaponManager::weaponMgr().SetRandomWeapon(_randomWeaponType, index, !_canRamdom)
                             : Skin::SkinManager::getInstance().SetRandomSkin(_randomSkinType, index, !_canRamdom);
    if (!changed) return;
    ShowPool(!_canRamdom);
    // ShowPool has just turned _canRamdom over, so from here on it is the new state: true means
    // that the item is back in the pool.
    Audio::AudioManager::Instance().PlayAudioEffect(_canRamdom ? "select" : "unselect");
    if (!_canRamdom) StatUtilEvent::OnEventBan(IsWeapon() ? "weapon_ban" : "skin_ban", index, ui::openType());
}

void PackItem::SetSelected(bool isOn) {
    selected->setActive(isOn);
    _objChosenMark->setActive(isOn);
}

void PackItem::OnClick() {
    bounce(*object);
    if (!Item().IsOwned()) btnUnlock();
    else if (!selected->active()) btnSelected();
}

void PackItem::btnSelected() {
    const DuelType mode = GameManager::Instance().duelType;
    // Rank and Level leave out this event for owned cards only; btnUnlock sends it in every mode.
    if (mode != DuelType::Rank && mode != DuelType::Level) SendClickEvent();
    // While weapons are drawn at random in this mode, a notice replaces the choice: myEvent is not
    // sent, so the listener keeps its old one.
    if (mode == DuelType::Fusion && IsWeapon() && the<ui::OnlineHooks>().RandomWeapon()) {
        UIHandler::ShowNotices("UI/ONLINE/ROOM/ACTWEAPON");
        return;
    }
    Audio::AudioManager::Instance().PlayAudioEffect("select");
    constexpr float markSeconds = 0.15f;
    // Shrunk before myEvent is sent, so a mark that the listener switches on grows from nothing
    // instead of appearing at full size.
    _objChosenMark->setScale({0, 0});
    play(tween::scale(*_objChosenMark, {1, 1}, markSeconds).eased(Ease::outBack).realTime());
    myEvent(index, true, false);
}

void PackItem::btnUnlock() {
    auto& clickLock = object->need<VyrSafeButton>();
    // A tap during the lock ends here, before the event, so it neither asks nor counts a second
    // time.
    if (!clickLock.canTouch()) return;
    clickLock.touch();
    myEvent(index, false, true);
    SendClickEvent();
}

void PackItem::SendClickEvent() const {
    const bool isAffordable = Gold::GoldManager::getInstance().getGold() >= Item().Price();
    Common::AnalysisParams params = Common::AnalysisParamPool::Get();
    StatUtilEvent::SetLevelAndGameModeParam(GameManager::Instance().duelType, params);
    params.Add(IsWeapon() ? "weapon_num" : "avatar_id", format(IsWeapon() ? "w_{0}" : "S_{0}", index));
    // 2 for an owned item, 1 for one that the gold would pay for, 0 for one that is too dear: 300
    // gold against a price of 500 gives e_0.
    params.Add("enter_type", format("e_{0}", Item().IsOwned() ? 2 : int(isAffordable)));
    params.Add("param1", "p_" + ui::openType());
    Common::StatUtil::onEvent(IsWeapon() ? "weapon_click" : "skin_click", std::move(params));
}

}  // namespace Pack
