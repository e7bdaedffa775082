/*
 * Stops time by the time scale where the mode lets it, and otherwise asks for the pause through
 * `LanHooks`; resuming sets the scale back to 1 in both cases.
 */
#include "ui/toolbar/pause.h"

#include "battle/settings/mode_traits.h"
#include "engine/core/device.h"
#include "ui/common/networks/lan_hooks.h"

void ui::pauseGame() {
    if (ModeTraits::current().timeMayStop) engine::device().timeScale = 0;
    else engine::the<LanHooks>().CmdPauseGame();
}

void ui::resumeGame() {
    engine::device().timeScale = 1;
    if (!ModeTraits::current().timeMayStop) engine::the<LanHooks>().CmdResumeGame();
}
