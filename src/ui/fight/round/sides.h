// A lineup as the fight's pages show it: the teams from left to right, each with its name and its victories.
#pragma once

#include <string>

#include "battle/round/lineup.h"

struct Side {
    int team = 0;
    std::vector<Entrant> members;
    std::string name;  // translated, or as the player wrote it
    int victories = 0;
};

std::vector<Side> sidesOf(const Lineup&);
