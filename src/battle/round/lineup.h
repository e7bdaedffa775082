// Who fights a round, with what and where; and how it went.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "battle/fighter/steering/stick_input.h"
#include "data/duel/suit.h"

struct Entrant {
    int team = 0;                    // 0 to 3; in a duel 0 is the left fighter and 1 the right
    std::optional<StickSide> stick;  // none for a computer player, and on the other device
    int aiLevel = 1;
    int weapon = 0;
    Suit suit;
    float extraHealth = 0;  // beyond the full bar, which is 1
    std::string name;
    bool isRemote = false;  // the person on the other device

    /// A person at this device.
    bool isHuman() const { return stick.has_value(); }
    /// Its suit's, or in a team battle its team's.
    engine::Colour colour() const;
};
BOOST_DESCRIBE_STRUCT(Entrant, (), (team, stick, aiLevel, weapon, suit, extraHealth, name))

struct Lineup {
    int map = 0;
    std::vector<Entrant> entrants;  // by player index, which on two devices is the seat
    unsigned seed = 0;              // for what the map leaves to chance at its reset

    /// A mode of two devices draws two people; each device then takes the other's for remote.
    void seeFrom(int seat);
    /// Whether a lineup that has arrived can be put on stage.
    bool isSoundDuel() const;
    int countHumans() const;
    /// The first person, or none.
    const Entrant* human() const;
};
BOOST_DESCRIBE_STRUCT(Lineup, (), (map, entrants, seed))

struct RoundResult {
    int winningTeam = 0;
    bool isWin = false;  // a person is among the winners

    // What was paid for it.
    int gold = 0;
    int exp = 0;
    bool gradeRose = false;
};
