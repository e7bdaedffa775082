// Team battle: up to four fighters, until those left standing are of one team.
#pragma once

#include "battle/round/mode.h"

class TeamMode : public Mode {
public:
    Lineup draw() override;
    void conclude(const Lineup&, RoundResult&) override;
    Duel::IDuelData* choices() override;
    const Entrant* entrantAt(const Lineup&, bool isLeft) const override;
    void chooseWeapon(bool isLeft, int weaponId) override;
    void saveChoices(bool isLeft) override;
};
