#include "online/session/session.h"

#include "engine/core.h"
#include "engine/network/link.h"
#include "online/match/fusion_game_begin.h"
#include "online/match/fusion_game_manager.h"
#include "online/session/player_registry.h"

namespace online {

using engine::device;
using engine::Link;
using engine::Scenes;
using engine::the;

namespace {

bool isInRoomState() { return FusionGameManager::State().Current == GameState::EGameState::Room; }

// Also without a partner: a minimised window must go on turning the line.
void keepTimeRunning() { device().sharedTimeScale = 1; }

}  // namespace

bool isInMenus() { return the<Scenes>().name() == "Main" && !the<Scenes>().aboutToSwitch(); }

Session& Session::make(std::unique_ptr<hub::RoomLine> line) {
    Session& session = *device().make("Session", &the<Scenes>().kept()).add<Session>();
    session.code_ = line->code();
    session.isHost_ = line->isHost();
    session.line_ = std::move(line);
    return session;
}

void Session::begin() {
    keepTimeRunning();
    device().onReceive.add(this, &Session::turn);
    the<Link>().onLost.add(this, &Session::losePartner);
    // The link comes first, or a guest would take the room for his own to decide.
    const auto host = isHost_ ? nullptr : line_->takePartner();
    if (host) the<Link>().open(host, Link::Rule::ownersDecide, 1);
    FusionGameManager::make(*object);

    PlayerObject& own = makeRecord(isHost_ ? 0 : 1);
    PlayerRegistry::Instance().local = &own;
    own.InitData();
    own.RpcServer_Init();
    hasPartner_ = host != nullptr;
    if (host) partner_ = &makeRecord(0);
}

void Session::disabled() {
    the<Link>().close();
    device().sharedTimeScale.reset();
    hangUp();
}

void Session::turn() {
    if (!line_) return;
    line_->turn();
    followState();
    // While there is a partner the link tells of his end, after the last that he has said.
    if (hasPartner_) return;
    if (const auto failure = line_->end()) {
        hangUp();
        onEnded(*failure, resultIsShown_);
    } else if (isInRoom_) {
        if (partner_) forgetPartner();
        else if (auto guest = line_->takePartner()) meet(std::move(guest));
    }
}

void Session::followState() {
    const bool inRoom = isInRoomState() && isInMenus();
    if (std::exchange(isInRoom_, inRoom) == inRoom) return;
    resultIsShown_ = false;
    if (isHost_) line_->setOpen(inRoom);
    if (!inRoom) PlayerObject::Local()->set(&Card::IsReady, false);
}

PlayerObject& Session::makeRecord(int seat) {
    engine::Object& record = device().make("Player", object);
    PlayerObject& player = *record.add<PlayerObject>();
    engine::Group::form(record, {engine::Address::player, seat});
    return player;
}

// The rules go first: the guest opens his room page when he has the host's record.
void Session::meet(std::shared_ptr<net::Stream> guest) {
    the<Link>().open(std::move(guest), Link::Rule::ownersDecide, 0);
    hasPartner_ = true;
    partner_ = &makeRecord(1);
    FusionGameManager::Instance()->greet();
    PlayerObject::Local()->RpcServer_Init();
}

void Session::losePartner() {
    hasPartner_ = false;
    if (!line_ || line_->end() == hub::Failure::noLine || isInRoomState()) return;
    otherLeftMatch();
    using State = GameState::EGameState;
    const State state = FusionGameManager::State().Current;
    // Also in `Game`: the guest has counted the last point, and the host was gone before he could say `Postgame`.
    resultIsShown_ = state == State::Result || state == State::Game || state == State::Postgame;
}

void Session::forgetPartner() {
    the<Link>().close();
    keepTimeRunning();
    const bool wasKnown = PlayerRegistry::GetPlayer(1) != nullptr;
    partner_->object->destroy();
    if (wasKnown) PlayerRegistry::Instance().OnPlayerLeft(1);
}

}  // namespace online
