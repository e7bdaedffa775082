// The operations of `GameManager` that need the fight itself. `src/battle` fills them with an `engine::Provided`.
#pragma once

#include "data/duel/suit.h"

/// What the lineup of the current or last round says of its first and its last fighter.
struct RoundFacts {
    int map = 0;
    int aiLevel = 1;
    int leftWeapon = 0, rightWeapon = 0;
    Suit leftSuit = Suit(0, 0, 4), rightSuit = Suit(0, 0, 6);
    bool isOnePlayer = false;
};

struct BattleHooks {
    virtual ~BattleHooks() = default;

    /// The rest of the start-up: registers the maps to preload, readies the grade-up rewards, loads the first scene.
    virtual void onInit() {}
    /// The counters have been cleared: a match of `duelType` begins.
    virtual void startDuel() {}
    /// Counts the round, and settles its map, weapons and suits.
    virtual void startRound() {}
    /// Draws the suits and weapons of a rank match.
    virtual void rankSet() {}
    /// Sets up one round of a rank match.
    virtual void prepairRankPattern() {}
    virtual RoundFacts facts() const { return {}; }
};
