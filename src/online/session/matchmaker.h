// The game's one way to the online service: the lobby of a region, the ways into a room, and the ways out of it.
#pragma once

#include "hub/player/entrance.h"
#include "hub/player/survey.h"
#include "online/session/session.h"

class Matchmaker : public engine::Thing {
public:
    static constexpr std::array optionsKeys{"Asia",        "Japan",    "Europe",  "South America",
                                            "South Korea", "USA,East", "USA,West"};
    static constexpr std::array optionsValues{"asia", "jp", "eu", "sa", "kr", "us", "usw"};

    Matchmaker();
    static Matchmaker& Instance();

    // ---- for the screens. Lobby and room page enter themselves here when they open
    engine::Ref<engine::Object> _lobbyView, _onLinePage;
    engine::Event<const std::string&> onWaiting;  // with what for, as a text's key; the player may `Cancel`
    engine::Event<> onWaitingOver;
    engine::Event<const std::string&> onFailed;  // with why, as a text's key
    engine::Event<> onEntered;                   // the room: from outside, or after a match
    engine::Event<> onLeft;                      // lobby and room
    engine::Event<> onHome;                      // the menus stand, and something has to be shown there
    engine::Event<> onBackMainAD;

    // ---- regions
    /// The chosen one, or else the first that has answered; empty until then.
    const std::string& GetRegion() const { return region_; }
    /// For this run only, as an invitation does. False if there is no such region.
    bool SetRegion(std::string_view code);
    /// The player's choice: it is stored, and its lobby joined.
    void TryChangeServer(std::string_view code);

    // ---- the lobby. Every attempt, here and below, tells of its waiting and its own failure, and ends the one before
    /// Calls it off.
    void Cancel();
    /// From then on the list comes anew every 5 s, until a room is entered or the lobby closed.
    void TryJoinLobby();
    /// The same, at most once in 5 s.
    void TryReJoinLobby();
    void CloseLobby() { LeaveSession(); }
    engine::Event<> onLobbyConnected;
    /// The list has changed.
    engine::Event<> onLobbyUpdate;
    /// In no order. The names are plain.
    const std::vector<hub::Listing>& sessions() const { return sessions_; }
    /// What the last look at the lobby has brought. After `silence` the lobby's page says what to do.
    enum class Answer { awaited, list, silence };
    Answer answer() const { return answer_; }

    // ---- into a room. One that the player is in is left first
    bool _isPublic = true;          // of the next room that is made
    std::string _roomInType = "0";  // for analytics: "0" made, "1" by a typed code, "3" made by quick start
    void TryHostSession();
    /// From the list, typed, or out of an invitation.
    void TryJoinSession(std::string_view code);
    /// Tries the rooms that can be joined in random order, and makes one when no hub has any left.
    void TryQuickStart();

    // ---- in a room: see PlayerRegistry and FusionGameManager
    bool isInRoom() const { return session_ && session_->line(); }
    bool isHost() const { return session_ && session_->isHost(); }
    /// Empty outside one.
    std::string roomCode() const { return session_ ? std::to_string(session_->code()) : ""; }
    /// To the hub and back, in milliseconds.
    int GetPing() const { return isInRoom() ? int(session_->line()->roundTrip() * 1000) : 0; }
    /// For a host who has a guest.
    void StartGame();
    void KickGuest();
    /// As if the other player had left.
    void GiveUpPartner();

    // ---- out
    /// Ends lobby, attempt and session. Out of a match it leads home; in the menus the caller opens the home page,
    /// afterwards.
    void LeaveSession();
    /// The same, with no ad to follow.
    void TryShutDown();

    std::string tips;  // a text key, for the next time that the home page opens
    bool showBackMainAD = false;
    void CheckNetworkTip();
    void CheckNetworkAD();

private:
    using Client = std::shared_ptr<hub::Client>;

    Client clientOf(std::string_view region) const;
    Client client();
    void attempt(const char* textKey, engine::Routine);
    void endAttempt();
    void fail(const char* textKey);
    void report(const char* event, const std::string& first, const std::string& second = "") const;

    engine::Routine findRegion();
    engine::Routine inRegion(engine::Routine);
    void failToJoinLobby(hub::Failure);
    engine::Routine joinLobby();
    engine::Routine watchLobby(Client, unsigned visit, hub::Survey);
    void showSessions(Answer, std::vector<hub::Listing> = {});
    void forgetLobby();

    engine::Routine host(bool meetsAnybody);
    engine::Routine join(int code);
    engine::Routine quickStart();
    engine::Routine enter(hub::Entrance&);

    void enterRoom();
    void sceneLoaded();
    void sessionEnded(hub::Failure, bool resultIsShown);
    void goHome();

    std::string region_;
    Client client_;  // knows how many hubs the region has
    std::vector<hub::Listing> sessions_;
    Answer answer_ = Answer::awaited;
    engine::Pending attempt_, lobby_;
    double _tempRefreshTime = 0;
    engine::Ref<online::Session> session_;
};
