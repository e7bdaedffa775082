/*
 * Subscribes to the round's events and switches the parts of the canvas as the round moves from
 * set-up through versus and go to its result. Set-up clears what the last round left and shows the
 * controls, go brings up the score, and the end of the round schedules showResult. The flag
 * isArmed_ is false from set-up to versus, and in that span losing the window does not pause.
 */
#include "ui/fight/fight_hud.h"

#include "battle/round/game_begin.h"
#include "battle/round/vyr_game_end_ctrl.h"
#include "battle/settings/mode_traits.h"
#include "engine/core/presence.h"
#include "ui/common.h"
#include "ui/fight/controls/dual_joystick_touch_controller.h"
#include "ui/fight/round/battle_vs.h"
#include "ui/fight/round/score_board.h"
#include "ui/fight/round/sides.h"
#include "ui/fight/round/single_mode_result.h"
#include "ui/toolbar/top_toolbar.h"

namespace {

const engine::Registered<FightHud> registered;

// GameBegin and its gameEndCtrl must exist before the first call, which created makes when it
// subscribes.
VyrGameEndCtrl& gameEnd() { return *GameBegin::GetInstance()->gameEndCtrl; }

}  // namespace

void FightHud::created() {
    GameBegin& fight = *GameBegin::GetInstance();
    fight.onRoundSetUp.add(this, &FightHud::onRoundSetUp);
    // The lineup is read when the event comes, not when subscribing, so the sticks follow the
    // people who play now.
    fight.onControlsChanged.add(this, [this] { controls->SetJoystick(GameBegin::lineup()); });
    fight.onVersus.add(this, &FightHud::onVersus);
    fight.onGo.add(this, &FightHud::onGo);
    gameEnd().onRoundEnded.add(this, &FightHud::onRoundEnded);
    engine::the<engine::Presence>().onChange.add(this, &FightHud::pauseIfAway);
}

// In a pause the toolbar needs the room.
void FightHud::frame() { score->row->setActive(engine::device().timeScaleInForce() > 0); }

void FightHud::onRoundSetUp() {
    isArmed_ = false;
    // A showResult still waiting from the last round would otherwise cover the new one.
    cancelCalls();
    ui::pageLayer()->destroyChildren();  // the pass, opened in the last moment of the result
    result->object->setActive(false);
    score->object->setActive(false);
    battleVS->object->setActive(false);
    controls->object->setActive(true);
    topToolbar->ExitResultModel();
}

void FightHud::onVersus() {
    battleVS->InitByGameBegin(sidesOf(GameBegin::lineup()), GameBegin::readySeconds);
    isArmed_ = true;
    pauseIfAway();  // he may have gone while the fight was loading, or at a banner that waits for nobody
}

void FightHud::onGo() {
    battleVS->Go();
    score->object->setActive(ModeTraits::current().keepsScore);
    score->Show(sidesOf(GameBegin::lineup()));
}

void FightHud::onRoundEnded(const RoundResult&) {
    // The new count goes up at once and stays visible through the delay, until showResult hides
    // the score.
    score->Show(sidesOf(GameBegin::lineup()));
    after(gameEnd().waitsForPlayer() ? pageDelay : bannerDelay, &FightHud::showResult);
}

void FightHud::showResult() {
    controls->object->setActive(false);
    score->object->setActive(false);
    topToolbar->EnterResultModel();
    result->Show(gameEnd());
}

// Nobody is beaten while he looks at another window.
void FightHud::pauseIfAway() {
    const engine::Presence& player = engine::the<engine::Presence>();
    // Either sign is enough: a window can lose the focus while it is still in view.
    const bool isAway = player.inBackground || !player.hasFocus;
    // The pause button's own state counts too, so no pause is started from here while the button
    // is hidden.
    if (isAway && isArmed_ && ModeTraits::current().timeMayStop && topToolbar->pauseBtn->active())
        topToolbar->OnClickPause();
}
