// What sets one mode's match apart from another's. The course of a round is the same for all: see game_begin.h.
#pragma once

#include <functional>

#include "battle/round/lineup.h"
#include "engine/core/ref.h"

class Mode : public engine::Thing {
public:
    using Next = std::function<void()>;

    /// Everything that is left to chance, for the round that `GameManager::round` counts.
    virtual Lineup draw() = 0;
    /// The fighters stand on the map, still unarmed. A mode may let the player choose here.
    virtual void chooseWeapons(Lineup&, const Next& arm) { arm(); }
    /// Pays the round and counts it.
    virtual void conclude(const Lineup&, RoundResult&) {}
    /// Whether the result stays until the player goes on.
    virtual bool waitsAtResult() const { return true; }
    /// The result is closed. False if the match stops here, on a page of the mode's own.
    virtual bool settle(const RoundResult&) { return true; }
    /// The countdown after the result is over.
    virtual void goOn(const RoundResult&, const Next& nextRound) { nextRound(); }
};
