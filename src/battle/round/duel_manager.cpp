/*
 * Keeps the mode and the lineup of the running match where menus and fight can both reach them. A
 * round enters either by being drawn here or by being taken over from the other device, and both
 * ways count it first.
 */
#include "battle/round/duel_manager.h"

#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "engine/services/random.h"
#include "framework/audio/audio_manager.h"

namespace Duel {

DuelManager& DuelManager::Instance() { return engine::the<DuelManager>(); }

void DuelManager::startDuel() { startDuel(Mode::make(GameManager::Instance().duelType)); }

void DuelManager::startDuel(std::unique_ptr<Mode> mode) { mode_ = std::move(mode); }

Mode& DuelManager::mode() {
    if (!mode_) startDuel();
    return *mode_;
}

void DuelManager::startRound() {
    // Counted before the draw, because a mode draws for the round that `GameManager::round` names.
    countRound();
    lineup = mode().draw();
    // Set after the draw, whose assignment replaces the whole lineup, seed included.
    lineup.seed = unsigned(engine::the<engine::Random>().range(0, std::numeric_limits<int>::max()));
}

void DuelManager::followRound(const Lineup& drawn) {
    countRound();
    lineup = drawn;
}

// The control settings are copied here, so the round starts with the player's latest choice.
void DuelManager::countRound() {
    GameManager& game = GameManager::Instance();
    const Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
    ++game.round;
    game.LeftUser = settings.isLeftCtrl;
    game.controllerType = settings.controllerType;
    Audio::AudioManager::Instance().PlayBGAudio();
}

}  // namespace Duel
