/*
 * Dresses the figure for a win or a loss, plays the matching sound and lets the listed objects
 * grow in turn. `won` must be set before start runs.
 */
#include "ui/stage/outcome_stage.h"

#include "data/duel/game_manager.h"
#include "framework/audio/audio_manager.h"
#include "ui/common.h"
#include "ui/stage/preview/player_spine.h"

namespace ui {

static const engine::Registered<OutcomeStage> registered;

void OutcomeStage::start() {
    const GameManager& game = GameManager::Instance();
    // A loser stands without a weapon.
    figure->Dress(game.player1Suit(), won ? game.player1Weapon() : PlayerSpine::noWeapon);
    figure->ShowOutcome(won);
    rays->setActive(won);
    Audio::AudioManager::Instance().PlayAudioEffect(won ? "match_win" : "match_lose");

    constexpr float seconds = 0.25f, apart = 0.08f;
    float delay = 0;
    for (const auto& thing : growing) {
        thing->setScale({});
        play(engine::tween::scale(*thing, {1, 1}, seconds).eased(engine::Ease::outBack).delayed(delay).realTime());
        // Starts overlap: the third object begins at 0.16 s and is done at 0.41 s.
        delay += apart;
    }
}

}  // namespace ui
