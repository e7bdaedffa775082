// The player's own LAN choices, kept between launches.
#pragma once

#include "data/duel/suit.h"

class NetworkDuelSaveData {
public:
    static constexpr const char* NETWORK_DUEL_WEAPONID = "NETWORK_DUEL_WEAPONID";
    static constexpr const char* NETWORK_DUEL_MAPID = "NETWORK_DUEL_MAPID";
    static constexpr const char* NETWORK_DUEL_SUITDATA = "NETWORK_DUEL_SUITDATA";

    void LoadData();

    /// 0 is random.
    int WeaponID() const { return _weaponID; }
    void SetWeaponID(int weaponID);
    int Map() const { return _map; }
    void SetMap(int map);
    /// Change it in place, then save it.
    Suit& PlayerSuit() { return _playerSuit; }
    void SavePlayerSuit() const;

private:
    int _weaponID = 0;
    int _map = 0;
    Suit _playerSuit = Suit::defaultOfSlot(0);
};
