/*
 * Asks two players how they want to meet and opens the page or view for the answer. The level
 * needed for online play is fetched once on creation; lock, greyed picture and the online button
 * all go by it. The close callback is run here, or handed on, when a choice leads to another view,
 * and the dialog then destroys itself.
 */
#include "ui/stage/pages/two_player_select_view.h"

#include "framework/audio/audio_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/config/remote_config_manager.h"
#include "ui/common.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/common/networks/online_hooks.h"
#include "ui/stage/openers.h"

namespace {

const engine::Registered<TwoPlayerSelectView> registered;

// An unlock level of this height or more means that online play is closed for everybody.
constexpr int serverClosedLevel = 999;

// The numbers themselves go into the analytics event, so they must not be renumbered.
enum class Choice { local = 1, wifi = 2, none = 3 };

void report(Choice choice) { StatUtilEvent::OnEventPkClose("pk_localorwifi_close", int(choice)); }

}  // namespace

void UIHandler::ShowTwoPlayerSelectView(Callback closeEvent) {
    ui::openDialog<TwoPlayerSelectView>("UI/Network/TwoPlayerSelectView")->_onCloseEvent = std::move(closeEvent);
}

void TwoPlayerSelectView::created() {
    // Must come before the calls of IsOnlineLocked, which compares against this field.
    _unlockLevel = Common::RemoteConfigManager::GetInstance().GetFusionOnlineLevel();
    _imgOnline->grey = IsOnlineLocked();
    _objOnlineLock->setActive(IsOnlineLocked());
    _txtunlocklevel->setKey("Label/Level", {std::to_string(_unlockLevel)});
    StatUtilEvent::OnEventTypeSelectShow("pk_localorwifi_show");
}

bool TwoPlayerSelectView::IsOnlineLocked() const {
    return Game::PlayerGradeManager::GetInstance().Level() < _unlockLevel;
}

void TwoPlayerSelectView::OnLocalClick() {
    UIHandler::ShowFunTwoPlayerPage();
    report(Choice::local);
    ui::run(_onCloseEvent);
    object->destroy();
}

void TwoPlayerSelectView::OnWifiClick() {
    ui::LanHooks& lan = engine::the<ui::LanHooks>();
    lan.StopHostOrClient();
    // The callback is handed on instead of being run, since the network choice is still open.
    lan.ShowNetworkTypeSelectView(_onCloseEvent);
    report(Choice::wifi);
    object->destroy();
}

void TwoPlayerSelectView::OnOnlineClick() {
    // Asked before the lock, or players below that level would be told to reach it.
    if (_unlockLevel >= serverClosedLevel) {
        engine::the<ui::OnlineHooks>().ShowOnlineServerCloseView();
    } else if (IsOnlineLocked()) {
        Audio::AudioManager::Instance().PlayAudioEffect("Error");
        UIHandler::ShowNotices("FusionOnlineLevel", "", {_unlockLevel});
        // Keeps the dialog open for another choice. At an unlock level of 5, a player of level 4
        // ends here and one of level 5 gets to the lobby.
        return;
    } else {
        engine::the<ui::OnlineHooks>().ShowOnlineLobbyView();
        ui::run(_onCloseEvent);
    }
    object->destroy();
}

void TwoPlayerSelectView::OnCloseClick() {
    report(Choice::none);
    object->destroy();
}
