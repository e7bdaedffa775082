#include "lan/screens/room_password_view.h"

#include "lan/room/room_manager.h"
#include "ui/common.h"

static const engine::Registered<NetworkRoomPasswordView> registered;

void UIHandler::ShowNetworkRoomPassworkView(Text /*password*/, Text uri) {
    const auto view = ui::openDialog<NetworkRoomPasswordView>("UI/Network/NetworkRoomPasswordView");
    view->uri = uri;
    view->_inputPassword->edit();
}

void NetworkRoomPasswordView::OnEnterClick() {
    NetworkDuelRoomManager::ActiveNewrokComponent().StartClient(uri, _inputPassword->text);
}
