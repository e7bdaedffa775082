/*
 * Shows one listed room in a row and asks the matchmaker to join it when tapped. Filling a row
 * also stores the room's code, which is all the tap needs later.
 */
#include "online/lobby/lobby_item.h"

#include "online/session/matchmaker.h"
#include "online/session/player_registry.h"
#include "ui/common.h"

namespace {

const engine::Registered<OnlineLobbyItem> registered;

std::string signalOf(int ping) {
    constexpr int barIsLostAt[] = {60, 120, 200};
    // One bar is sure, and each limit above the ping adds another: 50 gives 4, 60 gives 3, 150
    // gives 2 and 200 gives 1.
    return engine::format("icons/i_signal_{0}",
                          1 + std::ranges::count_if(barIsLostAt, [=](int at) { return ping < at; }));
}

}  // namespace

void OnlineLobbyItem::SetData(const hub::Listing& info) {
    // The row may have been hidden on a shorter page.
    object->setActive(true);
    code_ = info.code;
    _txtRoomName->setText(info.name);
    _txtRoomPeople->setText(engine::format("{0}/{1}", info.players, PlayerRegistry::CAPACITY));
    if (info.isOpen) _txtStatus->setText(engine::format("{0}ms", info.ping));
    else _txtStatus->setKey("UI/ONLINE/LOBBY/Fighting");
    statusIcon->picture = info.isOpen ? signalOf(info.ping) : "icons/i_fight";
    _objJoinButton->setActive(info.isJoinable());
    _objGrayJoinButton->setActive(!info.isJoinable());
}

// The room that was tapped, also if a new list comes during the bounce.
void OnlineLobbyItem::OnJoinBtnClick() {
    ui::rebound(_objJoinButton, [code = code_] { Matchmaker::Instance().TryJoinSession(std::to_string(code)); });
}
