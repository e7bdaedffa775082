#include "ui/toolbar/pause.h"

#include "battle/round/mode.h"
#include "engine/core/device.h"
#include "ui/common/networks/lan_hooks.h"

void ui::pauseGame() {
    if (Mode::traits().timeMayStop) engine::device().timeScale = 0;
    else engine::the<LanHooks>().CmdPauseGame();
}

void ui::resumeGame() {
    engine::device().timeScale = 1;
    if (!Mode::traits().timeMayStop) engine::the<LanHooks>().CmdResumeGame();
}
