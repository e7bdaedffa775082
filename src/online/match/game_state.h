// Where a session's match stands. The master says so, and both devices enter every state, in his order.
//     Room -> Loading -> Ready <-> Game -> Postgame -> BackToMain -> Room
#pragma once

#include "engine/core/event.h"
#include "engine/network/networked.h"

class GameState : public engine::Networked {
public:
    enum class EGameState { Off, Room, Loading, Ready, Game, Result, Postgame, BackToMain };
    BOOST_DESCRIBE_NESTED_ENUM(EGameState, Off, Room, Loading, Ready, Game, Result, Postgame, BackToMain)

    EGameState Previous = EGameState::Off;
    EGameState Current = EGameState::Room;
    /// `Current` was entered.
    engine::Event<> onState;

    // For the master. Each replaces a change that is still to come.
    void Server_SetState(EGameState);
    void Server_DelaySetState(EGameState, float delay);
    /// For whoever is left alone in a match: `Result`, from which only the session's end leads on.
    void breakOff() { enter(EGameState::Result); }

private:
    void follow(EGameState);  // shown
    void enter(EGameState);
    void giveUpPartner();
};
BOOST_DESCRIBE_STRUCT(GameState, (), ())
