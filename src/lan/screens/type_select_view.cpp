/*
 * Opens and closes the hosting windows and reports what the player did to the statistics. The
 * wider window derives from the plain one, so both share the default room name and the creation
 * step. It adds a callback for its opener, which runs on hiding but not when the player leaves.
 */
#include "lan/screens/type_select_view.h"

#include "engine/services/language.h"
#include "lan/room/room_manager.h"
#include "lan/screens/openers.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/profile/player_names.h"

namespace {

const engine::Registered<NetworkTypeSelectView> registered;
const engine::Registered<NetworkRoomSettingView> registeredSettingView;

enum class Hosting { open = 1, withPassword = 2, none = 3 };

void reportHosting(Hosting how) { StatUtilEvent::OnEventPkClose("pk_hostwindow_close", int(how)); }

}  // namespace

void UIHandler::ShowNetworkTypeSelectView(Callback closeEvent) {
    ui::openDialog<NetworkTypeSelectView>("UI/Network/NetworkTypeSelectView")->_onCloseEvent = std::move(closeEvent);
}

void NetworkRoomSettingView::created() {
    const std::string name = ui::playerName(/*isFirst*/ true);
    _inputRoomName->setQuietly(engine::format(engine::the<engine::Language>().text("Label/Lan/RoomOf"), name));
    StatUtilEvent::OnEventTypeSelectShow("pk_hostwindow_show");
}

void NetworkRoomSettingView::OnCreateClick() {
    const std::string name = _inputRoomName->text, password = _inputPassword->text;
    // On false the window stays open with its text, and nothing is reported.
    if (!NetworkDuelRoomManager::ActiveNewrokComponent().CreatePlayerRoom(name, password)) return;
    reportHosting(password.empty() ? Hosting::open : Hosting::withPassword);
    object->destroy();
}

void NetworkRoomSettingView::OnCloseClick() {
    object->destroy();
    reportHosting(Hosting::none);
}

void NetworkTypeSelectView::created() {
    StatUtilEvent::OnEventTypeSelectShow("pk_hostorjoin_show");
    // The override hides the base step, which fills in the room's name; so this window reports
    // both show events.
    NetworkRoomSettingView::created();
}

void NetworkTypeSelectView::Hide() {
    // Must come before the destruction, since the callback is a member of this window.
    ui::run(_onCloseEvent);
    object->destroy();
}

void NetworkTypeSelectView::OnLeaveClick() {
    object->destroy();
    StatUtilEvent::OnEventPkClose("pk_hostorjoin_close", int(Hosting::none));
}
