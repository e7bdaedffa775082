/*
 * Takes a player's choices from his phone to the host and the outcome back to both. The Cmd
 * methods ask, the handlers check who is speaking, and settle() checks the record and resolves a
 * clash of colours before showing it. RpcSetPlayerUIData() then stores it in data_ and in the
 * shared duel data and tells the listeners. A first record through introduce() has to come before
 * the other changes, which are dropped while the place is empty.
 */
#include "lan/room/room_player.h"

#include "data/player/checked_choices.h"
#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "engine/services/utf8_check.h"
#include "lan/room/room_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "ui/profile/player_names.h"

using engine::Sender;

namespace {

const engine::Registered<NetworkDuelRoomPlayer> registered;

// The index comes from the slot and not from the message, so a record cannot claim the other
// place.
NetworkPlayerData checkedRecord(const NetworkPlayerData& data, int index) {
    const Suit suit = checked::suit(data.suit());
    return {index,           checked::weapon(data.weaponIndex),       suit._dressIndex, suit._avatarIndex,
            suit._skinIndex, engine::utf8::plainName(data.playerName)};
}

}  // namespace

Duel::NetworkDuelData& lan::duelData() { return engine::the<Duel::NetworkDuelData>(); }

void NetworkDuelRoomPlayer::CmdPlayerData() {
    NetworkDuelSaveData& saved = UserDataManager::GetInstance().networkDuelData;
    const Suit& suit = saved.PlayerSuit();
    // The leading 0 is only a filler: checkedRecord() puts the slot's own index there.
    ask<&NetworkDuelRoomPlayer::introduce>(NetworkPlayerData{0, saved.WeaponID(), suit._dressIndex, suit._avatarIndex,
                                                             suit._skinIndex, ui::playerName(/*isFirst*/ true)});
}

void NetworkDuelRoomPlayer::CmdPlayerRandomList() {
    ask<&NetworkDuelRoomPlayer::changePools>(
        Weapon::WeaponManager::weaponMgr().GetRandomList(Weapon::RandomWeaponType::Network),
        Skin::SkinManager::getInstance().GetRandomSkin(Skin::RandomSkinType::Network));
}

void NetworkDuelRoomPlayer::introduce(Sender sender, const NetworkPlayerData& data) {
    // hears() would refuse here, since isPresent_ is still false before the first record.
    if (sender.speaksFor(index)) settle(data);
}

void NetworkDuelRoomPlayer::changeWeapon(Sender sender, int weaponID) {
    change(sender, [&](NetworkPlayerData& data) { data.weaponIndex = weaponID; });
}

void NetworkDuelRoomPlayer::changeSkin(Sender sender, int dress, int avatar) {
    change(sender, [&](NetworkPlayerData& data) {
        data.dressIndex = dress;
        data.avatarIndex = avatar;
    });
}

void NetworkDuelRoomPlayer::changeColour(Sender sender, int colorIndex) {
    change(sender, [&](NetworkPlayerData& data) { data.skinIndex = colorIndex; });
}

void NetworkDuelRoomPlayer::changeName(Sender sender, const std::string& name) {
    change(sender, [&](NetworkPlayerData& data) { data.playerName = name; });
}

void NetworkDuelRoomPlayer::change(Sender sender, const std::function<void(NetworkPlayerData&)>& edit) {
    if (!hears(sender)) return;
    // The edit is made on a copy; data_ changes only when the settled record is shown.
    NetworkPlayerData data = data_;
    edit(data);
    settle(data);
}

void NetworkDuelRoomPlayer::settle(NetworkPlayerData data) {
    constexpr int firstColour = Duel::NetworkDuelData::firstColour;
    data = checkedRecord(data, index);
    // 1 - index is the other place: 0 gives 1, and 1 gives 0.
    const NetworkDuelRoomPlayer& other = *object->above<NetworkDuelRoomManager>()->roomSlots.at(1 - index);
    // The one who asks gives way. If both have firstColour he gets firstColour + 1; if both have
    // any other colour he gets firstColour, so the two always differ.
    if (other.isPresent() && other.data().skinIndex == data.skinIndex)
        data.skinIndex = data.skinIndex == firstColour ? firstColour + 1 : firstColour;
    show<&NetworkDuelRoomPlayer::RpcSetPlayerUIData>(data);
}

void NetworkDuelRoomPlayer::RpcSetPlayerUIData(const NetworkPlayerData& data) {
    // Checked again, because the receiving phone has not run settle() itself.
    data_ = checkedRecord(data, index);
    isPresent_ = true;
    Duel::NetworkDuelData& duel = lan::duelData();
    (index == 0 ? duel._player1Weapon : duel._player2Weapon) = data_.weaponIndex;
    (index == 0 ? duel._player1Suit : duel._player2Suit) = data_.suit();
    duel.playerName.at(index) = data_.playerName;
    onChanged();
}

void NetworkDuelRoomPlayer::changePools(Sender sender, const std::vector<int>& weapons, const std::vector<int>& skins) {
    if (!hears(sender)) return;
    Duel::NetworkDuelData& duel = lan::duelData();
    duel.player2WeaponRandomList = weapons;
    duel.player2SkinRandomList = skins;
    // 0 stands for random, so an id that checks to 0 is no use as the result of a draw. Either
    // list may end up empty.
    std::erase_if(duel.player2WeaponRandomList, [](int id) { return checked::weapon(id) == 0; });
    std::erase_if(duel.player2SkinRandomList, [](int id) { return checked::suit({id, id, 0})._avatarIndex == 0; });
}

void NetworkDuelRoomPlayer::changeReady(Sender sender, bool ready) {
    // A press that arrives once the match has begun must not undo the reset made in
    // RpcChangeScene().
    if (hears(sender) && !object->above<NetworkDuelRoomManager>()->isGaming())
        show<&NetworkDuelRoomPlayer::RpcSetReady>(ready);
}

void NetworkDuelRoomPlayer::RpcSetReady(bool ready) {
    isReady_ = ready;
    onChanged();
}

// Meant for the guest's place, as it clears the second player's pools. The ready flag goes last,
// so that listeners find the place already empty.
void NetworkDuelRoomPlayer::vacate() {
    isPresent_ = false;
    lan::duelData().player2WeaponRandomList.clear();
    lan::duelData().player2SkinRandomList.clear();
    RpcSetReady(false);
}
