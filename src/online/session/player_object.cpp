/*
 * Cleans every card before it is kept, and tells listeners what changed on it. A local edit goes
 * through `change`, which shows `take` only if the cleaned card differs; `enter` does the same
 * work as `take` and then claims the seat in the registry. The static draws and `GetRandomSkin`
 * choose ids from what this device's player has, without touching the card.
 */
#include "online/session/player_object.h"

#include "data/configs/configs_manager.h"
#include "data/configs/emoji_config.h"
#include "data/player/checked_choices.h"
#include "data/player/user_data_manager.h"
#include "engine/network/link.h"
#include "engine/services/random.h"
#include "engine/services/utf8_check.h"
#include "meta/weapons/weapon_manager.h"
#include "online/session/fusion_user_data.h"
#include "online/session/player_registry.h"
#include "ui/profile/player_names.h"

using online::Card;

namespace {

// Cleaning happens by value, so the caller's card stays as sent. `change` and `take` both rely on
// it, so a card that was cleaned before showing is cleaned again on arrival.
Card lookedUp(Card card) {
    const Suit suit = checked::suit({card.SkinIndex, card.SkinIndex, card.ColorIndex});
    card.PlayerName = engine::utf8::plainName(card.PlayerName);
    card.WeaponIndex = checked::weapon(card.WeaponIndex);
    card.SkinIndex = suit._avatarIndex;
    card.ColorIndex = suit._skinIndex;
    Common::SettingSaveData portrait;
    // The two ties must list the fields in the same order, here and on the way back, or the ids
    // would land in each other's places.
    std::tie(portrait.iconid, portrait._frameid, portrait._pendantid) =
        std::tie(card.HeadIconID, card.FrameID, card.PendantID);
    portrait = checked::settings(portrait);
    std::tie(card.HeadIconID, card.FrameID, card.PendantID) =
        std::tie(portrait.iconid, portrait._frameid, portrait._pendantid);
    card.playerRankPoint = std::clamp(card.playerRankPoint, 0, engine::wire::largestNumber);
    return card;
}

// A null pick becomes 1 rather than 0, since 0 on a card stands for random.
int drawnFrom(const std::vector<int>& ids) {
    const int* const id = engine::the<engine::Random>().pick(ids);
    return id ? *id : 1;
}

}  // namespace

PlayerObject* PlayerObject::Local() { return engine::the<PlayerRegistry>().local; }

int PlayerObject::GetRandomInAll() {
    return drawnFrom(Weapon::WeaponManager::weaponMgr().getUnlockedWeapoinList(false, true));
}

int PlayerObject::GetRandomInRandom() {
    const std::vector<int> pool = Weapon::WeaponManager::weaponMgr().GetRandomList(Weapon::RandomWeaponType::Fusion);
    return pool.empty() ? GetRandomInAll() : drawnFrom(pool);
}

void PlayerObject::GetRandomSkin() {
    std::vector<int> owned = UserDataManager::GetInstance().UnlockSkins;
    // Drops ids that the lookup turns into 0, as drawing one would leave the skin unresolved.
    std::erase_if(owned, [](int id) { return checked::suit({id, id, 0})._avatarIndex == 0; });
    realSkinIndex = drawnFrom(owned);
}

void PlayerObject::InitData() {
    const UserDataManager& user = UserDataManager::GetInstance();
    const FusionUserData& saved = FusionUserData::GetInstance();
    take({.PlayerName = ui::playerName(true),
          .WeaponIndex = saved.Weaponindex,
          .SkinIndex = saved.Skinindex,
          .ColorIndex = saved.Colorindex,
          .HeadIconID = user.settingSaveData.iconid,
          .FrameID = user.settingSaveData._frameid,
          .PendantID = user.settingSaveData._pendantid,
          .playerRankPoint = user.FusionRankPoint});
}

void PlayerObject::change(Card changed) {
    // Cleaned before comparing, so a value that is corrected back to the present one shows
    // nothing.
    changed = lookedUp(std::move(changed));
    if (changed != card_) show<&PlayerObject::take>(changed);
}

void PlayerObject::take(Card sent) {
    // The new card is in place before the events run, so a handler that reads `card()` sees it
    // whole.
    const Card before = std::exchange(card_, lookedUp(std::move(sent)));
    if (card_ != before) OnStatChanged();
    if (card_.IsReady != before.IsReady) OnReadyChange(card_.IsReady);
    if (card_.IsEdit != before.IsEdit) OnEditorStateChange(card_.IsEdit);
}

void PlayerObject::enter(Card sent) {
    // The card goes first, so whoever hears `OnPlayerJoined` finds it filled. Entering again with
    // the same record updates the card but raises no second join.
    take(std::move(sent));
    engine::the<PlayerRegistry>().add(*this);
}

void PlayerObject::showEmoji(int id) {
    if (ConfigsManager::getInstance().GetEmojiConfig().GetEmojiInfoByID(id)) OnSendEmoji(id);
}
