// Who fights a round, with what and where; and how it went.
#pragma once

#include <optional>
#include <vector>

#include "battle/fighter/steering/stick_input.h"
#include "data/duel/suit.h"

struct Entrant {
    int team = 0;                    // 0 to 3; in a duel 0 is the left fighter and 1 the right
    std::optional<StickSide> stick;  // none for a computer player
    int aiLevel = 1;
    int weapon = 0;
    Suit suit;
    float extraHealth = 0;  // beyond the full bar, which is 1

    bool isHuman() const { return stick.has_value(); }
    /// Its suit's, or in a team battle its team's.
    engine::Colour colour() const;
};

struct Lineup {
    int map = 0;
    std::vector<Entrant> entrants;  // by player index

    int countHumans() const;
    /// The first person, or none.
    const Entrant* human() const;
};

struct RoundResult {
    int winningTeam = 0;
    bool isWin = false;  // a person is among the winners

    // What was paid for it.
    int gold = 0;
    int exp = 0;
    bool gradeRose = false;
};
