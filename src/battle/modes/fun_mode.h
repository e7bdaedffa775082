// One player against the computer, or two on one device: round after round, as the fun page has set it up.
#pragma once

#include "battle/round/mode.h"
#include "data/duel/pattern_duel_data.h"

class FunMode : public Mode {
public:
    /// The record that the page has handed over. After its mode switch that is the other mode's own; a fight that no
    /// page has started takes its mode's.
    static Duel::FunPatternDuelData& setUp();

    Lineup draw() override;
    void conclude(const Lineup&, RoundResult&) override;
    Duel::IDuelData* choices() override { return &setUp(); }
    void chooseWeapon(bool isLeft, int weaponId) override;
    void saveChoices(bool isLeft) override;
};
