// The lobby, and the ways from it into a room.
#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "engine/services/parse.h"
#include "engine/services/random.h"
#include "engine/services/utf8_check.h"
#include "hub/player/survey.h"
#include "online/session/hub_settings.h"
#include "online/session/matchmaker.h"
#include "online/session/player_registry.h"
#include "ui/profile/player_names.h"

using engine::nextFrame;
using engine::Routine;
using engine::the;
using hub::Entrance;
using hub::Failure;

namespace {

constexpr float secondsBetweenLists = 5;

double realTime() { return engine::device().time(engine::Clock::real); }

unsigned drawSeed() { return the<engine::LooksRandom>().range(0, std::numeric_limits<int>::max()); }

const char* textOf(Failure failure) {
    switch (failure) {
        case Failure::noSuchRoom: return "UI/ONLINE/LOBBY/JOINING/NOROOM";
        case Failure::roomFull:
        // A room in play gets the same text as a full one.
        case Failure::playing: return "UI/ONLINE/LOBBY/JOINING/FULL";
        case Failure::otherVersion: return "WLANver/mismatch";
        case Failure::hubFull: return "SERVER/CCUMAX";
        default: return "SERVER/ERROR";
    }
}

}  // namespace

Matchmaker::Client Matchmaker::clientOf(std::string_view region) const {
    return std::make_shared<hub::Client>(the<net::Network>(), the<online::HubSettings>().regionOf(region),
                                         ConfigsManager::getInstance().GetSystemConfig().NetworkVersion);
}

Matchmaker::Client Matchmaker::client() {
    // Made at first use and kept until SetRegion drops it. The routines hold a shared pointer of
    // their own, so a change of region does not take the client from under them.
    if (!client_) client_ = clientOf(region_);
    return client_;
}

void Matchmaker::TryJoinLobby() { attempt("SERVER/CONNECTING", joinLobby()); }

void Matchmaker::TryReJoinLobby() {
    if (realTime() < _tempRefreshTime) return;
    // A call at 100 s moves the limit to 105 s, and one at 103 s does nothing. TryJoinLobby called
    // directly does not move it.
    _tempRefreshTime = realTime() + secondsBetweenLists;
    TryJoinLobby();
}

// Asks all at once; of those that have the same hubs, only the first. If none answers, none is chosen.
Routine Matchmaker::findRegion() {
    struct Runner {
        const char* code;
        Client client;
        hub::Survey survey;
    };
    std::vector<Runner> runners;
    for (const char* const code : optionsValues) {
        const Client client = clientOf(code);
        // With an override in HubSettings all codes lead to the same hubs, so only the first,
        // "asia", is asked.
        if (std::ranges::none_of(runners, [&](const Runner& other) { return other.client->region == client->region; }))
            runners.push_back({code, client, {*client, drawSeed()}});
    }
    for (bool anyRuns = true; anyRuns;) {
        anyRuns = false;
        for (Runner& runner : runners) {
            // The |= asks isOver of this runner even when an earlier one is known to be running;
            // || would skip the call.
            anyRuns |= !runner.survey.isOver(realTime());
            if (runner.survey.lists() == 0) continue;
            // The first region found with a list wins; if two have one in the same frame, the
            // order of optionsValues decides.
            SetRegion(runner.code);
            co_return;
        }
        if (anyRuns) co_await nextFrame();
    }
    // No list has come, but full hubs did answer. Their region is chosen, so that the attempt goes
    // on there and tells of its own failure instead of silence. If several are full, the last one
    // stays.
    for (const Runner& runner : runners)
        if (runner.survey.failure() == Failure::hubFull) SetRegion(runner.code);
}

// A region found here is set for this run only and not stored. If it is still empty after the
// search, the routine is never started.
Routine Matchmaker::inRegion(Routine routine) {
    if (region_.empty()) co_await findRegion();
    if (region_.empty()) failToJoinLobby(Failure::noLine);
    else co_await std::move(routine);
}

void Matchmaker::failToJoinLobby(Failure why) {
    const bool isSilence = why == Failure::noLine;
    showSessions(isSilence ? Answer::silence : Answer::awaited);
    report("online_error", why == Failure::hubFull ? "0" : "1");
    // With the lobby open, its page tells the player what to do by Answer::silence, so only the
    // waiting ends. Otherwise the failure is told as a message.
    if (isSilence && _lobbyView) onWaitingOver();
    else fail(textOf(why));
}

Routine Matchmaker::joinLobby() {
    // The watcher of an earlier visit must stop, or two would write the same list.
    lobby_.cancel();
    const Client client = this->client();
    const unsigned visit = drawSeed();
    hub::Survey survey(*client, visit);
    while (!survey.isOver(realTime()) && survey.lists() == 0) co_await nextFrame();
    if (survey.lists() == 0) co_return failToJoinLobby(survey.failure());
    onWaitingOver();
    onLobbyConnected();
    // The survey is handed over at its first list, perhaps unfinished, so the player sees rooms
    // while other hubs may still answer. The visit number goes along for the later surveys.
    lobby_ = the<engine::Schedule>().run(this, watchLobby(client, visit, std::move(survey)));
}

// The first list is shown as it comes in; later ones whole, or rooms would flicker.
Routine Matchmaker::watchLobby(Client client, unsigned visit, hub::Survey survey) {
    int shown = 0;
    for (bool isOver = false; !isOver;) {
        isOver = survey.isOver(realTime());
        // Compares the number of lists with that of the last frame. As shown starts at 0, the list
        // that joinLobby waited for is shown at once.
        if (std::exchange(shown, survey.lists()) != survey.lists()) showSessions(Answer::list, survey.rooms());
        co_await nextFrame();
    }
    report("online_lobbyin", std::to_string(sessions_.size()),
           std::to_string(UserDataManager::GetInstance().settingSaveData.ticketNum));

    // Two silent surveys in a row end the lobby, but not while an attempt runs, because
    // sessionEnded would cancel it.
    for (int silences = 0; silences < 2 || attempt_.running();) {
        // After a silence the next survey starts without the usual 5 s.
        co_await engine::waitSeconds(silences > 0 ? 0 : secondsBetweenLists, engine::Clock::real);
        survey = hub::Survey(*client, visit);
        while (!survey.isOver(realTime())) co_await nextFrame();
        // A list, or a failure other than noLine, sets the count back to 0.
        silences = survey.lists() == 0 && survey.failure() == Failure::noLine ? silences + 1 : 0;
        showSessions(survey.lists() == 0 ? Answer::awaited : Answer::list, survey.rooms());
    }
    sessionEnded(Failure::noLine, false);
}

void Matchmaker::showSessions(Answer answer, std::vector<hub::Listing> rooms) {
    answer_ = answer;
    sessions_ = std::move(rooms);
    // Before onLobbyUpdate, so that whoever reads sessions() then finds the plain names.
    for (hub::Listing& room : sessions_) room.name = engine::utf8::plainName(room.name);
    onLobbyUpdate();
}

// The next visit must not take what this one has found for an answer.
void Matchmaker::forgetLobby() {
    lobby_.cancel();
    showSessions(Answer::awaited);
}

void Matchmaker::TryHostSession() { attempt("UI/ONLINE/LOBBY/CREATING", host(false)); }

void Matchmaker::TryJoinSession(std::string_view code) {
    const int number = engine::parseInt(code).value_or(0);
    // Refused before attempt() is reached, so a mistyped code leaves the present room or attempt
    // as it was.
    if (number < hub::firstCode || number > hub::lastCode) onFailed(textOf(Failure::noSuchRoom));
    else attempt("UI/ONLINE/LOBBY/JOINING", join(number));
}

void Matchmaker::TryQuickStart() { attempt("UI/ONLINE/LOBBY/JOINING", quickStart()); }

Routine Matchmaker::host(bool meetsAnybody) {
    const Client client = this->client();
    const std::string name = engine::utf8::plainName(ui::playerName(true));
    Entrance entrance = meetsAnybody ? Entrance::toAnybody(*client, name, drawSeed())
                                     : Entrance::toNewRoom(*client, name, _isPublic, drawSeed());
    co_await enter(entrance);
    // Whether enter has succeeded shows in session_ alone.
    if (!session_) fail(textOf(entrance.failure()));
}

Routine Matchmaker::join(int code) {
    const Client client = this->client();
    // A code from the list is entered by its listing. One that was typed or came with an
    // invitation may not be listed, and is then looked for by its number.
    const auto listed = std::ranges::find(sessions_, code, &hub::Listing::code);
    Entrance entrance =
        listed == sessions_.end() ? Entrance::byCode(*client, code) : Entrance::toListed(*client, *listed);
    co_await enter(entrance);
    if (session_) co_return;
    // A room that is gone leaves the list at once, not at the next refresh. The erased count is 0
    // for a room that was not listed, and then no update is raised.
    if (entrance.failure() == Failure::noSuchRoom &&
        std::erase_if(sessions_, [=](auto& room) { return room.code == code; }))
        onLobbyUpdate();
    fail(textOf(entrance.failure()));
}

// The lobby's list may be seconds old, so it asks anew.
Routine Matchmaker::quickStart() {
    constexpr std::size_t mostTries = 24;
    const Client client = this->client();
    std::set<int> tried;
    // The limit is tested between rounds only: with 20 tried and 10 new rooms found, the round
    // still goes through all 10.
    while (tried.size() < mostTries) {
        hub::Survey survey(*client, drawSeed(), tried);
        while (!survey.isOver(realTime())) co_await nextFrame();
        // Without any list no room can be judged, so it fails here and does not go on to make one.
        if (survey.lists() == 0) co_return fail(textOf(survey.failure()));
        std::vector<hub::Listing> rooms = survey.rooms();
        std::erase_if(rooms, [](const hub::Listing& room) { return !room.isJoinable(); });
        if (rooms.empty()) break;
        // In a fixed order, players who start together would all run for the same room.
        the<engine::LooksRandom>().shuffle(rooms);
        for (const hub::Listing& room : rooms) {
            // Noted before the try, so the next survey is told of rooms that have failed.
            tried.insert(room.code);
            Entrance entrance = Entrance::toListed(*client, room);
            co_await enter(entrance);
            if (session_) co_return;
        }
    }
    // Set before host(), because the page that opens on entering reports it.
    _roomInType = "3";
    co_await host(_isPublic);
}

// Leaves a session if it has succeeded. A guest waits for the host's greeting first.
Routine Matchmaker::enter(Entrance& entrance) {
    constexpr double hostsPatience = 10;
    while (!entrance.isOver(realTime())) co_await nextFrame();
    std::unique_ptr<hub::RoomLine> line = entrance.takeRoom();
    // The entrance has failed; the caller finds no session and tells why.
    if (!line) co_return;
    session_ = &online::Session::make(std::move(line));
    session_->begin();
    const double deadline = realTime() + hostsPatience;
    while (isInRoom() && !PlayerRegistry::GetPlayer(0) && realTime() < deadline) co_await nextFrame();
    // The line has dropped, or seat 0 is still empty after 10 s. The session is destroyed, which
    // the callers take as a failure.
    if (!isInRoom() || !PlayerRegistry::GetPlayer(0)) co_return session_->object->destroy();

    // Connected only now: if the line drops during the greeting, the attempt tells of it, and
    // sessionEnded does not lead the player home.
    session_->onEnded.add(this, &Matchmaker::sessionEnded);
    enterRoom();
}
