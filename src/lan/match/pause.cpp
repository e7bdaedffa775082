#include "lan/match/pause.h"

#include "battle/round/game_begin.h"
#include "data/duel/game_manager.h"
#include "engine/core/presence.h"
#include "engine/network/link.h"
#include "engine/network/networked.h"
#include "lan/room/room_player.h"
#include "ui/common.h"
#include "ui/fight/controls/dual_joystick_touch_controller.h"
#include "ui/toolbar/top_toolbar.h"

namespace lan {

/// Whoever has paused has his own screen for it, the toolbar's pause or the settings. The other one sees the mask.
class CommonPause : public engine::Networked {
public:
    engine::Ref<engine::Object> objNetworkPauseMask;
    engine::Ref<engine::Label> pausedBy;
    engine::Ref<VyrTopToolbarCtrl> topToolbar;
    engine::Ref<DualJoystickTouchContoller> controls;

    void Pause() { ask<&CommonPause::CmdPauseGame>(); }
    void Resume() {
        resumedHere_ = true;
        ask<&CommonPause::CmdResumeGame>();
    }

    void created() override {
        engine::the<engine::Ref<CommonPause>>() = this;
        // Beside the room's group, not in the round's: a pause that is asked for between two rounds must count.
        engine::Group::form(*object, {engine::Address::room, 1});
        engine::the<engine::Link>().onLost.add(this, &CommonPause::endPause);
        engine::the<engine::Presence>().onChange.add(this, &CommonPause::pauseIfAway);
        GameBegin::GetInstance()->onRoundSetUp.add(this, [this] {
            clearTheView();
            pauseIfAway();
        });
    }
    void start() override { object->setIndex(controls->topBar->index()); }  // the toolbar stays within reach
    void destroyed() override { setTimeScale(1); }

private:
    static void setTimeScale(float scale) {
        if (engine::the<engine::Link>().isOpen()) engine::device().sharedTimeScale = scale;
    }

    // Asked
    void CmdPauseGame(engine::Sender sender) { show<&CommonPause::stopTime>(sender.seat == 0); }
    void CmdResumeGame(engine::Sender) { show<&CommonPause::letTimeRun>(); }

    // Shown
    void stopTime(bool byHost) {
        const std::size_t seat = byHost ? 0 : 1;
        if (int(seat) == engine::the<engine::Link>().seat()) pausedHere_ = true;
        setTimeScale(0);
        pausedBy->setKey("Label/Lan/PausedBy", {duelData().playerName[seat]});
        objNetworkPauseMask->setActive(!pausedHere_);
    }
    void letTimeRun() {
        endPause();
        if (!std::exchange(resumedHere_, false) && !GameManager::Instance().IsGameEnd) clearTheView();
        pauseIfAway();
    }

    /// A window that is only beside another one stops nobody's fight: both games may run on one machine.
    void pauseIfAway() {
        if (engine::the<engine::Presence>().inBackground && topToolbar->pauseBtn->active()) topToolbar->OnClickPause();
    }

    void endPause() {
        pausedHere_ = false;
        setTimeScale(1);
        objNetworkPauseMask->setActive(false);
        controls->SetEditorModelState(false);
        topToolbar->LeavePause();
    }

    /// The other player has gone on, and nobody can fight behind a dialog.
    void clearTheView() {
        for (engine::Object* const layer : {ui::pageLayer(), ui::dialogLayer()}) layer->destroyChildren();
    }

    bool pausedHere_ = false, resumedHere_ = false;
};
BOOST_DESCRIBE_STRUCT(CommonPause, (), (objNetworkPauseMask, pausedBy, topToolbar, controls, Resume))

static const engine::Registered<CommonPause> registeredPause;

void pauseMatch() {
    if (CommonPause* const pause = engine::the<engine::Ref<CommonPause>>()) pause->Pause();
}

void resumeMatch() {
    if (CommonPause* const pause = engine::the<engine::Ref<CommonPause>>()) pause->Resume();
}

}  // namespace lan
