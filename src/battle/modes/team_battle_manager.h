// The four slots of a team battle, as the team page sets them up, and the teams' victories in the running match.
#pragma once

#include <array>
#include <vector>

#include "data/duel/team_duel_data.h"

class TeamBattleManager {
public:
    static constexpr int teamCount = 4;

    static TeamBattleManager& GetInstance();

    TeamDuelData teamBattleDuelData = TeamDuelData::load();
    std::array<TeamPlayerData, TeamDuelData::slotCount>& uiTeamPlayerDatas = teamBattleDuelData.players;
    std::array<int, teamCount> victories{};  // by team
    std::vector<int> teamBattleWeaponArray;  // of the current round, by player index

    // Each of these saves what it changes.
    /// A person can hold only one slot: the slot that had this person takes this one's old type, and its number is
    /// returned. Otherwise -1.
    int SetPlayerType(int slot, TeamBattlePlayerType type);
    void SetPlayerTeam(int slot, int teamID);
    void SetWeaponByUIPlayerIndex(int slot, int weaponID);
    void SavePlayerData(int slot) const;
    /// Front and back of one side change places.
    void ChangeDuelDataPlayerIndex(bool isLeft);
    void SelectMap(int mapID);

    /// Whether at least two teams take part; tells the player if not.
    bool CheckGameStart() const;
    void ResetVictoryData() { victories = {}; }
    bool OnlyOnePlayer() const;
    /// The only person's fighter is out, while the round goes on.
    static bool isOnePlayerDie();

    static bool isHuman(TeamBattlePlayerType type) {
        return type == TeamBattlePlayerType::Player1 || type == TeamBattlePlayerType::Player2;
    }

private:
    TeamPlayerData& at(int slot) { return uiTeamPlayerDatas.at(std::size_t(slot)); }
    void setType(int slot, TeamBattlePlayerType type);
};
