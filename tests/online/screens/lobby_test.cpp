/*
 * Plays the lobby with several games side by side and checks what one player's list, pager and
 * buttons make of the rooms of others. Hosts made by openRooms skip the screens and call the
 * matchmaker directly, while the players under test tap their way in through enterLobby. Taps,
 * texts and matchmaker() belong to the game in use, so a test switches with use() before it acts
 * for someone else, and waits where the list has to catch up.
 */
#include "engine/storage/preferences.h"
#include "online/session/hub_settings.h"
#include "online_screen_test.h"
#include "support/temporary_folder.h"

using namespace engine;
using namespace testing;

namespace {

struct Lobby : OnlineScreenTest {
    /// Answers with the hosts, who are called "Host0" and so on.
    std::vector<Game*> openRooms(int count) {
        std::vector<Game*> hosts;
        for (int i = 0; i < count; ++i) {
            // emplace_back returns the pointer it has just stored. The new game must be in use
            // before TryHostSession, or another game would host.
            use(*hosts.emplace_back(&addGame(format("Host{0}", i))));
            matchmaker().TryHostSession();
            waitUntil([] { return matchmaker().isInRoom(); });
        }
        return hosts;
    }
    static std::vector<std::string> names() {
        std::vector<std::string> all;
        // A row can be a child without being active, and an inactive one shows no room.
        for (const Object* const room : object("Rooms").children())
            if (room->active()) all.push_back(room->below<Label>()->shown());
        return all;
    }
};

struct LobbyOfFourHubs : OnlineScreenTest {
    LobbyOfFourHubs() : OnlineScreenTest(4) {}
};

}  // namespace

TEST_F(Lobby, ShowsWhoWaitsBeforeWhoIsFullWithinASecondAndKeepsItselfFresh) {
    const std::vector<Game*> hosts = openRooms(3);
    // Host0 opened first but is now full with 2/2, so it must come last. The order of the two
    // waiting rooms is left open.
    join(*hosts[0], addGame("Guest"));
    Game& ada = addPlayer("Ada");
    tap("TwoPlayers");
    tap("Online", 1);
    EXPECT_THAT(names(), ElementsAre(_, _, "Host0"));
    EXPECT_THAT(text("Room1/Status"), MatchesRegex("[0-9]+ms"));
    EXPECT_EQ(text("Room3/People"), "2/2");
    EXPECT_FALSE(shown("Room3/Join"));
    station("lobby", "OnlineLobbyView");

    use(*hosts[1]);
    matchmaker().LeaveSession();
    use(ada);
    // Ada taps nothing here: six seconds must be enough for the list to drop Host1 by itself.
    wait(6);
    EXPECT_THAT(names(), ElementsAre("Host2", "Host0"));
}

TEST_F(Lobby, TurnsWholePagesAlsoBackFromTheExtraOneAndWhenItHasEmptied) {
    const std::vector<Game*> hosts = openRooms(8);
    Game& ada = addPlayer("Ada");
    enterLobby(ada);
    // Eight rooms fill two pages of four, yet the pager counts three. The extra page shows the
    // last room of the second page again, and going back must restore the same four names.
    EXPECT_EQ(text("Pager/Page"), "1/3");
    tap("Pager/Next");
    const std::vector<std::string> second = names();
    ASSERT_THAT(second, SizeIs(4));
    tap("Pager/Next");
    EXPECT_THAT(names(), ElementsAre(second.back()));
    tap("Pager/Previous");
    EXPECT_EQ(names(), second);

    for (Game* const host : hosts) {
        use(*host);
        matchmaker().LeaveSession();
    }
    use(ada);
    wait(6);
    // Ada was on the second page when the rooms vanished, so this tap must land on page 1 of 1 and
    // not on a page that no longer exists.
    tap("Pager/Previous");
    EXPECT_EQ(text("Pager/Page"), "1/1");
    EXPECT_TRUE(shown("List/Empty"));
    station("lobby-empty", "OnlineLobbyView");
}

TEST_F(Lobby, APrivateRoomIsNotListedButItsCodeLeadsIn) {
    Game &ada = addPlayer("Ada"), &bo = addPlayer("Bo");
    enterLobby(ada);
    tap("Private");
    tap("Create");
    await("Invite/Copy");
    tap("Invite/Copy");
    // Copy gives the bare code, whereas Invite/Share gives a whole link.
    const std::string code = the<Clipboard>().text();

    enterLobby(bo);
    EXPECT_TRUE(shown("List/Empty"));
    // The wrong code must differ from the real one: should that happen to be 123456, 654321 is
    // written instead.
    write("ByCode/Code", code == "123456" ? "654321" : "123456");
    tap("ByCode/Enter", 1);
    EXPECT_TRUE(shown("OnlineErrorView"));
    // Return is pressed here with the error view open; after the right code is written, the same
    // key enters the room.
    hand::key("Return", 0.5f);
    write("ByCode/Code", code);
    hand::key("Return");
    await("Safe/Ready");
    EXPECT_EQ(text("Left/Card/Plate/PlayerName"), "Ada");
}

TEST_F(Lobby, WithoutAHubItSaysHowToRunOneAndOpensOnceThatAnswers) {
    Game& ada = addPlayer("Ada");
    // This is a reference into the settings, so assigning it diverts the game to a port where no
    // hub answers, and reset() below lifts that again.
    auto& address = the<online::HubSettings>().everywhere;
    address = hub::Region{.port = 9000};
    tap("TwoPlayers");
    tap("Online");
    await("NoHub/Retry");
    // Without an answer nothing is known about rooms, so the lobby must neither call the list
    // empty nor offer a quick start.
    EXPECT_FALSE(shown("OnlineErrorView") || shown("List/Empty") || shown("Quick"));
    station("lobby-no-hub", "OnlineLobbyView");

    address.reset();
    tap("NoHub/Retry");
    await("Ways/Quick");
    EXPECT_TRUE(shown("List/Empty"));
    EXPECT_FALSE(shown("NoHub"));

    tap("Safe/Back");
    // The slow connection leaves time to close the loading view before the list arrives.
    ada.machine.setConditions({.delay = 1});
    tap("TwoPlayers");
    tap("Online");
    tap("FusionLoadView/Close");
    EXPECT_TRUE(shown("Ways/Quick") && !shown("List/Empty"));  // nobody has said that there are none
}

TEST_F(LobbyOfFourHubs, QuickStartBringsTwoLonePlayersTogether) {
    Game &ada = addPlayer("Ada"), &bo = addPlayer("Bo");
    enterLobby(ada);
    enterLobby(bo);  // his list is empty, and stays so until he taps
    use(ada);
    tap("Quick");
    // Ada finds nobody and so becomes a host, which the Copy button shows. Bo's list is older than
    // her room, so his quick start has to look afresh instead of trusting it.
    await("Invite/Copy");
    use(bo);
    tap("Quick");
    await("Safe/Ready");
}

TEST_F(Lobby, AChosenRegionIsThereAfterARestart) {
    // Both runs of the game share this folder. Each is ended explicitly, so that none still uses
    // the folder when it is removed at the end of the test.
    const TemporaryFolder save;
    enterLobby(addPlayer("Ada", save.path));
    tap("Region");
    look::keepPictures("lobby-regions");
    tap("List/2", 1);
    endYoungestGame();
    enterLobby(addPlayer("Ada", save.path));
    EXPECT_EQ(text("Region/Caption"), said("Label/Region/Europe"));
    endYoungestGame();
}

TEST_F(Lobby, IsLeftByItsButtonOrAfterTenMinutes) {
    Game& ada = addPlayer("Ada");
    enterLobby(ada);
    tap("Back");
    enterLobby(ada);
    // 600 seconds are the ten minutes of the test's name; the dialog must then lead home, just as
    // the button does.
    wait(600);
    EXPECT_EQ(text("AlertDialog/Panel/Contents"), said("UI/ONLINE/ROOMACT/LobbyDisConnected"));
    tap("Answers/Yes");
    EXPECT_TRUE(reachable("Modes/Fight"));
    EXPECT_FALSE(shown("OnlineLobbyView"));
}
