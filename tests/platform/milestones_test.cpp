/*
 * Checks the business marks that are sent a limited number of times. Their progress is kept in the
 * preferences, while launch() resets the tracker's memory and initialises it again, which is how a
 * test restarts the game. Marks that depend on time follow the engine's clock, which the tests set
 * or advance by hand.
 */
#include "engine/storage/preferences.h"
#include "platform/analytics/business_track_event.h"
#include "platform/platform_test.h"

using engine::DateTime;
using engine::TimeSpan;

namespace {

class Milestones : public PlatformTest {
protected:
    void launch() {
        // Only the object in memory is cleared; the preferences stay, so counts and the saved
        // launch time carry over.
        track = {};
        track.OnInit();
    }

    BusinessTrackEvent& track = BusinessTrackEvent::instance();
    engine::WallClock& clock = the<engine::WallClock>();
};

}  // namespace

TEST_F(Milestones, NumberedOnesCountAcrossLaunchesAndThenStop) {
    const struct {
        void (BusinessTrackEvent::*report)();
        std::string key, last;
        int most;
    } cases[] = {
        {&BusinessTrackEvent::OnEventBuyWeaponByGold, "Track_weaponCount", "TF_weaponbuy_5", 5},
        {&BusinessTrackEvent::OnEventBuySkinByGold, "Track_skinCount", "TF_skinbuy_5", 5},
        {&BusinessTrackEvent::OnEventShowAds, "Track_adsCount", "TF_adintcompleted_11", 11},
        {&BusinessTrackEvent::OnEventFirstTeamBattle, "Track_firstTeamBattle", "TF_teamstart", 1},
    };
    for (const auto& one : cases) {
        phone.forget();
        // Thirteen reports, each in a new launch, are more than any limit here. With a limit of 5
        // the first five send a mark, and the saved count stays at 5.
        for (int i = 0; i < 13; ++i) {
            launch();
            std::invoke(one.report, track);
        }
        // Stops the test on a wrong count, so that back() is never called on an empty list.
        ASSERT_THAT(phone.events(), SizeIs(one.most));
        EXPECT_EQ(phone.events().back(), one.last);
        EXPECT_EQ(the<engine::Preferences>().getInt(one.key), one.most);
    }
}

TEST_F(Milestones, GradesUpToTenAndNewDuelCounts) {
    launch();
    // Grade 10 is sent each time it is reported, and 11 is past the last mark.
    for (const int grade : {10, 10, 11}) track.OnEventLevelUp(grade);
    // The mark numbers the new counts, not the count itself: 0 sends nothing, 4 gives mark 1, the
    // repeated 4 nothing and 5 gives mark 2.
    for (const int count : {0, 4, 4, 5}) track.OnEventPKResult(count);
    EXPECT_THAT(phone.events(), ElementsAre("TF_levelup_10", "TF_levelup_10", "TF_realpk_1", "TF_realpk_2"));
    for (int count = 6; count < 30; ++count) track.OnEventPKResult(count);
    EXPECT_EQ(phone.events().back(), "TF_realpk_11");
}

TEST_F(Milestones, PlayTimeSendsOneMarkAResultAndNoneAfterADay) {
    launch();
    // The totals are 19, 25, 26, 44, 44 and 104 minutes. At 44 both 30 and 40 are due, but a
    // result sends one mark, so 40 waits for the next.
    const std::pair<int, Texts> results[] = {
        {19, {}}, {6, {"TF_playtime_20"}}, {1, {}}, {18, {"TF_playtime_30"}}, {0, {"TF_playtime_40"}}, {60, {}}};
    for (const auto& [minutesLater, expected] : results) {
        phone.forget();
        clock.advance(TimeSpan::fromMinutes(minutesLater));
        track.OnEventPlayTime();
        EXPECT_EQ(phone.events(), expected);
    }
    launch();
    clock.advance(TimeSpan::fromDays(1));
    track.OnEventPlayTime();
    EXPECT_THAT(phone.events(), IsEmpty());
}

TEST_F(Milestones, TheNextLocalDayCountsOnce) {
    const TimeSpan offset = TimeSpan::fromHours(-5);
    const auto playAt = [&](int day, int hour) {
        // Local time minus the offset gives UTC: 23:00 on the 5th is 04:00 on the 6th. The play at
        // 8:00 on the 6th thus falls on the same UTC day, and only the local date makes it the
        // next one.
        clock.set(DateTime::of(2031, 3, day, hour) - offset, offset);
        phone.forget();
        launch();
        track.OnEventSceondLaunch();
        track.OnEventSecondLaunchPlay();
        return phone.events();
    };
    EXPECT_THAT(playAt(5, 23), IsEmpty());
    EXPECT_THAT(playAt(6, 8), ElementsAre("TF_day1", "TF_day1_playover"));
    EXPECT_THAT(playAt(6, 9), IsEmpty());
}

TEST_F(Milestones, AnUnreadableLaunchTimeCountsAsMissing) {
    // The text is no time, so no day can be counted from it. The launch below stores a proper one,
    // and a day later the mark is sent.
    the<engine::Preferences>().setString("Track_launchTime", "soon");
    track.OnEventSceondLaunch();
    EXPECT_THAT(phone.events(), IsEmpty());
    launch();
    clock.advance(TimeSpan::fromDays(1));
    track.OnEventSceondLaunch();
    EXPECT_THAT(phone.events(), ElementsAre("TF_day1"));
}
