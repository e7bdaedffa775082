// One player against the computer, or two on one device: round after round, as the fun page has set it up.
#pragma once

#include "battle/round/mode.h"

class FunMode : public Mode {
public:
    Lineup draw() override;
    void conclude(const Lineup&, RoundResult&) override;
};
