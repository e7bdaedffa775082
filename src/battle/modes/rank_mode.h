// The rank ladder: matches of five battles against the computer player of one's division, with drawn weapons.
#pragma once

#include "battle/round/mode.h"

class RankMode : public Mode {
public:
    /// Suits and weapons for the five battles.
    static void drawMatch();
    static void prepareRound();

    Lineup draw() override;
    void conclude(const Lineup&, RoundResult&) override;
    bool settle(const RoundResult&) override;
};
