// What all modes that pay have in common.
#pragma once

#include "battle/round/lineup.h"

namespace rewards {

/// By the table of the current mode, against a computer player of this level.
int goldFor(const RoundResult&, int aiLevel);
/// Grants the gold and the round's experience, and writes both into the result.
void pay(RoundResult&, int gold);
/// The player has beaten this computer player with that weapon: statistics and the daily task.
void countVictory(int aiLevel, int weapon);

}  // namespace rewards
