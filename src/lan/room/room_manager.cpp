/*
 * Takes a LAN game through its states on either phone. A host listens and admits one guest through
 * door_, a guest knocks through knock_, and on both sides the agreed stream ends up in line_ with
 * the Link opened on it. frame() drives the knock and the door. Rules and scene changes go out
 * through show and are carried out in the Rpc methods, while state_ decides which calls still
 * count. Leaving goes through StopHostOrClient(), which either ends the room at once or waits for
 * the fight's scene to be cleared.
 */
#include "lan/room/room_manager.h"

#include "battle/settings/game_setting_helper.h"
#include "data/duel/game_manager.h"
#include "data/player/checked_choices.h"
#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "engine/network/link.h"
#include "framework/audio/audio_manager.h"
#include "lan/finding/reach.h"
#include "platform/analytics/stat_util_event.h"

using engine::Link;
using engine::Scenes;
using engine::the;

namespace {

const engine::Registered<NetworkDuelRoomManager> registered;

GameSetting& switchOf(GameSettingType type) { return *GameSettingHelper::Instance().TryGetGameSetting(type); }

double realTime() { return engine::device().time(engine::Clock::real); }

}  // namespace

NetworkDuelRoomManager* NetworkDuelRoomManager::instance() { return the<engine::Ref<NetworkDuelRoomManager>>(); }

// created() stores the new copy, so the next instance() finds it. It is placed under kept()
// because the room has to outlast the scene loads into a match and back.
NetworkDuelRoomManager& NetworkDuelRoomManager::ActiveNewrokComponent() {
    if (instance()) return *instance();
    return engine::device().copy("Network/NetworkBasePrefab", &the<Scenes>().kept())->need<NetworkDuelRoomManager>();
}

bool NetworkDuelRoomManager::NetworkPlayerIsReady(bool showTips) {
    const NetworkDuelRoomManager* const room = instance();
    const bool isReady = room && room->state_ == State::inRoom && room->localReady;
    if (isReady && showTips) room->onNotice("Wifi/Tips/Ready");
    return isReady;
}

// Goes by the loaded scene, not by state_: the two differ while a load is pending, since state_
// changes first.
bool NetworkDuelRoomManager::IsUseCommodTimeScale() const { return the<Scenes>().name() == GameplayScene; }

void NetworkDuelRoomManager::created() {
    the<engine::Ref<NetworkDuelRoomManager>>() = this;
    for (const auto& slot : roomSlots) engine::Group::form(*slot->object, {engine::Address::player, slot->index});
    engine::Group::form(*object, {engine::Address::room});
    the<Link>().onLost.add(this, &NetworkDuelRoomManager::onLineLost);
    the<Scenes>().onLoaded.add(this, &NetworkDuelRoomManager::onSceneLoaded);
    // Completes a stop that StopHostOrClient() put off while the fight's scene stood. The state
    // check keeps ordinary scene changes from ending a live room.
    the<Scenes>().onCleared.add(this, [this] {
        if (state_ == State::stopped) end();
    });
}

// ---- coming in

bool NetworkDuelRoomManager::CreatePlayerRoom(const std::string& roomName, const std::string& password) {
    if (state_ != State::idle) return false;
    // A knock left over from the list could still be admitted in frame() and open a guest's line
    // on a phone that has become the host.
    CancelJoining();
    auto port =
        the<net::Network>().listen({the<lan::Reach>().loopbackOnly ? "127.0.0.1" : "0.0.0.0"}, lan::Door::places);
    TolvanerNetworkDiscovery& discovery = *tolvanerNetworkDiscovery;
    // The port is tested first because its number is what gets advertised. On failure state_ and
    // door_ are unchanged, so the player may try again.
    if (!port || !discovery.AdvertiseServer(port->number())) {
        onNotice("SERVER/ERROR");
        return false;
    }
    discovery.tolvanerRoomName = roomName;
    discovery.tolvanerServerPassword = password;
    discovery.tolvanerCurPlayerCount = 1;
    // door_ has to be set before startClient(), which asks isHost() whether to show the rules and
    // which slot is its own.
    door_.emplace(std::move(port), password);
    startClient();
    return true;
}

void NetworkDuelRoomManager::StartClient(const std::string& uri, const std::string& password) {
    const auto host = lan::endpointOf(uri);
    // An unreadable uri, a knock under way or a state other than idle ends the call without a
    // notice.
    if (state_ != State::idle || knock_ || !host) return;
    knock_.emplace(the<net::Network>().dial(*host), password, realTime());
    knockedWithPassword_ = !password.empty();
}

void NetworkDuelRoomManager::frame() {
    if (knock_) awaitAnswer(realTime());
    if (!door_) return;
    // Just after a match state_ is inRoom again while the fight's scene still stands, so the scene
    // is tested as well. The door is turned even with no place free, and is told so.
    const bool hasRoom = !line_ && state_ == State::inRoom && !IsUseCommodTimeScale();
    if (auto line = door_->turn(realTime(), hasRoom)) admit(std::move(line));
}

void NetworkDuelRoomManager::awaitAnswer(double now) {
    const lan::Knock::Answer answer = knock_->turn(now);
    if (answer == lan::Knock::Answer::none) return;
    if (answer == lan::Knock::Answer::admitted) {
        // The line opens before startClient(), because entering the room sends this player's
        // record to the host.
        openLine(knock_->takeLine());
        startClient();
    } else {
        onRefused(knockedWithPassword_);
    }
    // Cleared only after the answer is handled, so a StartClient() made from within onRefused does
    // nothing.
    knock_.reset();
}

// The guest begins with empty choices, so the host repeats his own record and the rules, once the
// line is open to carry them.
void NetworkDuelRoomManager::admit(std::shared_ptr<net::Stream> line) {
    openLine(std::move(line));
    tolvanerNetworkDiscovery->tolvanerCurPlayerCount = 2;
    selfRoomPlayer().showToNewcomer();
    showRules();
}

void NetworkDuelRoomManager::openLine(std::shared_ptr<net::Stream> line) {
    line_ = std::move(line);
    the<Link>().open(line_, Link::Rule::hostDecides, isHost() ? 0 : 1);
}

void NetworkDuelRoomManager::startClient() {
    state_ = State::inRoom;
    // Clears the last room's choices, and must come before enterRoom() and the rules fill them
    // anew.
    lan::duelData() = {};
    letTimeRun();
    if (isHost()) showRules();
    enterRoom();
}

// ---- the room

void NetworkDuelRoomManager::enterRoom() {
    selfRoomPlayer().CmdPlayerData();
    onEntered();
}

void NetworkDuelRoomManager::SetMap(int mapId) {
    UserDataManager::GetInstance().networkDuelData.SetMap(mapId);
    showRules();
}

void NetworkDuelRoomManager::SetSwitch(GameSettingType type, bool isOn) {
    switchOf(type).SetToggle(isOn);
    showRules();
}

void NetworkDuelRoomManager::showRules() {
    std::vector<int> gameSettingIsOn;
    for (const GameSettingType type : switches) gameSettingIsOn.push_back(switchOf(type).IsOpen());
    show<&NetworkDuelRoomManager::RpcRules>(UserDataManager::GetInstance().networkDuelData.Map(), gameSettingIsOn);
}

// Lays the host's rules over the saved switches as temporary flags, which StopHostOrClient() drops
// again, so the guest's own settings survive.
void NetworkDuelRoomManager::RpcRules(int mapId, const std::vector<int>& gameSettingIsOn) {
    lan::duelData()._map = checked::map(mapId);
    // Values are matched to switches by position, up to the shorter list: {1, 0} opens the first,
    // closes the second and leaves the third as it was.
    for (std::size_t i = 0; i < std::min(switches.size(), gameSettingIsOn.size()); ++i)
        switchOf(switches[i]).SetTempFlag(gameSettingIsOn[i] ? GameSetting::open : GameSetting::closed);
    onRulesChanged();
}

// ---- into the match and back

void NetworkDuelRoomManager::StartGame() {
    if (state_ != State::inRoom) return;
    if (allPlayersReady()) show<&NetworkDuelRoomManager::RpcChangeScene>(true);
    else onNotice("Wifi/Tips/Unready");
}

void NetworkDuelRoomManager::RpcChangeScene(bool toMatch) {
    // A repeated order is dropped here, as is one that arrives after this phone has left.
    if (!isInRoom() || toMatch == isGaming()) return;
    state_ = toMatch ? State::inMatch : State::inRoom;
    // Readiness lapses on the way in and on the way back, so the guest has to press again before
    // another match.
    localReady = false;
    roomSlots[1]->RpcSetReady(false);
    letTimeRun();
    if (toMatch) GameManager::Instance().startDuel();
    the<Scenes>().load(toMatch ? GameplayScene : MainSceneName);
}

void NetworkDuelRoomManager::onSceneLoaded() {
    // Loading the fight finds state_ at inMatch and stops here; the return to the room goes on.
    if (state_ != State::inRoom) return;
    letTimeRun();
    Audio::AudioManager::Instance().PlayBGAudio("MainBackgroundSong");
    enterRoom();
    if (!roomSlots[1]->isPresent()) onNotice("Label/Lan/Lost");  // or the match would have ended for no reason
    if (!isHost()) StatUtilEvent::OnEventPkClose("pk_wifi_backtoroom", 1);
}

// ---- leaving

void NetworkDuelRoomManager::OnRoomBackHome() {
    if (!isInRoom()) return;
    // Read now, because StopHostOrClient() may clear door_, after which isHost() is false.
    const bool wasHost = isHost();
    if (wasHost && isGaming()) {
        show<&NetworkDuelRoomManager::RpcChangeScene>(false);
        return StatUtilEvent::OnEventPkClose("pk_wifi_backtoroom", 1);
    }
    StopHostOrClient();
    onLeft(wasHost);
}

void NetworkDuelRoomManager::onLineLost() {
    // Once state_ is stopped, or line_ has been hung up, a lost line is no news.
    if (!line_ || !isInRoom()) return;
    if (isHost()) return onGuestGone();
    StopHostOrClient();
    onHostLost();
}

void NetworkDuelRoomManager::onGuestGone() {
    hangUp();
    tolvanerNetworkDiscovery->tolvanerCurPlayerCount = 1;
    roomSlots[1]->vacate();
    letTimeRun();
    if (!isGaming()) return;
    // Called directly, not shown, since the line is already hung up.
    RpcChangeScene(false);
    StatUtilEvent::OnEventPkClose("pk_wifi_backtoroom", 2);
}

// No pause outlives a match, and a host who waits with his window minimised goes on answering.
void NetworkDuelRoomManager::letTimeRun() const {
    engine::device().timeScale = 1;
    if (isInRoom() || the<Link>().isOpen()) engine::device().sharedTimeScale = 1;
    else engine::device().sharedTimeScale.reset();
}

void NetworkDuelRoomManager::StopHostOrClient() {
    if (isGaming() && !IsUseCommodTimeScale()) the<Scenes>().load(MainSceneName);  // the match was about to load
    // Set before the line closes, so that onLineLost() ignores the closing and onCleared can
    // finish the work.
    state_ = State::stopped;
    letTimeRun();
    for (const GameSettingType type : switches) switchOf(type).DropTempFlag();
    // While the fight's scene stands, the link stays tied to its dead line: alone, a guest would take over the fight.
    if (line_ && IsUseCommodTimeScale()) line_->close();
    else end();
}

void NetworkDuelRoomManager::end() {
    hangUp();
    knock_.reset();
    door_.reset();
    tolvanerNetworkDiscovery->StopDiscovery();
    object->destroy();
}

void NetworkDuelRoomManager::hangUp() {
    if (!line_) return;
    the<Link>().close();
    // line_ is emptied before the stream closes, so a further hangUp(), such as the one from
    // destroyed(), stops at the check above.
    std::exchange(line_, nullptr)->close();
}
