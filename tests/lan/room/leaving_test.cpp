/*
 * Ends a room or a duel in different ways and at different moments, then checks where each player
 * lands, what he is told and that his time runs again. The parametrised test crosses four moments
 * with three causes, and afterwards lets the two meet and fight once more, which fails if anything
 * of the old match lingers. The tests after it take single cases: leaving in the very frame of the
 * start, the wording of the question, a change of language and an ad that does not end by itself.
 */
#include "engine/network/link.h"
#include "support/two_phones.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/settings/setting_layer.h"

using namespace testing;

namespace {

enum class When { inRoom, whileLoading, inFight, inPause };
enum class How { hostLeaves, guestLeaves, lineIsCut };

struct Leaving : TwoPhones, WithParamInterface<std::tuple<When, How>> {
    void goTo(When when) {
        meet();
        if (when == When::inRoom) return;
        if (when == When::whileLoading) {
            tap("Safe/Start");
            at(host);
            // Returns without letting any time pass, so that whoever leaves next does so while the
            // duel is still loading.
            return room().StartGame();
        }
        startMatch();
        both(3);
        if (when == When::inPause) tap("PauseButton");
    }
    static bool timeRuns() { return engine::device().timeScaleInForce() == 1 && engine::device().timeScale == 1; }
    /// As whoever is in a room must, or nobody finds it.
    static bool answersWhileMinimised() { return engine::device().sharedTimeScale.has_value(); }
};

TEST_P(Leaving, EndsInTheRoomOrAtHomeAndTheNextRoomWorks) {
    const auto [when, how] = GetParam();
    goTo(when);
    at(how == How::hostLeaves ? host : guest);
    // The cut is noticed after one second, well within the two that pass below.
    if (how == How::lineIsCut) guest.machine.cut(/*noticedAfter*/ 1);
    else engine::the<ui::LanHooks>().OnRoomBackHome();
    both(2);

    // A host who leaves the room itself closes it. If he leaves a duel, at whatever stage, both
    // return to the room: for hostLeaves and inFight, roomEnds is false and guestStays is true. In
    // all other cases the guest goes home and the host keeps an open room.
    const bool roomEnds = how == How::hostLeaves && when == When::inRoom;
    const bool guestStays = how == How::hostLeaves && !roomEnds;
    at(host);
    EXPECT_TRUE(timeRuns());
    EXPECT_EQ(shown("HomePage"), roomEnds);
    EXPECT_EQ(answersWhileMinimised(), !roomEnds);
    EXPECT_EQ(shown("NetworkPatternPage"), !roomEnds);
    EXPECT_EQ(shown("Right/Player"), guestStays);
    EXPECT_FALSE(shown("NetworkLoseTip") || shown("Right/Ready"));
    // The host hears of it when the guest drops out of a match, but not when he merely leaves the
    // room.
    EXPECT_EQ(toast(), when != When::inRoom && !guestStays ? "The other player is gone." : "");

    at(guest);
    // An assertion, because the steps after it depend on the tip. It appears when the guest did
    // not choose to go, and he reaches the home page only by answering it.
    ASSERT_EQ(shown("NetworkLoseTip"), roomEnds || how == How::lineIsCut);
    if (shown("NetworkLoseTip")) tap("Answers/Yes");
    both(1);
    EXPECT_TRUE(timeRuns());
    EXPECT_EQ(shown("HomePage"), !guestStays);
    EXPECT_EQ(answersWhileMinimised(), guestStays);
    EXPECT_EQ(shown("NetworkPatternPage"), guestStays);
    EXPECT_EQ(engine::the<engine::Link>().isOpen(), guestStays);

    // Repairs just what the case has ended: a new room if the old one closed, and a new guest
    // unless he stayed.
    if (roomEnds) openRoom();
    if (!guestStays) join();
    startMatch();
    both(3);
    for (Player* const player : {&host, &guest}) {
        at(*player);
        EXPECT_EQ(scene(), "NetworkDuel");
        EXPECT_TRUE(timeRuns());
    }
}

INSTANTIATE_TEST_SUITE_P(, Leaving,
                         Combine(Values(When::inRoom, When::whileLoading, When::inFight, When::inPause),
                                 Values(How::hostLeaves, How::guestLeaves, How::lineIsCut)));

TEST_F(TwoPhones, AGuestWhoLeavesInTheFrameOfTheStartStaysInTheMenus) {
    meet();
    tap("Safe/Start");
    const engine::Ref<NetworkDuelRoomManager> guests = &room();
    // Runs as messages arrive, so the guest leaves in the same frame in which he learns of the
    // start, before the duel's scene can take over.
    guest.device.onReceive.add(guests.get(), [guests] {
        if (guests->isGaming()) guests->OnRoomBackHome();
    });
    at(host);
    tap("Safe/Start");
    both(1);
    EXPECT_TRUE(shown("Right/Empty"));
    at(guest);
    EXPECT_TRUE(shown("HomePage"));
}

TEST_F(TwoPhones, TheQuestionBeforeLeavingSaysWhatHappensToBoth) {
    openRoom();
    const auto question = [this](Player& player) {
        at(player);
        // In a duel the question is reached through the pause, which has to be lifted again
        // afterwards or the next call would find time standing.
        if (scene() == "NetworkDuel") tap("PauseButton");
        tap("Home");
        const std::string words = text("AlertDialog/Panel/Contents/Text");
        // Yes is the answer that stays, which is why the same room serves all the calls below.
        tap("Answers/Yes");
        if (scene() == "NetworkDuel") tap("Resume");
        return words;
    };
    EXPECT_EQ(question(host), "Leave the room?");
    join();
    EXPECT_EQ(question(host), "Close the room? Your guest has to leave too.");
    EXPECT_EQ(question(guest), "Leave the room?");
    startMatch();
    both(3);
    EXPECT_EQ(question(host), "Leave the duel? You both go back to the room.");
    EXPECT_EQ(question(guest), "Leave the room? The duel ends for both of you.");
}

TEST_F(TwoPhones, TheQuestionAfterANewLanguageKeepsNobodyPaused) {
    meet();
    startMatch();
    both(3);
    at(guest);
    // The guest now holds the game twice, by a pause and by the settings. Both holds have to be
    // gone once the language has changed, even before he answers the question that follows.
    engine::the<ui::LanHooks>().CmdPauseGame();
    VyrSettingLayer::Show(/*setTimeScale*/ true);
    both();
    EXPECT_EQ(host.device.timeScaleInForce(), 0);
    for (const char* const target : {"Tabs/Language", "Language/Russian", "Panel/Main"}) tap(target);
    EXPECT_EQ(host.device.timeScaleInForce(), 1);

    tap("Answers/Yes");
    both(1);
    EXPECT_TRUE(shown("HomePage"));
    at(host);
    EXPECT_TRUE(shown("Right/Empty"));
}

TEST_F(TwoPhones, AGuestWhoLeavesAFightDoesNotTakeItOverDuringHisAd) {
    meet();
    startMatch();
    at(guest);
    // This ad stays until endAd() is called, which keeps the guest in the duel's scene after he
    // has left the room.
    guest.phone.ads = Phone::Ad::silent;
    guest.phone.shownAds.clear();
    room().OnRoomBackHome();
    both(5);
    ASSERT_EQ(guest.phone.shownAds.size(), 1);
    EXPECT_EQ(scene(), "NetworkDuel");
    // Without a host on the line he might take the round for his own and play on; the link must
    // not let him decide it.
    EXPECT_FALSE(engine::the<engine::Link>().decides({engine::Address::round}));
    guest.phone.endAd();
    both();
    EXPECT_TRUE(shown("HomePage"));
    EXPECT_FALSE(NetworkDuelRoomManager::instance());
}

}  // namespace
