/*
 * Follows an invitation from the link a host copies to what the invited player sees: the
 * invitation view, the room it leads to, or nothing. The link travels through the handset's
 * launchLink, which is filled either before the home page opens, as at a launch, or around a pause
 * and resume of a running game. Tests act on whichever game was last put in use, so the order of
 * adding, using and tapping players matters.
 */
#include "engine/services/codecs.h"
#include "online/invite/invite_link.h"
#include "online_screen_test.h"
#include "platform/bridge/handset.h"
#include "platform/config/configuration.h"
#include "ui/home/openers.h"
#include "ui/stage/pages/two_player_select_view.h"

using namespace engine;
using namespace testing;

namespace {

struct Invitation : OnlineScreenTest {
    // The clipboard is read from the game in use, which is still the host because openRoom has
    // just put it there.
    std::string shareRoomOf(Game& host) {
        openRoom(host);
        tap("Invite/Share");
        return the<Clipboard>().text();
    }
    /// The link calls the running game to the front.
    static void follow(const std::string& link) {
        the<platform::Handset>().launchLink = link;
        engine::device().pause(true);
        engine::device().pause(false);
        wait();
    }
    // This is the form a shared link has while no SharePageHost is configured; the payload goes in
    // as Base64.
    static std::string linkWith(const std::string& payload) {
        return "tolvaner://platformapi/startapp?" + base64Encode(payload);
    }
};

}  // namespace

TEST_F(Invitation, ThatLaunchesTheGameShowsWhoInvitesOnceAndLeadsIntoHisRoom) {
    // The name smuggles in a second roomCode, so the payload ends in roomCode=111111. The
    // invitation must still show the real code, which comes first, and the bare name Ada.
    Game& ada = addPlayer("Ada&roomCode=111111");
    const std::string link = shareRoomOf(ada), code = text("Room/Code");
    EXPECT_EQ(toasts(), std::vector{said("Label/Share/Copied")});
    EXPECT_EQ(link, linkWith("head=46&frame=0&pendant=0&level=3&roomCode=" + code + "&version=" + Global::VER_NAME +
                             "&server=asia&name=Ada&roomCode=111111"));

    addPlayer("Bo");
    // Emptying the page layer and opening the home page with the link already waiting imitates a
    // launch, where follow() imitates a resume.
    ui::pageLayer()->destroyChildren();
    the<platform::Handset>().launchLink = link;
    UIHandler::ShowHomePageView();
    wait();
    EXPECT_EQ(text("Contents/Name"), "Ada");
    EXPECT_THAT(text("Facts/Room"), EndsWith(code));
    station("invitation", "FusionInviteView");
    tap("Answers/Yes");
    await("Safe/Ready");
    EXPECT_THAT(ui::pageLayer()->children(), ElementsAre(testing::Field(&Object::name, "FusionOnlinePatternPage")));
}

TEST_F(Invitation, ThatIsAcceptedInARoomLeavesItUnlessItIsToThatRoom) {
    Game &ada = addPlayer("Ada"), &bo = addPlayer("Bo");
    use(ada);
    // With this entry the shared link becomes a web address instead of one with the app's own
    // scheme.
    platform::configuration().customData = {{.m_Name = "SharePageHost", .mStrValue = "example.org"}};
    const std::string link = shareRoomOf(ada);
    EXPECT_THAT(link, StartsWith("https://example.org/share/index.html?"));
    // Ada accepts an invitation to the room she is in. If that closed it, Bo could not find her
    // there at the end.
    follow(link);
    tap("Answers/Yes");

    // Bo has a room of his own by now, so the Ready button and Ada's name on the left show that he
    // gave it up and became her guest.
    openRoom(bo);
    follow(link);
    tap("Answers/Yes");
    await("Safe/Ready");
    EXPECT_EQ(text("Left/Card/Plate/PlayerName"), "Ada");
}

TEST_F(Invitation, ThatIsBrokenShowsNothingAndOneThatIsWrongOnlyCloses) {
    addPlayer("Bo");
    // The first is not Base64. The second decodes, but \xC3 begins a two-byte UTF-8 character that
    // "(" cannot continue.
    for (const std::string& broken :
         {std::string("tolvaner://platformapi/startapp?*not Base64"), linkWith("name=\xC3(")}) {
        follow(broken);
        EXPECT_FALSE(shown("FusionInviteView")) << broken;
        // A link that shows nothing is used up all the same, so the next resume does not meet it
        // again.
        EXPECT_EQ(the<platform::Handset>().launchLink, "");
    }
    // These decode, so the view opens, but none leads to a room: no fields, a server called moon,
    // a sign among the digits, seven digits instead of six, and no code beside odd values and
    // markup.
    for (const char* const wrong :
         {"", "roomCode=123456&server=moon", "roomCode=+12345&server=eu", "roomCode=1234567&server=eu",
          "head=9999&frame=x&pendant=-4&level=<color=#FF0000>&server=eu&name=<color=#FF0000>Eve"}) {
        follow(linkWith(wrong));
        EXPECT_THAT(text("Contents/Name"), Not(HasSubstr("<")));
        look::inEveryShape([] { Snapshot::take(); });  // a picture that does not exist would be logged
        tap("Answers/Yes");
        EXPECT_TRUE(reachable("Modes/Fight")) << wrong;
        // An empty region shows that the refused invitation has not switched the server either.
        EXPECT_EQ(matchmaker().GetRegion(), "") << wrong;
    }
}

TEST_F(Invitation, TheBreakAtTheDoorCanBeClosed) {
    addPlayer("Bo");
    wait(1);
    tap("TwoPlayers");
    // addPlayer sets level 3, far below 999, so the tap on Online leads to the break view instead
    // of the lobby.
    component<TwoPlayerSelectView>("TwoPlayerSelectView")._unlockLevel = 999;
    tap("Online");
    EXPECT_FALSE(shown("TwoPlayerSelectView") || shown("OnlineLobbyView"));
    EXPECT_FALSE(shown("Answers/Yes")) << "there is no community to lead to";
    station("break", "OnlineServerCloseView");
    tap("Answers/No");
    EXPECT_TRUE(reachable("Modes/Fight"));
}
