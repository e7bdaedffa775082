// The choices in one LAN room, and what was rolled from them for the current round.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "data/duel/duel_data.h"

namespace Duel {

/// Player 1 is the host. The record outlives the room's page, so keep it where the fight's scene still finds it.
struct NetworkDuelData : IDuelData {
    static constexpr int firstColour = 4;

    // As chosen in the room; 0 is random.
    int _player1Weapon = 0;
    int _player2Weapon = 0;
    int _map = 0;
    Suit _player1Suit = Suit(0, 0, firstColour);
    Suit _player2Suit = Suit(0, 0, firstColour);
    std::array<std::string, 2> playerName;
    // The joining player's pools, which the host draws from.
    std::vector<int> player2WeaponRandomList;
    std::vector<int> player2SkinRandomList;

    // As rolled for this round.
    int player1DuelWeaponID = 0;
    int player2DuelWeaponID = 0;
    Suit player1DuelSuit = Suit(0, 0, firstColour);
    Suit player2DuelSuit = Suit(0, 0, firstColour);
    int duelMapId = 0;

    int getPlayer1Weapon() const override { return _player1Weapon; }
    int getPlayer2Weapon() const override { return _player2Weapon; }
    Suit& getPlayer1Suit() override { return _player1Suit; }
    Suit& getPlayer2Suit() override { return _player2Suit; }
};

}  // namespace Duel
