/*
 * Showing the view stops time and registers a way to close it from outside. The first choice lets
 * time run again, applies and reports the controls, tells the caller, and then shrinks the
 * question away. A tip follows, and when it has shrunk too the view destroys itself.
 */
#include "ui/tips/control_mode.h"

#include "battle/controls/control_mode_manger.h"
#include "data/duel/game_manager.h"
#include "platform/analytics/stat_util.h"
#include "ui/common.h"
#include "ui/settings/control_choice.h"

using namespace engine;

namespace TolvanerUI {
namespace {

const Registered<VyrControlModeCtrl> registered;

Tween Shrink(Object& object) {
    constexpr float seconds = 0.5f;
    return tween::scale(object, {0, 0}, seconds).realTime();
}

::Common::AnalysisParams ModeParams() {
    switch (GameManager::Instance().duelType) {
        case Duel::DuelType::One:
        case Duel::DuelType::Two: return {{"game_modle", "G_1"}};
        case Duel::DuelType::Level: return {{"game_modle", "G_2"}};
        case Duel::DuelType::Rank: return {{"game_modle", "G_3"}};
        default: return {};
    }
}

}  // namespace

void VyrControlModeCtrl::enabled() {
    ::Common::StatUtil::onEvent("control_show", ModeParams());
    tranSoftTip->setActive(false);
    // The manager may call this after the view has gone, so the reference is checked first.
    Game::ControlModeManger::mgr().closeViewCallback = [self = Ref(this)] {
        if (self) self->OnComplete();
    };
    device().timeScale = 0;
    _isClick = false;
}

void VyrControlModeCtrl::destroyed() { Game::ControlModeManger::mgr().closeViewCallback = {}; }

void VyrControlModeCtrl::OnClickSelectMode(int index) {
    // The buttons can still be touched while the question shrinks; later taps end here.
    if (std::exchange(_isClick, true)) return;
    device().timeScale = 1;
    ui::chooseControls(ControllerType(index));
    ::Common::AnalysisParams params = ModeParams();
    // The report counts from 1: index 0 is sent as "C_1".
    params.Add("control_mode", format("C_{0}", index + 1));
    ::Common::StatUtil::onEvent("control_click", std::move(params));
    // Emptied before it runs, so that it can't be called a second time.
    ui::run(std::exchange(closeCallback, {}), index);
    dimmer->setActive(false);
    play(Shrink(*tranRoot).then([this] { ShowSoftTip(); }));
}

void VyrControlModeCtrl::ShowSoftTip() {
    constexpr float secondsToRead = 5;
    tranRoot->setActive(false);
    tranSoftTip->setActive(true);
    // The tip stands for 5 seconds and shrinks for half a second, in real time, before the view
    // goes.
    play(Shrink(*tranSoftTip).delayed(secondsToRead).then([this] { OnComplete(); }));
}

}  // namespace TolvanerUI
