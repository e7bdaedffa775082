#include "online/match/game_state.h"

#include "data/duel/game_manager.h"
#include "engine/core.h"
#include "online/session/matchmaker.h"
#include "online/session/player_registry.h"

using engine::Scenes;
using engine::the;
using State = GameState::EGameState;

namespace {

constexpr float postgameSeconds = 4;
constexpr float backToMainSeconds = 3;
// Seconds until whoever does not get ready counts as gone. By then the hub has cut all who are only silent.
constexpr float patience = 25;

bool leadsTo(State from, State to) {
    switch (from) {
        case State::Room: return to == State::Loading;
        case State::Loading: return to == State::Ready || to == State::Room;
        case State::Ready: return to == State::Game || to == State::Room;
        case State::Game: return to == State::Ready || to == State::Postgame;
        case State::Postgame: return to == State::BackToMain;
        case State::BackToMain: return to == State::Room;
        default: return false;
    }
}

void loadMatch() {
    GameManager& game = GameManager::Instance();
    game.duelType = Duel::DuelType::Fusion;
    game.startDuel();
    the<Scenes>().load("FusionDuel");
}

void returnToRoom() {
    for (int seat = 0; seat < PlayerRegistry::CAPACITY; ++seat)
        if (PlayerObject* const player = PlayerRegistry::GetPlayer(seat)) player->playerScore = 0;
    GameManager::Instance().backPageType = GameManager::PageType::FUSION_PAGE;
    the<Scenes>().load("Main");
}

}  // namespace

void GameState::Server_SetState(EGameState state) {
    if (state != Current) show<&GameState::follow>(state);
}

void GameState::Server_DelaySetState(EGameState state, float delay) {
    cancelCalls();
    after(delay, [this, state] { Server_SetState(state); });
}

// Whoever has left the room is on his way home, and must not be led anywhere else.
void GameState::follow(EGameState state) {
    if (leadsTo(Current, state) && Matchmaker::Instance().isInRoom()) enter(state);
}

void GameState::enter(EGameState state) {
    cancelCalls();
    Previous = std::exchange(Current, state);
    if (state == State::Room) returnToRoom();
    if (state == State::Loading) loadMatch();
    if (state == State::Postgame && decides()) Server_DelaySetState(State::BackToMain, postgameSeconds);
    if (state == State::BackToMain && decides()) Server_DelaySetState(State::Room, backToMainSeconds);
    if (state == State::Ready || (state == State::Loading && !decides())) after(patience, &GameState::giveUpPartner);
    onState();
}

// A changed game may keep its line and leave its part undone. Without this, the other player could only go, and lose.
void GameState::giveUpPartner() { Matchmaker::Instance().GiveUpPartner(); }
