// The match under way: its mode and the lineup of its round. It outlasts the change from the menus to the fight.
#pragma once

#include <memory>

#include "battle/round/mode.h"

namespace Duel {

class DuelManager {
public:
    static DuelManager& Instance();

    /// With the mode of `GameManager::duelType`. Pages call `GameManager::startDuel`, which ends here.
    void startDuel();
    /// With a mode that no page offers: a fight on the workbench.
    void startDuel(std::unique_ptr<Mode>);
    /// Counts the round and draws its lineup.
    void startRound();
    /// The same where the other device has drawn.
    void followRound(const Lineup&);

    /// A fight's scene that is loaded without a page gets a one-player match.
    Mode& mode();
    Lineup lineup;

private:
    void countRound();

    std::unique_ptr<Mode> mode_;
};

}  // namespace Duel
