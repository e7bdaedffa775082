/*
 * Edits the slots of a team battle and answers questions about them. The setters change the one
 * shared record and save it at once, so the page needs no saving step of its own. The checks at
 * the end read the same slots, before a match and during it.
 */
#include "battle/modes/team_battle_manager.h"

#include <set>

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/core/device.h"
#include "framework/audio/audio_manager.h"
#include "meta/screens.h"

TeamBattleManager& TeamBattleManager::GetInstance() { return engine::the<TeamBattleManager>(); }

// Keeps isActive in step with the type, so types should be changed through here.
void TeamBattleManager::setType(int slot, TeamBattlePlayerType type) {
    at(slot).playerType = type;
    at(slot).isActive = type != TeamBattlePlayerType::None;
    SavePlayerData(slot);
}

int TeamBattleManager::SetPlayerType(int slot, TeamBattlePlayerType type) {
    int swapped = -1;
    // Only people are exchanged; several slots may hold the same computer type. If slot 0 is
    // Player1 and slot 2 is Player2, giving Player2 to slot 0 makes slot 2 Player1 and returns 2.
    for (int other = 0; other < TeamDuelData::slotCount; ++other)
        if (other != slot && isHuman(type) && at(other).playerType == type) swapped = other;
    // The other slot goes first, while this one still has its old type to hand over.
    if (swapped >= 0) setType(swapped, at(slot).playerType);
    setType(slot, type);
    return swapped;
}

void TeamBattleManager::SetPlayerTeam(int slot, int teamID) {
    at(slot).teamID = teamID;
    SavePlayerData(slot);
}

void TeamBattleManager::SetWeaponByUIPlayerIndex(int slot, int weaponID) {
    at(slot).weaponID = weaponID;
    SavePlayerData(slot);
}

// A slot number out of range throws here instead of touching other memory.
void TeamBattleManager::SavePlayerData(int slot) const { uiTeamPlayerDatas.at(std::size_t(slot)).save(); }

void TeamBattleManager::ChangeDuelDataPlayerIndex(bool isLeft) {
    TeamDuelData& data = teamBattleDuelData;
    if (isLeft) std::swap(data.skinPlayer1UIIndex, data.skinPlayer1HideUIIndex);
    else std::swap(data.skinPlayer2UIIndex, data.skinPlayer2HideUIIndex);
    data.save();
}

void TeamBattleManager::SelectMap(int mapID) {
    teamBattleDuelData.map = mapID;
    teamBattleDuelData.save();
}

bool TeamBattleManager::CheckGameStart() const {
    std::set<int> teams;
    // The set counts different teams, not players: four active slots that are all in team 1 make
    // one team, and the start is refused.
    for (const TeamPlayerData& player : uiTeamPlayerDatas)
        if (player.isActive) teams.insert(player.teamID);
    if (teams.size() >= 2) return true;
    Audio::AudioManager::Instance().PlayAudioEffect("Error");
    meta::Screens::Instance().ShowNotice("UI/TeamBattleTip");
    return false;
}

bool TeamBattleManager::OnlyOnePlayer() const {
    const auto plays = [](const TeamPlayerData& player) { return player.isActive && isHuman(player.playerType); };
    return std::ranges::count_if(uiTeamPlayerDatas, plays) == 1;
}

bool TeamBattleManager::isOnePlayerDie() {
    const auto isOut = [](const Fighter* fighter) { return !fighter->playerDirection->AI && !fighter->alive(); };
    // With exactly one person in the slots, a fallen fighter that is not steered by AI must be
    // that person's.
    return GetInstance().OnlyOnePlayer() && std::ranges::any_of(Fighters::Instance().all(), isOut);
}
