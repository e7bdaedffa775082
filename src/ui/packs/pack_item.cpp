#include "ui/packs/pack_item.h"

#include "data/duel/game_manager.h"
#include "engine/interface/bounce.h"
#include "framework/audio/audio_manager.h"
#include "meta/gold/gold_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "meta/weapons/weapon_rows.h"
#include "platform/analytics/stat_util.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/online_hooks.h"
#include "ui/common/open_type.h"
#include "ui/common/widgets/safe_button.h"

using namespace engine;
using Duel::DuelType;

namespace Pack {
namespace {

const Registered<PackItem> registered;

Weapon::WeaponManager& Weapons() { return Weapon::WeaponManager::weaponMgr(); }
Skin::SkinManager& Skins() { return Skin::SkinManager::getInstance(); }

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

void PackItem::refresh(PackItemType type, int id, bool unlock) {
    packItemType = type;
    index = id;
    _unlock = unlock;
    object->name = format(IsWeapon() ? "Weapon{0}" : "Skin{0}", id);
    card->Show(ui::lookOf(IsWeapon() ? RewardItemType::Weapon : RewardItemType::Skin, id), !unlock);
    _objDiscord->setActive(IsWeapon() && !Weapon::Row(id).discordName.empty());
    _objRandom->setActive(false);
    ShowLock();
}

int PackItem::Price() const { return IsWeapon() ? Weapons().getWeaponCostGold(index) : Skins().getSkinPrice(index); }

void PackItem::ShowLock() {
    const UnlockItemSource source = IsWeapon() ? Weapons().getWeaponSource(index) : Skins().getSkinSource(index);
    lockIMG->object->setActive(!_unlock);
    goldRoot->setActive(!_unlock && source == UnlockItemSource::GOLD);
    video->setActive(!_unlock && source == UnlockItemSource::VIDEO);
    card->caption->object->setActive(!goldRoot->active() && !video->active());
    if (_unlock) return;

    lockIMG->picture = locks.at(BadgeOf(source, IsWeapon()));
    txtCost->setText(format(IsWeapon() ? "{0}" : "x{0}", Price()));
    const int needed = IsWeapon() ? Weapons().getWeaponVideoTimesMax(index) : Skins().getskinVideoTimesMax(index);
    const int missing = IsWeapon() ? Weapons().getWeaponVideoTimes(index) : Skins().getSkinVideoTimes(index);
    txtVideoTimes->setText(format("<color=#FED336>{0}</color>/{1}", needed - missing, needed));
}

void PackItem::SetRandomState(Weapon::RandomWeaponType pool) {
    _randomWeaponType = pool;
    ShowPool(Weapons().CanRandomWeapon(pool, index));
}

void PackItem::SetRandomState(Skin::RandomSkinType pool) {
    _randomSkinType = pool;
    ShowPool(Skins().CanRandomSkin(pool, index));
}

void PackItem::ShowPool(bool inPool) {
    _canRamdom = inPool;
    _objRandom->setActive(_unlock && index != 0);
    _objBanRandom->setActive(!inPool);
}

void PackItem::OnRandomButtonClick() {
    bounce(*_objRandom);
    const bool changed = IsWeapon() ? Weapons().SetRandomWeapon(_randomWeaponType, index, !_canRamdom)
                                    : Skins().SetRandomSkin(_randomSkinType, index, !_canRamdom);
    if (!changed) return;
    ShowPool(!_canRamdom);
    if (!_canRamdom) StatUtilEvent::OnEventBan(IsWeapon() ? "weapon_ban" : "skin_ban", index, ui::openType());
}

void PackItem::SetSelected(bool isOn) {
    selected->setActive(isOn);
    _objChosenMark->setActive(isOn);
}

void PackItem::OnClick() {
    bounce(*object);
    if (!_unlock) btnUnlock();
    else if (!selected->active()) btnSelected();
}

void PackItem::btnSelected() {
    const DuelType mode = GameManager::Instance().duelType;
    if (mode != DuelType::Rank && mode != DuelType::Level) SendClickEvent();
    if (mode == DuelType::Fusion && IsWeapon() && the<ui::OnlineHooks>().RandomWeapon()) {
        UIHandler::ShowNotices("UI/ONLINE/ROOM/ACTWEAPON");
        return;
    }
    Audio::AudioManager::Instance().PlayAudioEffect("select");
    constexpr float markSeconds = 0.15f;
    _objChosenMark->setScale({0, 0});
    play(tween::scale(*_objChosenMark, {1, 1}, markSeconds).eased(Ease::outBack).realTime());
    myEvent(index, true, false);
}

void PackItem::btnUnlock() {
    auto& clickLock = object->need<VyrSafeButton>();
    if (!clickLock.canTouch()) return;
    clickLock.touch();
    myEvent(index, false, true);
    SendClickEvent();
}

void PackItem::SendClickEvent() const {
    const bool isAffordable = Gold::GoldManager::getInstance().getGold() >= Price();
    Common::AnalysisParams params = Common::AnalysisParamPool::Get();
    StatUtilEvent::SetLevelAndGameModeParam(GameManager::Instance().duelType, params);
    params.Add(IsWeapon() ? "weapon_num" : "avatar_id", format(IsWeapon() ? "w_{0}" : "S_{0}", index));
    params.Add("enter_type", format("e_{0}", _unlock ? 2 : int(isAffordable)));
    params.Add("param1", "p_" + ui::openType());
    Common::StatUtil::onEvent(IsWeapon() ? "weapon_click" : "skin_click", std::move(params));
}

}  // namespace Pack
