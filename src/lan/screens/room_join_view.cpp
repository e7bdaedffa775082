/*
 * Lists the rooms that discovery finds and turns a tap on one into an attempt to join. Replies are
 * merged by serverId and laid out on items that are reused. A tap compares versions, then either
 * knocks at once or first asks for a password. The outcome comes back through the static
 * TellOfRefusal() and TryHideUI(), which look up the open list and password dialog themselves.
 * Disabling the list stops the search and drops a pending knock.
 */
#include "lan/screens/room_join_view.h"

#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "lan/finding/reach.h"
#include "lan/room/room_manager.h"
#include "lan/screens/openers.h"
#include "lan/screens/room_password_view.h"
#include "lan/screens/type_select_view.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/reachability.h"
#include "ui/common.h"

namespace {

const engine::Registered<NetworkRoomJoinView> registered;
const engine::Registered<NetworkRoomJoinItem> registeredItem;

// The numbers are sent to analytics as they stand, so renumbering them would change what the
// reports mean.
enum class Outcome { entered = 1, full = 2, wrongPassword = 3 };

void reportJoining(Outcome outcome) { StatUtilEvent::OnEventPkClose("pk_joinwindow_close", int(outcome)); }

engine::Ref<NetworkRoomJoinView>& cacheNetworkRoomJoinView() { return engine::the<engine::Ref<NetworkRoomJoinView>>(); }

constexpr const char* unconnected = "Wifi/Tips/Unconnected";

bool isConnected() {
    using platform::Reachability;
    return engine::the<lan::Reach>().hasNetwork() &&
           engine::the<Reachability>().kind == Reachability::Kind::localNetwork;
}

// Only warns: refreshing and joining go on regardless.
void warnWithoutWifi() {
    if (!isConnected()) UIHandler::ShowNotices(unconnected);
}

}  // namespace

void NetworkRoomJoinItem::SetRoomData(const DiscoveryResponse& reply) {
    cacheResponse = reply;
    // At 1/2 the join button shows; at 2/2 the grey one takes its place.
    const bool hasRoom = reply.curPlayerCount < reply.maxPlayerCount;
    _txtRoomName->setText(reply.roomName);
    _txtRoomPeople->setText(engine::format("{0}/{1}", reply.curPlayerCount, reply.maxPlayerCount));
    _objLock->setActive(!reply.serverPassword.empty());
    _objJoinButton->setActive(hasRoom);
    _objGrayJoinButton->setActive(!hasRoom);
}

void NetworkRoomJoinItem::OnJoinClick() {
    // Comes before the password question, so that nobody types one for a room he cannot join.
    if (cacheResponse.netwrokVersion != ConfigsManager::getInstance().GetSystemConfig().NetworkVersion)
        return UIHandler::ShowNotices("WLANver/mismatch");
    warnWithoutWifi();
    if (cacheResponse.serverPassword.empty())
        NetworkDuelRoomManager::ActiveNewrokComponent().StartClient(cacheResponse.uri, "");
    else UIHandler::ShowNetworkRoomPassworkView(cacheResponse.serverPassword, cacheResponse.uri);
}

// A full room is refused here without knocking, and is reported as full.
void NetworkRoomJoinItem::OnGrayJoinClick() { NetworkRoomJoinView::TellOfRefusal(false); }

void NetworkRoomJoinView::TellOfRefusal(bool hadPassword) {
    UIHandler::ShowNotices("Wifi/Tips/Joinfail");
    // If the password dialog is still open, its field is made ready for another try.
    if (const auto* const question = ui::dialogLayer()->below<NetworkRoomPasswordView>())
        question->_inputPassword->edit();
    reportJoining(hadPassword ? Outcome::wrongPassword : Outcome::full);
}

void NetworkRoomJoinView::TryHideUI() {
    const engine::Ref<NetworkRoomJoinView> list = cacheNetworkRoomJoinView();
    // There may be no list, as when this phone hosts without having opened it; then nothing is
    // reported.
    if (!list) return;
    for (const auto* const question : ui::dialogLayer()->allBelow<NetworkRoomPasswordView>())
        question->object->destroy();
    reportJoining(Outcome::entered);
    list->_parent->Hide();
}

void NetworkRoomJoinView::start() {
    engine::logInfo("NetworkRoomJoinView Start");
    // Subscribes before the search begins in Refresh(), so that no reply is missed.
    NetworkDuelRoomManager::ActiveNewrokComponent().tolvanerNetworkDiscovery->OnServerFound.add(
        this, &NetworkRoomJoinView::OnDiscoveredServer);
    Refresh();
    cacheNetworkRoomJoinView() = this;
    StatUtilEvent::OnEventTypeSelectShow("pk_joinwindow_show");
}

void NetworkRoomJoinView::disabled() {
    // Uses instance(), because ActiveNewrokComponent() would make a new room just to close the
    // list.
    NetworkDuelRoomManager* const room = NetworkDuelRoomManager::instance();
    if (!room) return;
    room->tolvanerNetworkDiscovery->StopSearch();
    room->CancelJoining();
}

void NetworkRoomJoinView::OnRefreshClick() {
    ui::rebound(_transRefreshButton, [this] { Refresh(); });
}

void NetworkRoomJoinView::Refresh() {
    warnWithoutWifi();
    // Old rooms go at once, and come back only if they answer the new search.
    discoveredServers.clear();
    ShowRooms();
    NetworkDuelRoomManager::ActiveNewrokComponent().tolvanerNetworkDiscovery->StartDiscovery();
}

void NetworkRoomJoinView::OnDiscoveredServer(const DiscoveryResponse& reply) {
    // A known room is updated in its own row, for instance when its player count changes. A new
    // one goes to the end, and is dropped once mostRooms are listed.
    const auto known = std::ranges::find(discoveredServers, reply.serverId, &DiscoveryResponse::serverId);
    if (known != discoveredServers.end()) *known = reply;
    else if (discoveredServers.size() < mostRooms) discoveredServers.push_back(reply);
    ShowRooms();
}

void NetworkRoomJoinView::ShowRooms() {
    // Items are added but never removed. With five items and three rooms, the last two are hidden
    // and wait to be reused.
    while (_networkJoinItems.size() < discoveredServers.size())
        _networkJoinItems.push_back(ui::openUnder<NetworkRoomJoinItem>(_transContent, _joinItemprefab));
    for (std::size_t i = 0; i < _networkJoinItems.size(); ++i) {
        _networkJoinItems[i]->object->setActive(i < discoveredServers.size());
        if (i < discoveredServers.size()) _networkJoinItems[i]->SetRoomData(discoveredServers[i]);
    }
    // An empty list thus tells a missing connection from a lack of rooms.
    _txtNoRooms->setKey(isConnected() ? "Label/Online/NoRooms" : unconnected);
    _objNoRooms->setActive(discoveredServers.empty());
}
