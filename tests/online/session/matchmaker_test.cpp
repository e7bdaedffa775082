/*
 * Runs two or three games side by side against simulated hubs and checks what each player is shown
 * when rooms are opened, joined, left, refused or lost. use() picks the game that matchmaker(),
 * shown(), text() and tap() then speak for, so a step for another player has to begin with it;
 * adding a game picks it too, and meet() and join() leave the first of their two games picked.
 * Failures are checked by expectError and expectSentHome, which read the error view, confirm it
 * and look at what is left behind.
 */
#include "engine/services/language.h"
#include "engine/storage/preferences.h"
#include "online/match/fusion_game_manager.h"
#include "online/session/fusion_user_data.h"
#include "online/session/hub_settings.h"
#include "support/online_test.h"

using engine::the;
using online::Card;

namespace {

class Matchmaking : public OnlineTest {
protected:
    explicit Matchmaking(int hubCount = 4, int mostRooms = 1000) : OnlineTest(hubCount, mostRooms) {}

    /// Exactly one error view comes, with this text. It is confirmed.
    static void expectError(const char* key) {
        ASSERT_TRUE(waitUntil([] { return shown("OnlineErrorView"); }, 40));
        wait();
        EXPECT_EQ(text("OnlineErrorView/Panel/Contents/Text"), the<engine::Language>().text(key));
        tap("OnlineErrorView/Panel/Answers/Yes");
        // Were there a second error view beneath the first, it would still be shown after the tap.
        EXPECT_FALSE(shown("OnlineErrorView") || shown("FusionLoadView"));
    }
    static void expectSentHome(const char* key) {
        expectError(key);
        EXPECT_TRUE(shown("HomePage"));
        // Going home must also take away the player object and the manager and put the shared time
        // scale back to zero; for a host in his room it is 1.
        EXPECT_FALSE(PlayerObject::Local() || FusionGameManager::Instance() || engine::device().sharedTimeScale);
    }

    Game &ada = addGame("Ada"), &bo = addGame("Bo");
};

struct MatchmakingAtOneHub : Matchmaking {
    MatchmakingAtOneHub() : Matchmaking(1) {}
};

struct MatchmakingOnASmallHub : Matchmaking {
    MatchmakingOnASmallHub() : Matchmaking(1, 1) {}
};

}  // namespace

TEST_F(Matchmaking, EachSeesTheOthersCardAndItsChanges) {
    use(ada);
    FusionUserData::GetInstance().Weaponindex = 8;
    FusionUserData::GetInstance().Randommap = false;
    use(bo);
    UserDataManager::GetInstance().settingSaveData.name = "<color=#FF0000>Борис</color> the very long";
    meet(ada, bo);
    // The colour tags go first, then the name is cut to 16 characters, not bytes: five for the
    // Cyrillic word, ten for the two words after it with their three spaces, and one for the l.
    EXPECT_EQ(PlayerRegistry::GetPlayer(1)->card().PlayerName, "Борис the very l");
    std::vector<int> heard;
    PlayerRegistry::GetPlayer(1)->OnReadyChange.add(nullptr, [&](bool ready) { heard.push_back(ready); });
    PlayerRegistry::GetPlayer(1)->OnSendEmoji.add(nullptr, [&](int id) { heard.push_back(id); });

    use(bo);
    EXPECT_EQ(PlayerRegistry::GetPlayer(0)->card().WeaponIndex, 8);
    EXPECT_FALSE(FusionGameManager::Instance()->RandomMap);
    EXPECT_NEAR(matchmaker().GetPing(), 60, 1);
    PlayerObject::Local()->set(&Card::IsReady, true);
    PlayerObject::Local()->set(&Card::SkinIndex, 9999);
    for (const int emoji : {9999, 3}) PlayerObject::Local()->Rpc_SendEmoji(emoji);
    wait(0.2f);
    use(ada);
    // 1 is the ready flag and 3 the second emoji; emoji 9999 never reaches the listener, while
    // skin 9999 shows up as skin 0.
    EXPECT_EQ(heard, (std::vector{1, 3}));
    EXPECT_EQ(PlayerRegistry::GetPlayer(1)->card().SkinIndex, 0);
}

TEST_F(Matchmaking, TheLobbyShowsRoomsSoonAndAnewAndHoldsNoLine) {
    use(ada);
    matchmaker().TryHostSession();
    wait(1);
    use(bo);
    matchmaker().TryJoinLobby();
    EXPECT_TRUE(shown("FusionLoadView"));
    wait(1);
    ASSERT_EQ(matchmaker().sessions().size(), 1);
    EXPECT_EQ(matchmaker().sessions()[0].name, "Ada");
    EXPECT_FALSE(shown("FusionLoadView"));
    EXPECT_EQ(bo.machine.openLines(), 0);

    use(ada);
    matchmaker().LeaveSession();
    use(bo);
    // No call asks for the list again; within 5.5 seconds it has to renew itself and lose Ada's
    // room.
    wait(5.5f);
    EXPECT_TRUE(matchmaker().sessions().empty());
    for (int hub = 0; hub < 4; ++hub) hubs.endHub(hub);
    expectSentHome("UI/ONLINE/ROOMACT/DisConnected");
}

TEST_F(Matchmaking, TwoLonePlayersMeetByQuickStartAndAThirdOpensHisOwnRoom) {
    Game& cy = addGame("Cy");
    for (Game* const game : {&ada, &bo, &cy}) {
        use(*game);
        matchmaker().TryQuickStart();
        wait(2);
        EXPECT_TRUE(matchmaker().isInRoom());
        // Ada finds nothing and opens a room, Bo joins it, and Cy meets a full room and opens
        // another. The wait lets each be settled before the next one asks.
        EXPECT_EQ(matchmaker().isHost(), game != &bo);
    }
}

TEST_F(MatchmakingAtOneHub, TwoWhoAskForAQuickStartInTheSameMomentMeetUnlessTheyWantPrivateRooms) {
    for (const bool isPublic : {true, false}) {
        for (Game* const game : {&ada, &bo}) {
            use(*game);
            matchmaker()._isPublic = isPublic;
            matchmaker().TryQuickStart();
        }
        wait(2);
        EXPECT_TRUE(matchmaker().isInRoom());
        const std::string code = matchmaker().roomCode();
        use(ada);
        EXPECT_TRUE(matchmaker().isInRoom());
        // Bo is the game last picked in the loop, so the kept code is his; Ada's may equal it only
        // if both asked for a public room.
        EXPECT_EQ(matchmaker().roomCode() == code, isPublic);
    }
}

TEST_F(Matchmaking, ANewPlayerStartsWhereAHubAnswersAndAChoiceIsKept) {
    auto& regions = the<online::HubSettings>().file.regions;
    for (const std::string code : Matchmaker::optionsValues)
        if (code != "kr") regions.push_back({{.port = 9000}, code});
    matchmaker().TryJoinLobby();
    wait(1);
    EXPECT_EQ(matchmaker().GetRegion(), "kr");
    matchmaker().TryChangeServer("eu");
    expectError("SERVER/ERROR");
    // A new Matchmaker is asked, so the choice has to be stored outside the old one, and to be
    // kept although the connection failed.
    EXPECT_EQ(Matchmaker().GetRegion(), "eu");
}

TEST_F(Matchmaking, ARefusedJoinSaysWhyAndACancelledAttemptLeavesNothing) {
    meet(ada, bo);
    const std::string full = matchmaker().roomCode();
    Game& cy = addGame("Cy");
    hub::Client newer(hubs.addMachine(), {}, 1000);
    hub::Entrance opening = hub::Entrance::toNewRoom(newer, "Di", true, 1);
    waitUntil([&] { return opening.isOver(hubs.now()); });
    const auto room = opening.takeRoom();
    for (const auto& [code, key] :
         std::map<std::string, const char*>{{"100000", "UI/ONLINE/LOBBY/JOINING/NOROOM"},
                                            {"12x", "UI/ONLINE/LOBBY/JOINING/NOROOM"},
                                            {std::to_string(room->code()), "WLANver/mismatch"},
                                            {full, "UI/ONLINE/LOBBY/JOINING/FULL"}}) {
        matchmaker().TryJoinSession(code);
        expectError(key);
    }
    // With a delay of 1 the attempt is still under way when its load view is closed. The six
    // seconds then give late answers time to arrive and change something.
    cy.machine.setConditions({.delay = 1});
    matchmaker().TryHostSession();
    tap("FusionLoadView/Close");
    wait(6);
    EXPECT_FALSE(matchmaker().isInRoom() || shown("FusionLoadView") || shown("OnlineErrorView"));
    EXPECT_EQ(cy.machine.openLines(), 0);
}

TEST_F(Matchmaking, AGuestDoesNotWaitForEverForAHostWhoIsSilent) {
    use(ada);
    matchmaker().TryHostSession();
    wait(1);
    const std::string code = matchmaker().roomCode();
    // Frozen only after her room is open, so Bo has a valid code but gets no answer from the host.
    ada.isFrozen = true;
    use(bo);
    matchmaker().TryJoinSession(code);
    expectError("SERVER/ERROR");
    EXPECT_EQ(bo.machine.openLines(), 0);
}

TEST_F(MatchmakingOnASmallHub, AFullRegionSaysSo) {
    use(ada);
    matchmaker().TryHostSession();
    wait(1);
    use(bo);
    for (const auto attempt : {&Matchmaker::TryJoinLobby, &Matchmaker::TryHostSession, &Matchmaker::TryQuickStart}) {
        (matchmaker().*attempt)();
        expectError("SERVER/CCUMAX");
    }
}

TEST_F(Matchmaking, AHostKeepsHisRoomWhenGuestsLeaveArePutOutOrLost) {
    meet(ada, bo);
    int left = 0;
    // Added once in Ada's game and kept through all three departures, so the count ends at 3: one
    // left, one put out, one cut off.
    PlayerRegistry::Instance().OnPlayerLeft.add(nullptr, [&] { ++left; });
    use(bo);
    matchmaker().LeaveSession();
    wait(1);

    join(ada, bo);
    matchmaker().KickGuest();
    use(bo);
    expectSentHome("UI/ONLINE/ROOM/KICKED");

    join(ada, bo);
    bo.machine.cut();
    use(bo);
    expectSentHome("UI/ONLINE/ROOMACT/DisConnected");

    use(ada);
    EXPECT_EQ(left, 3);
    EXPECT_EQ(PlayerRegistry::CountPlayers(), 1);
    EXPECT_EQ(engine::device().sharedTimeScale, 1);
    matchmaker().StartGame();
    EXPECT_EQ(FusionGameManager::State().Current, GameState::EGameState::Room);
}

TEST_F(Matchmaking, AGuestGoesHomeWithHisHostAndBothWithTheirHub) {
    meet(ada, bo);
    matchmaker().LeaveSession();
    use(bo);
    expectSentHome("UI/ONLINE/ROOMACT/Disbanded");

    meet(bo, ada);
    // The remainder by the hub count, 4 unless a fixture says otherwise, names the hub that keeps
    // the room: code 100002 gives 100002 % 4 = 2.
    hubs.endHub(std::stoi(matchmaker().roomCode()) % 4);
    for (Game* const game : {&ada, &bo}) {
        use(*game);
        expectSentHome("UI/ONLINE/ROOMACT/DisConnected");
    }
}
