#pragma once

#include "engine/network/networked.h"

/// Where a session's match stands. The master says so.
class GameState : public engine::Networked {
public:
    enum class EGameState { Off, Room, Loading, Ready, Game, Result, Postgame, BackToMain };
    BOOST_DESCRIBE_NESTED_ENUM(EGameState, Off, Room, Loading, Ready, Game, Result, Postgame, BackToMain)

    EGameState Current = EGameState::Room;

    void Server_SetState(EGameState state) { show<&GameState::enter>(state); }

private:
    void enter(EGameState state) { Current = state; }
};
BOOST_DESCRIBE_STRUCT(GameState, (), ())
