/*
 * Keeps the list of the scene's fighters, finds one by its index and tells whether a round is
 * running.
 */
#include "battle/fighter/fighters.h"

#include "battle/fighter/fighter.h"
#include "data/duel/game_manager.h"
#include "engine/core/device.h"

Fighters& Fighters::Instance() { return engine::the<Fighters>(); }

const std::vector<engine::Ref<Fighter>>& Fighters::all() {
    // Empty references are dropped at each call, so the loop in `withIndex` can read every entry.
    std::erase_if(all_, [](const engine::Ref<Fighter>& fighter) { return !fighter; });
    return all_;
}

Fighter* Fighters::withIndex(int playerIndex) {
    for (Fighter* const fighter : all())
        if (fighter->playerIndex == playerIndex) return fighter;
    return nullptr;
}

bool Fighters::roundRuns() {
    const GameManager& game = GameManager::Instance();
    return !game.IsGameReadying && !game.IsGameEnd;
}
