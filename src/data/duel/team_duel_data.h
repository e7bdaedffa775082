// The set-up of a team battle: its four slots, and which of them the team page shows.
#pragma once

#include <array>
#include <boost/describe/class.hpp>

#include "data/duel/duel_data.h"
#include "platform/game/team_battle_player_type.h"

struct TeamPlayerData {
    int uiPlayerIndex = 0;  // the slot
    bool isActive = true;
    TeamBattlePlayerType playerType = TeamBattlePlayerType::None;
    int teamID = 0;
    int weaponID = 0;  // 0 is random
    Suit suitData;
    int aiLevel = 1;

    /// Two humans against two easy computer players.
    static TeamPlayerData defaultOfSlot(int slot);
    void save() const;
};
BOOST_DESCRIBE_STRUCT(TeamPlayerData, (), (uiPlayerIndex, isActive, playerType, teamID, weaponID, suitData, aiLevel))

struct TeamDuelData : Duel::IDuelData {
    static constexpr int slotCount = 4;

    // The slots in front and behind on the page's left and right side.
    int skinPlayer1UIIndex = 0;
    int skinPlayer1HideUIIndex = 1;
    int skinPlayer2UIIndex = 2;
    int skinPlayer2HideUIIndex = 3;
    int map = 0;  // 0 is random
    /// By slot. Each is stored under a key of its own, by its own `save`.
    std::array<TeamPlayerData, slotCount> players = {TeamPlayerData::defaultOfSlot(0), TeamPlayerData::defaultOfSlot(1),
                                                     TeamPlayerData::defaultOfSlot(2),
                                                     TeamPlayerData::defaultOfSlot(3)};

    /// The stored record with its stored slots, every index checked.
    static TeamDuelData load();
    void save() const;

    std::array<int, slotCount> GetUIIndexList() const;

    /// Of the two slots in front.
    int getPlayer1Weapon() const override;
    int getPlayer2Weapon() const override;
    Suit& getPlayer1Suit() override;
    Suit& getPlayer2Suit() override;
};
BOOST_DESCRIBE_STRUCT(TeamDuelData, (),
                      (skinPlayer1UIIndex, skinPlayer1HideUIIndex, skinPlayer2UIIndex, skinPlayer2HideUIIndex, map))
