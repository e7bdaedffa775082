/*
 * Shows the room to host and guest and sends their choices on. SetNetworkIsServer() lays out the
 * page for one of the two roles and subscribes to both slots and to the rules. After that, picks
 * go out through the slot's Cmd methods, and answers come back through onChanged to ShowPlayer().
 * shown_ keeps the record last drawn for each place, which tells arrivals, departures and changes
 * apart. The page relies on the room existing while it is in use.
 */
#include "lan/screens/room_page.h"

#include "data/player/user_data_manager.h"
#include "framework/audio/audio_manager.h"
#include "lan/room/room_manager.h"
#include "lan/screens/openers.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/stage/map/map_picker.h"
#include "ui/stage/preview/player_show.h"
#include "ui/stage/preview/player_spine.h"

namespace TolvanerUI::MainUI {
namespace {

const engine::Registered<NetworkPatternPageCtrl> registered;

NetworkDuelRoomManager& manager() { return *NetworkDuelRoomManager::instance(); }
NetworkDuelSaveData& savedChoices() { return UserDataManager::GetInstance().networkDuelData; }

}  // namespace

void NetworkPatternPageCtrl::SetNetworkIsServer(bool isHost) {
    isServer = isHost;
    Open(Duel::DuelType::NetworkTwo, lan::duelData(), GameManager::PageType::FUN_PATTERN_PAGE);
    _leftWeaponAndSkin->setActive(isServer);
    _rightWeaponAndSkin->setActive(!isServer);
    _objMapHint->setActive(isServer);
    mapPickerCtrl->SetNetworkClickState(isServer);
    mapPickerCtrl->onChanged = [](int mapId) { manager().SetMap(mapId); };

    NetworkDuelRoomPlayer& self = manager().selfRoomPlayer();
    for (const engine::Ref<NetworkDuelRoomPlayer>& player : manager().roomSlots) {
        const bool isOwn = player.get() == &self;
        PanelOf(player->index).setPlayerType(isOwn ? PlayerType::Player1 : PlayerType::NetworkOther);
        PanelOf(player->index)._playerSpine->SetSpineRaycast(isOwn);
        player->onChanged.add(this, [this, player, isOwn] {
            // shown_ still holds the state before this change, so a sound plays only when the
            // other player comes or goes, not when he changes his weapon.
            if (!isOwn && player->isPresent() != shown_.at(player->index).has_value())
                Audio::AudioManager::Instance().PlayAudioEffect(player->isPresent() ? "friend_in" : "friend_out");
            ShowPlayer(*player);
        });
        // Draws whoever is already there, without the arrival sound.
        ShowPlayer(*player);
    }
    PanelOf(self.index).OnNameChanged = [](std::string name) {
        // Looked up and tested here because a name may still be confirmed after the room has gone.
        if (const auto* const room = NetworkDuelRoomManager::instance())
            room->selfRoomPlayer().CmdChangePlayerName(name);
    };
    PanelOf(self.index).setSkinColorChanged([this](int colour) { OnColourChosen(colour); });
    manager().onRulesChanged.add(this, &NetworkPatternPageCtrl::ShowMap);
    mapPickerCtrl->updateMapImage(lan::duelData()._map);
    Showed();
}

void NetworkPatternPageCtrl::ShowPlayer(const NetworkDuelRoomPlayer& player) {
    VyrPlayerShowCtrl& panel = PanelOf(player.index);
    std::optional<NetworkPlayerData>& shown = shown_.at(player.index);
    panel.object->setActive(player.isPresent());
    // Done before the early return, since a departure changes the start button too.
    ShowReadiness();
    // Forgetting the record makes the next arrival count as new.
    if (!player.isPresent()) return shown.reset();

    const NetworkPlayerData& data = player.data();
    panel.SetNetworkName(data.playerName);
    // The colour is compared with what the figure wears, not with the last record, so that a
    // colour the host did not grant is put right.
    if (!shown || shown->weaponIndex != data.weaponIndex || shown->suit() != data.suit() ||
        panel._playerSpine->colorIndex != data.skinIndex) {
        panel._playerSpine->Dress(data.suit(), data.weaponIndex);
        // The figure hops at a change, but not when it first appears.
        if (shown) panel._playerSpine->Hop();
    }
    shown = data;
}

void NetworkPatternPageCtrl::ShowReadiness() {
    const bool isReady = manager().allPlayersReady();
    _objNoPlayer2->setActive(isServer && !manager().roomSlots[1]->isPresent());
    _objPlayer2Ready->setActive(isReady);
    // The guest can always press, to get ready or to cancel. The host gets the grey button until
    // the guest is present and ready.
    _objStartButton->setActive(!isServer || isReady);
    _objGrayStartButton->setActive(isServer && !isReady);
    _txtStartButton->setKey(isServer ? "GuideSkip/Start" : isReady ? "Wifi/Cancel" : "Wifi/Ready");
}

void NetworkPatternPageCtrl::ShowMap() {
    // Switches raise onRulesChanged too, so the picture is redrawn only if the map differs.
    if (mapPickerCtrl->mapID() != lan::duelData()._map) mapPickerCtrl->updateMapImage(lan::duelData()._map);
}

void NetworkPatternPageCtrl::go() {
    if (isServer) return manager().StartGame();
    // Flips the flag without waiting for the host: from false, wasReady is false, localReady
    // becomes true and true is sent below.
    const bool wasReady = std::exchange(manager().localReady, !manager().localReady);
    weaponAndSkinPack->OnRightCloseButtonClick();
    // The pools go before the ready state, so that the host has them by the time he can start.
    manager().selfRoomPlayer().CmdPlayerRandomList();
    manager().selfRoomPlayer().CmdChangeReadyState(!wasReady);
    StatUtilEvent::OnEventTypeSelectShow(wasReady ? "pk_wifi_readycancle" : "pk_wifi_ready");
}

// The board marks what the record says, so a pick is written there at once; the host's answer follows.
void NetworkPatternPageCtrl::chooseWeaponEvent(bool, int index) {
    (isServer ? lan::duelData()._player1Weapon : lan::duelData()._player2Weapon) = index;
    // Saved as well, so that CmdPlayerData() offers the same weapon in the next room.
    savedChoices().SetWeaponID(index);
    manager().selfRoomPlayer().CmdChangeWeaponID(index);
}

void NetworkPatternPageCtrl::chooseSkinEvent(bool, int index) {
    Suit& own = isServer ? lan::duelData()._player1Suit : lan::duelData()._player2Suit;
    Suit::SetAvatarAndDressIndex(index, own._avatarIndex, own._dressIndex, own._avatarIndex, own._dressIndex);
    Suit& saved = savedChoices().PlayerSuit();
    // Passes the saved colour back in, so that choosing a skin leaves it alone.
    saved.ResetSuit(own._avatarIndex, own._dressIndex, saved._skinIndex);
    savedChoices().SavePlayerSuit();
    manager().selfRoomPlayer().CmdChangeSkinID(saved._dressIndex, saved._avatarIndex);
}

// Unlike a weapon or skin, the colour is not written to the duel data here, since settle() may
// give another. The saved choice keeps the colour picked.
void NetworkPatternPageCtrl::OnColourChosen(int colour) {
    savedChoices().PlayerSuit()._skinIndex = colour;
    savedChoices().SavePlayerSuit();
    manager().selfRoomPlayer().CmdChangeColorIndex(colour);
}

}  // namespace TolvanerUI::MainUI

TolvanerUI::MainUI::NetworkPatternPageCtrl* UIHandler::ShowNetworkPage() {
    const auto page = ui::openPage<TolvanerUI::MainUI::NetworkPatternPageCtrl>("UI/NetworkPatternPage");
    // The room has to exist before the page is opened, as its role is read from there.
    page->SetNetworkIsServer(NetworkDuelRoomManager::instance()->isHost());
    return page;
}
