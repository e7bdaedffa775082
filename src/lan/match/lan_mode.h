// A duel of two phones on one network: round after round, as the room has set it up.
#pragma once

#include "battle/round/mode.h"

class LanMode : public Mode {
public:
    Lineup draw() override;
};
