// The operations of `GameManager` that need the fight itself. `src/battle` fills them with an `engine::Provided`.
#pragma once

struct BattleHooks {
    virtual ~BattleHooks() = default;

    // The rest of the start-up: registers the maps to preload, readies the grade-up rewards, loads the first scene.
    virtual void onInit() {}
    // The counters have been cleared: a match of `duelType` begins.
    virtual void startDuel() {}
    // Counts the round, and settles its map, weapons and suits.
    virtual void startRound() {}
    // Draws the suits and weapons of a rank match.
    virtual void rankSet() {}
    // Sets up one round of a rank match.
    virtual void prepairRankPattern() {}
};
