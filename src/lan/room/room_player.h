// One of a room's two places, on both phones. Its player asks for changes; the host checks them and shows the outcome.
#pragma once

#include "data/duel/network_duel_data.h"
#include "engine/network/networked.h"

struct NetworkPlayerData {
    int playerIndex = 0;
    int weaponIndex = 0;  // 0 is random, as for dress and avatar
    int dressIndex = 0;
    int avatarIndex = 0;
    int skinIndex = 0;
    std::string playerName;

    Suit suit() const { return {avatarIndex, dressIndex, skinIndex}; }
};
BOOST_DESCRIBE_STRUCT(NetworkPlayerData, (), (playerIndex, weaponIndex, dressIndex, avatarIndex, skinIndex, playerName))

namespace lan {

/// The choices of the present or last room, the same on both phones. Only the host has the guest's pools.
Duel::NetworkDuelData& duelData();

}  // namespace lan

class NetworkDuelRoomPlayer : public engine::Networked {
public:
    int index = 0;  // 0 is the host
    /// On both phones, after anything here has changed.
    engine::Event<> onChanged;

    /// From his first record until he leaves.
    bool isPresent() const { return isPresent_; }
    /// The host always is.
    bool isReady() const { return index == 0 || isReady_; }
    const NetworkPlayerData& data() const { return data_; }

    // For the phone whose place this is.
    /// Introduces the player with his saved choices.
    void CmdPlayerData();
    void CmdChangeWeaponID(int weaponID) { ask<&NetworkDuelRoomPlayer::changeWeapon>(weaponID); }
    void CmdChangeSkinID(int dress, int avatar) { ask<&NetworkDuelRoomPlayer::changeSkin>(dress, avatar); }
    void CmdChangeColorIndex(int colorIndex) { ask<&NetworkDuelRoomPlayer::changeColour>(colorIndex); }
    void CmdChangePlayerName(const std::string& newName) { ask<&NetworkDuelRoomPlayer::changeName>(newName); }
    /// Sends what his "random" is to draw from.
    void CmdPlayerRandomList();
    void CmdChangeReadyState(bool ready) { ask<&NetworkDuelRoomPlayer::changeReady>(ready); }

    // For the room's manager.
    void showToNewcomer() { show<&NetworkDuelRoomPlayer::RpcSetPlayerUIData>(NetworkPlayerData(data_)); }
    void RpcSetReady(bool ready);
    void vacate();

private:
    void introduce(engine::Sender, const NetworkPlayerData&);
    void changeWeapon(engine::Sender, int weaponID);
    void changeSkin(engine::Sender, int dress, int avatar);
    void changeColour(engine::Sender, int colorIndex);
    void changeName(engine::Sender, const std::string&);
    void changePools(engine::Sender, const std::vector<int>& weapons, const std::vector<int>& skins);
    void changeReady(engine::Sender, bool ready);

    bool hears(engine::Sender sender) const { return isPresent_ && sender.speaksFor(index); }
    void change(engine::Sender, const std::function<void(NetworkPlayerData&)>&);
    void settle(NetworkPlayerData);
    void RpcSetPlayerUIData(const NetworkPlayerData&);

    NetworkPlayerData data_;
    bool isPresent_ = false, isReady_ = false;
};
BOOST_DESCRIBE_STRUCT(NetworkDuelRoomPlayer, (engine::Networked), (index))
