#pragma once

#include "online/match/fusion_game_manager.h"

namespace online {

/// True if that wins the match, which then ends the session by itself. Otherwise a host goes back to his room.
inline bool otherLeftMatch() {
    GameState& state = FusionGameManager::State();
    if (state.decides()) state.Server_SetState(GameState::EGameState::Room);
    return false;
}

}  // namespace online
