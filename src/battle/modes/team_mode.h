// Team battle: up to four fighters, until those left standing are of one team.
#pragma once

#include "battle/round/mode.h"

class TeamMode : public Mode {
public:
    Lineup draw() override;
    void conclude(const Lineup&, RoundResult&) override;
};
