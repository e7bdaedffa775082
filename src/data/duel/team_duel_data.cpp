/*
 * Loads and saves the set-up of a team battle, which is spread over one record for the page and
 * one for each slot. Loading reads the page's record first, repairs its slot order, then fills the
 * players from their own keys and checks their choices. The getters for player 1 and 2 go through
 * the front slot indices, so a swap on the page changes whose weapon and suit they return.
 */
#include "data/duel/team_duel_data.h"

#include <algorithm>

#include "data/player/checked_choices.h"
#include "data/player/stored_record.h"

namespace {

constexpr const char* duelKey = "TeamBattleDuelData";

std::string keyOfSlot(int slot) { return "TeamPlayerData" + std::to_string(slot); }

// The slot's default look doubles as the fallback for a record that cannot be loaded.
TeamPlayerData loadSlot(int slot) {
    const TeamPlayerData unchosen = TeamPlayerData::defaultOfSlot(slot);
    TeamPlayerData player = StoredRecord::load(keyOfSlot(slot), unchosen);
    // The slot asked for wins over the stored one. `save` builds its key from this field, so a
    // wrong value would overwrite another slot's record.
    player.uiPlayerIndex = slot;
    if (player.playerType < TeamBattlePlayerType::None || player.playerType > TeamBattlePlayerType::AI_Hard)
        player.playerType = TeamBattlePlayerType::None;
    // Derived afresh from the checked type, so the two cannot disagree after loading.
    player.isActive = player.playerType != TeamBattlePlayerType::None;
    if (player.teamID < 0 || player.teamID >= TeamDuelData::slotCount) player.teamID = 0;
    player.weaponID = checked::weapon(player.weaponID);
    player.suitData = checked::suit(player.suitData);
    player.aiLevel = checked::aiLevel(player.aiLevel);
    return player;
}

}  // namespace

TeamPlayerData TeamPlayerData::defaultOfSlot(int slot) {
    TeamPlayerData player;
    player.uiPlayerIndex = slot;
    player.suitData = Suit::defaultOfSlot(slot);
    // Slots 0 and 1 keep team 0 from the field's default; only the computer players are moved to
    // team 1.
    if (slot == 0) {
        player.playerType = TeamBattlePlayerType::Player1;
    } else if (slot == 1) {
        player.playerType = TeamBattlePlayerType::Player2;
    } else {
        player.playerType = TeamBattlePlayerType::AI_Easy;
        player.teamID = 1;
    }
    return player;
}

void TeamPlayerData::save() const { StoredRecord::save(keyOfSlot(uiPlayerIndex), *this); }

TeamDuelData TeamDuelData::load() {
    TeamDuelData duel = StoredRecord::load(duelKey, TeamDuelData());
    // Taken out before the record may be replaced. A stored order of 0, 0, 2, 3 goes back to 0, 1,
    // 2, 3, yet the chosen map survives.
    const int map = checked::map(duel.map);
    // The page must show every slot exactly once.
    if (!std::ranges::is_permutation(duel.GetUIIndexList(), TeamDuelData().GetUIIndexList())) duel = TeamDuelData();
    duel.map = map;
    for (int slot = 0; slot < slotCount; ++slot) duel.players[slot] = loadSlot(slot);
    return duel;
}

void TeamDuelData::save() const { StoredRecord::save(duelKey, *this); }

std::array<int, TeamDuelData::slotCount> TeamDuelData::GetUIIndexList() const {
    return {skinPlayer1UIIndex, skinPlayer1HideUIIndex, skinPlayer2UIIndex, skinPlayer2HideUIIndex};
}

// `at` throws for an index outside 0 to 3. After `load` the four indices are a permutation of the
// slots, so that cannot happen unless they are changed later.
int TeamDuelData::getPlayer1Weapon() const { return players.at(skinPlayer1UIIndex).weaponID; }
int TeamDuelData::getPlayer2Weapon() const { return players.at(skinPlayer2UIIndex).weaponID; }
Suit& TeamDuelData::getPlayer1Suit() { return players.at(skinPlayer1UIIndex).suitData; }
Suit& TeamDuelData::getPlayer2Suit() { return players.at(skinPlayer2UIIndex).suitData; }
