// Opens the screens that the room's events call for.
#include "lan/room/room_manager.h"
#include "lan/screens/openers.h"
#include "lan/screens/room_join_view.h"
#include "lan/screens/way_out.h"
#include "ui/common.h"
#include "ui/home/home_page.h"

namespace lan {
namespace {

void showRoom() {
    NetworkRoomJoinView::TryHideUI();
    TolvanerUI::MainUI::VyrHomePageCtrl::Hide();
    UIHandler::ShowNetworkPage();
}

}  // namespace

/// Sits beside the room's manager.
class RoomScreens : public engine::Behaviour {
    void created() override {
        showLevelPass() = false;
        auto& room = object->need<NetworkDuelRoomManager>();
        // All without an owner, since the room's last events come when this is gone.
        room.onEntered.add(nullptr, showRoom);
        room.onRefused.add(nullptr, NetworkRoomJoinView::TellOfRefusal);
        room.onNotice.add(nullptr, [](const char* key) { UIHandler::ShowNotices(key); });
        room.onLeft.add(nullptr, leaveByChoice);
        room.onHostLost.add(nullptr, leaveForLostLine);
    }
};
BOOST_DESCRIBE_STRUCT(RoomScreens, (), ())

static const engine::Registered<RoomScreens> registeredScreens;

}  // namespace lan
