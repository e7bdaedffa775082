/*
 * Opens the password dialog for one room address and, on enter, hands that address with the typed
 * password to the room manager.
 */
#include "lan/screens/room_password_view.h"

#include "lan/room/room_manager.h"
#include "lan/screens/openers.h"
#include "ui/common.h"

static const engine::Registered<NetworkRoomPasswordView> registered;

void UIHandler::ShowNetworkRoomPassworkView(Text /*password*/, Text uri) {
    ui::openDialog<NetworkRoomPasswordView>("UI/Network/NetworkRoomPasswordView")->uri = uri;
}

void NetworkRoomPasswordView::OnEnterClick() {
    NetworkDuelRoomManager::ActiveNewrokComponent().StartClient(uri, _inputPassword->text);
}
