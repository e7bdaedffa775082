// What the player chose on the pages of the one-player, two-player, chapter and rank modes. The settings hold these.
#pragma once

#include <boost/describe/class.hpp>

#include "data/duel/duel_data.h"

namespace Duel {

struct FunPatternDuelData : IDuelData {
    int player1Weapon = 0;
    int player2Weapon = 0;
    int aiLevel = 1;
    int map = 0;                // 0 is random
    bool isMirrorMode = false;  // both fighters draw the same random weapon
    bool isLeftCtrl = true;
    Suit _player1Suit = Suit::defaultOfSlot(0);
    Suit _player2Suit = Suit::defaultOfSlot(1);

    int getPlayer1Weapon() const override { return player1Weapon; }
    int getPlayer2Weapon() const override { return player2Weapon; }
    Suit& getPlayer1Suit() override { return _player1Suit; }
    Suit& getPlayer2Suit() override { return _player2Suit; }
};

/// In chapters and ranks the player chooses only a look: the fight draws the weapons and the opponent.
struct OwnSuitDuelData : IDuelData {
    Suit _player1Suit = Suit::defaultOfSlot(0);
    Suit _player2Suit = Suit(0, 0, 7);

    int getPlayer1Weapon() const override { return 0; }
    int getPlayer2Weapon() const override { return 0; }
    Suit& getPlayer1Suit() override { return _player1Suit; }
    Suit& getPlayer2Suit() override { return _player2Suit; }
};

struct LevelPatternDuelData : OwnSuitDuelData {
    int chapterId = 1;
    bool isResumeArchive = false;  // go on with the saved run

    bool IsResumeArchive() const override { return isResumeArchive; }
};

struct RankPatternDuelData : OwnSuitDuelData {};

BOOST_DESCRIBE_STRUCT(FunPatternDuelData, (),
                      (player1Weapon, player2Weapon, aiLevel, map, isMirrorMode, isLeftCtrl, _player1Suit,
                       _player2Suit))
BOOST_DESCRIBE_STRUCT(OwnSuitDuelData, (), (_player1Suit, _player2Suit))
BOOST_DESCRIBE_STRUCT(LevelPatternDuelData, (OwnSuitDuelData), (chapterId, isResumeArchive))
BOOST_DESCRIBE_STRUCT(RankPatternDuelData, (OwnSuitDuelData), ())

}  // namespace Duel
