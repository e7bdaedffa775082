// A duel of two phones on one network: round after round, as the room has set it up. The host draws for both.
#pragma once

#include "battle/round/mode.h"

namespace lan {

class LanMode : public Mode {
public:
    Lineup draw() override;
    void chooseWeapons(Lineup&, const Next& arm) override;
    void conclude(const Lineup&, RoundResult&) override;
};

}  // namespace lan
