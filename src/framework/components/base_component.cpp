/*
 * Stops and restarts game time and sound together; the speed kept in between doubles as the mark
 * that the game is paused.
 */
#include "framework/components/base_component.h"

#include "engine/sound/sound.h"

void BaseComponent::PauseGame() {
    if (speedBefore_) return;
    speedBefore_ = std::exchange(engine::device().timeScale, 0.f);
    engine::the<engine::Sound>().setSuspended(true);
}

void BaseComponent::ResumeGame() {
    if (!speedBefore_) return;
    engine::device().timeScale = *std::exchange(speedBefore_, std::nullopt);
    engine::the<engine::Sound>().setSuspended(false);
}
