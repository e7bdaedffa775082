/*
 * Keeps the player's LAN weapon, map and suit in memory and in the preferences. Loading passes
 * each through the checks, so a choice that is no longer enabled turns random. The setters store
 * weapon and map at once, while a changed suit is stored only by `SavePlayerSuit`.
 */
#include "data/player/network_duel_save_data.h"

#include "data/player/checked_choices.h"
#include "data/player/stored_record.h"

void NetworkDuelSaveData::LoadData() {
    const auto& preferences = engine::the<engine::Preferences>();
    _weaponID = checked::weapon(preferences.getInt(NETWORK_DUEL_WEAPONID));
    _map = checked::map(preferences.getInt(NETWORK_DUEL_MAPID));
    _playerSuit = checked::suit(StoredRecord::load(NETWORK_DUEL_SUITDATA, Suit::defaultOfSlot(0)));
}

// Takes the id as given; the check against the table comes with the next `LoadData`.
void NetworkDuelSaveData::SetWeaponID(int weaponID) {
    _weaponID = weaponID;
    engine::the<engine::Preferences>().setInt(NETWORK_DUEL_WEAPONID, weaponID);
}

void NetworkDuelSaveData::SetMap(int map) {
    _map = map;
    engine::the<engine::Preferences>().setInt(NETWORK_DUEL_MAPID, map);
}

void NetworkDuelSaveData::SavePlayerSuit() const { StoredRecord::save(NETWORK_DUEL_SUITDATA, _playerSuit); }
