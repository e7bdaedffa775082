/*
 * Brings two linked games into a fight and checks that a pause on either stops time on both, and
 * that a resume from either starts it again. The fixture's constructor already fights up to the go
 * and ends at the guest, so a test that names no phone first acts as him. Whether time runs is
 * read from the step counters of both devices, not from what the screens show. A minimised window
 * counts as a pause that the other player cannot lift.
 */
#include "ui/toolbar/pause.h"

#include "match_test.h"

using namespace engine;

namespace {

class Pause : public MatchTest {
protected:
    Pause() { fight(); }

    /// On how many of the two phones time is running.
    int running() {
        // A device whose time stands still adds no steps in these 0.2 seconds, so 0 means that
        // both stand and 1 that the two have come apart.
        const std::int64_t hosts = host.device.steps(), guests = guest.device.steps();
        both(0.2f);
        return (host.device.steps() > hosts) + (guest.device.steps() > guests);
    }
    void minimise(Player& player, bool minimised) {
        at(player);
        device().pause(minimised);
        both();
    }
    bool seesAPause(Player& player) {
        at(player);
        return shown("CommonPause/Mask") || shown("TopBar/Pause");
    }
};

TEST_F(Pause, EitherPhoneStopsBothAndEitherLetsThemRun) {
    for (Player* const pauser : {&host, &guest}) {
        for (Player* const resumer : {&host, &guest}) {
            at(*pauser);
            tap("PauseButton");
            EXPECT_FALSE(shown("CommonPause/Mask"));
            at(otherThan(*pauser));
            EXPECT_EQ(text("Mask/Column/By"), pauser == &host ? "Ada has paused the game." : "Bo has paused the game.");
            EXPECT_EQ(running(), 0);

            at(*resumer);
            tap("Resume");
            EXPECT_EQ(running(), 2);
            EXPECT_FALSE(seesAPause(host) || seesAPause(guest));
        }
    }
}

TEST_F(Pause, WhoIsMovingHisButtonsIsCalledBackIntoTheFight) {
    tap("PauseButton");
    tap("Column/Edit");
    at(host);
    tap("Resume");
    at(guest);
    EXPECT_FALSE(shown("Editor"));
    EXPECT_TRUE(reachable("PauseButton"));
}

TEST_F(Pause, NoFightRunsBehindADialog) {
    tap("PauseButton");
    tap("Right/Settings");
    at(host);
    tap("Resume");
    at(guest);
    EXPECT_TRUE(reachable("PauseButton"));

    defeat(0);
    at(guest);
    // This leaves a question open at the guest, which the next round has to close, or he would be
    // fought behind it.
    tap("Home");
    goOn();
    EXPECT_TRUE(reachable("PauseButton"));
}

TEST_F(Pause, WhoGoesOnHimselfKeepsHisDialog) {
    tap("PauseButton");
    tap("Right/Settings");
    // Called directly, since the open dialog is what must survive. A resume by the other player
    // closes it, as the test above shows.
    ui::resumeGame();
    EXPECT_EQ(running(), 2);
    EXPECT_TRUE(shown("Setting Layer"));
}

TEST_F(Pause, NoDialogStopsOnePhoneAlone) {
    defeat(0);
    at(guest);
    tap("Home");
    EXPECT_EQ(running(), 2);
    // Yes keeps him in the match, so the settings opened next still stop both phones.
    tap("Yes");

    tap("Right/Settings");
    EXPECT_EQ(running(), 0);
    tap("Close");
    EXPECT_EQ(running(), 2);
}

TEST_F(Pause, NobodyIsFoughtWhileHisWindowIsMinimised) {
    for (Player* const away : {&host, &guest}) {
        minimise(*away, true);
        both(60);
        EXPECT_EQ(running(), 0);
        at(otherThan(*away));
        tap("Resume");
        both(0.5f);
        EXPECT_EQ(running(), 0);
        EXPECT_TRUE(shown("CommonPause/Mask"));

        minimise(*away, false);
        // Coming back is not enough: the pause stays until somebody taps Resume.
        EXPECT_EQ(running(), 0);
        tap("Resume");
        EXPECT_EQ(running(), 2);
    }
}

TEST_F(Pause, NoRoundIsFoughtWhileAWindowIsMinimisedAtTheResult) {
    defeat(0);
    // His pause is on its way while the host begins the next round.
    guest.machine.setConditions({.delay = 0.8f});
    at(guest);
    device().pause(true);
    at(host);
    tap("EndMessage/Continue");
    // Long enough for the late pause to arrive. Round 2 has been set up by then, but its countdown
    // must not have run out.
    both(5);
    EXPECT_EQ(game().round, 2);
    EXPECT_TRUE(game().IsGameReadying);

    minimise(guest, false);
    tap("Resume");
    both(6);
    EXPECT_TRUE(Fighters::roundRuns());
}

// Built on MatchTest rather than Pause, because the match must not have begun yet.
TEST_F(MatchTest, AGuestWhoHasMinimisedHisWindowWhenTheMatchBeginsIsNotFought) {
    at(guest);
    tap("Safe/Start");
    device().pause(true);
    at(host);
    tap("Safe/Start");
    both(10);
    EXPECT_EQ(text("Mask/Column/By"), "Bo has paused the game.");
    EXPECT_FALSE(Fighters::roundRuns());

    at(guest);
    device().pause(false);
    both();
    tap("Resume");
    awaitGo();
}

}  // namespace
