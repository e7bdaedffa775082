// Attempts, the room, and the ways out. The lobby and the ways in are in matchmaker_lobby.cpp.
#include "online/session/matchmaker.h"

#include "data/duel/game_manager.h"
#include "engine/core.h"
#include "engine/storage/preferences.h"
#include "framework/audio/audio_manager.h"
#include "online/match/fusion_game_manager.h"
#include "online/session/player_registry.h"
#include "platform/analytics/stat_util_event.h"

using engine::Scenes;
using engine::the;
using PageType = GameManager::PageType;

namespace {

constexpr const char* regionKey = "regionPref";

}  // namespace

Matchmaker::Matchmaker() {
    // A stored code that is not among optionsValues is refused. The region then stays empty until
    // an attempt has findRegion choose one.
    SetRegion(the<engine::Preferences>().getString(regionKey));
    the<Scenes>().onLoaded.add(this, &Matchmaker::sceneLoaded);
}

Matchmaker& Matchmaker::Instance() { return the<Matchmaker>(); }

bool Matchmaker::SetRegion(std::string_view code) {
    if (std::ranges::find(optionsValues, code) == optionsValues.end()) return false;
    if (code == region_) return true;
    region_ = code;
    // The old client belongs to the old region's hubs; client() makes the next one when it is
    // needed. Choosing the same region again returns earlier and keeps client and lobby.
    client_ = nullptr;
    forgetLobby();
    return true;
}

void Matchmaker::TryChangeServer(std::string_view code) {
    if (!SetRegion(code)) return;
    the<engine::Preferences>().setString(regionKey, code);
    TryJoinLobby();
}

// The ways in all pass through here. What came before is ended first, and onWaiting follows only
// then, because TryShutDown raises onWaitingOver. The routine runs inside inRegion and can count
// on a region being chosen.
void Matchmaker::attempt(const char* textKey, engine::Routine routine) {
    endAttempt();
    if (session_) {
        TryShutDown();
        onHome();  // or nothing would be there if the attempt fails
    }
    onWaiting(textKey);
    attempt_ = the<engine::Schedule>().run(this, inRegion(std::move(routine)));
}

void Matchmaker::endAttempt() {
    attempt_.cancel();
    onWaitingOver();
}

void Matchmaker::Cancel() {
    endAttempt();
    // A guest who waits for the host's greeting has a session already, and the cancelled routine
    // can no longer end it.
    if (session_) session_->object->destroy();
}

void Matchmaker::fail(const char* textKey) {
    onWaitingOver();
    onFailed(textKey);
}

void Matchmaker::report(const char* event, const std::string& first, const std::string& second) const {
    StatUtilEvent::OnOnlineEvent(event, region_, first, second);
}

void Matchmaker::enterRoom() {
    onWaitingOver();
    forgetLobby();
    onEntered();
}

// After a match. The router has to see first that the home page is not wanted.
void Matchmaker::sceneLoaded() {
    if (!isInRoom() || !online::isInMenus()) return;
    Audio::AudioManager::Instance().PlayBGAudio("MainBackgroundSong");
    session_->after(
        0,
        [this] {
            // Reading the wish for the room page also uses it up, so a later load of the menus
            // does not enter the room again by it.
            if (std::exchange(GameManager::Instance().backPageType, PageType::FUN_PATTERN_PAGE) ==
                PageType::FUSION_PAGE)
                enterRoom();
        },
        engine::Clock::real);
}

void Matchmaker::StartGame() {
    if (!isInRoom() || !isHost() || PlayerRegistry::CountPlayers() < PlayerRegistry::CAPACITY) return;
    GameState& state = FusionGameManager::State();
    // Only from Room, so a second press while the match loads changes nothing.
    if (state.Current == GameState::EGameState::Room) state.Server_SetState(GameState::EGameState::Loading);
}

void Matchmaker::KickGuest() {
    if (isInRoom() && isHost()) session_->line()->kick();
}

void Matchmaker::GiveUpPartner() {
    if (isInRoom()) session_->line()->giveUpPartner();
}

void Matchmaker::LeaveSession() {
    showBackMainAD = true;
    TryShutDown();
}

void Matchmaker::TryShutDown() {
    endAttempt();
    forgetLobby();
    onLeft();
    if (!session_) return;
    GameManager::Instance().backPageType = PageType::FUN_PATTERN_PAGE;
    if (online::isInMenus()) return session_->object->destroy();
    // The fight keeps its records while it stands. The menus' router ends the rest, and opens the home page.
    session_->hangUp();
    the<Scenes>().load("Main");
}

// Reasons other than a kick or a disbanded room are told as a lost connection. The delay runs on
// session_, so resultIsShown may be true only while there is one; watchLobby, which ends without a
// room, passes false.
void Matchmaker::sessionEnded(hub::Failure why, bool resultIsShown) {
    tips = why == hub::Failure::kicked      ? "UI/ONLINE/ROOM/KICKED"
           : why == hub::Failure::disbanded ? "UI/ONLINE/ROOMACT/Disbanded"
                                            : "UI/ONLINE/ROOMACT/DisConnected";
    if (why == hub::Failure::kicked) report("online_backtomain", "1");
    if (resultIsShown) session_->after(4, [this] { goHome(); });
    else goHome();
}

void Matchmaker::goHome() {
    LeaveSession();
    if (!online::isInMenus()) return;
    onHome();
    // If that page was open already, it has not asked.
    if (!tips.empty()) CheckNetworkTip();
}

// A tip goes before the ad, which keeps its flag for a later call. The exchange empties the tip,
// so it is told once.
void Matchmaker::CheckNetworkTip() {
    if (tips.empty()) CheckNetworkAD();
    else onFailed(std::exchange(tips, ""));
}

void Matchmaker::CheckNetworkAD() {
    // Taken down as it is read, so one LeaveSession brings one ad at most.
    if (std::exchange(showBackMainAD, false)) onBackMainAD();
}
