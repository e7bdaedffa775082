// The prize wheels.
#include "engine/services/random.h"
#include "meta/progress_test.h"

using namespace meta;
using namespace testing;

namespace {

// Wheel 1 costs 100: 10 gold (50), weapon 10 (30), suit 11 (20), and weapon 33 (400), which is switched off.
struct Wheels : ProgressTest {
    Wheels() {
        SwitchOffOnly({33});
        Edit<TurnTableConfig>([](TurnTableConfig& table) {
            auto& wheel = table.turnTableDataConfigs[0];
            wheel.turnTableProbabilities = {{1, 10, 50}, {2, 33, 400}, {2, 10, 30}, {4, 11, 20}};
            // The sum of all four weights, including the 400 of the weapon that is switched off.
            // Without it 100 is left, so a chance reads as a percentage.
            wheel.totalProbability = 500;
            wheel.price = 100;
            wheel.adsCD = 60;
        });
        user().gold = 1000;
    }

    void SpinForGold(double chance) {
        // Fixes the next random number, a fraction from 0 to 1, so that the test picks the prize.
        engine::the<engine::Random>().script({chance});
        wheels().TurnTable(1, false, [&] { ++done; });
    }
    // With a video the spin waits for EndVideo; `done` counts the spins that went through.
    void SpinForVideo() {
        wheels().TurnTable(1, true, [&] { ++done; });
    }
    // Needs at least one spin on record. The id is the amount for a gold prize, otherwise the id
    // of the item.
    static int ShownPrize() { return screens().spins.back().slots[screens().spins.back().rewardIndex].id; }

    int done = 0;
};

TEST_F(Wheels, TheWeightsDecideAndWhatIsShownIsGranted) {
    // Slots end at 50, 80 and 100, so these chances fall half a point to either side of each inner
    // border. Were the 400 still counted, they would land elsewhere.
    for (const auto& [chance, slot] : {std::pair{0.495, 0}, {0.505, 1}, {0.795, 1}, {0.805, 2}}) {
        EXPECT_FALSE(wheels().IsTurnTableAllReward(1));
        SpinForGold(chance);
        EXPECT_THAT(screens().spins.back(), FieldsAre(SizeIs(3), 1, slot, _, false));
    }
    EXPECT_EQ(done, 4);
    // Four spins at 100 and one prize of 10 gold. The second win of weapon 10 adds no gold.
    EXPECT_EQ(gold().getGold(), 1000 - 400 + 10);
    EXPECT_TRUE(weapons().IsUnlock(10) && skins().checkSkinIsUnlock(11));
    EXPECT_TRUE(wheels().IsTurnTableAllReward(1));
    EXPECT_FALSE(wheels().IsTurnTableAllReward(99));
}

TEST_F(Wheels, AfterEveryTenSpinsComesSomethingNewOrElseANormalPrize) {
    // Leaves suit 11 as the one prize the player doesn't have.
    weapons().unlock(10);
    user().gold = 5000;
    for (int spin = 1; spin <= 21; ++spin) {
        // A chance of 0 points to the gold in the first slot, so another prize must come from the
        // rule for every ten spins.
        engine::the<engine::Random>().script({0});
        wheels().TurnTable(1, false, {}, spin % 3 == 0);
        // After ten spins the eleventh gives the missing suit. The twenty-first would be special
        // as well, but nothing new is left, so it follows the weights again.
        EXPECT_EQ(screens().spins.back().isSpecial, spin == 11) << spin;
        EXPECT_EQ(ShownPrize(), spin == 11 ? 11 : 10) << spin;
        // A restart in the middle of the ten shows that the count is stored.
        if (spin == 8) Restart();
    }
    EXPECT_EQ(wheels().GetTurnTableRewardCount(1, true), 7);
    // Every third spin is free, which makes 7 of 21, so 14 are paid for. All but the eleventh
    // bring 10 gold.
    EXPECT_EQ(gold().getGold(), 5000 - 14 * 100 + 20 * 10);
}

TEST_F(Wheels, NoPrizeWithoutPaymentAndNoPaymentWithoutAPrize) {
    user().gold = 99;
    SpinForGold(0);
    EXPECT_EQ(done, 0);

    // Less the 400 switched off, the total is now 200 while the slots add up to 100. A chance of
    // 0.9 points to 180, past the last slot, so no prize is found and the gold must stay.
    Edit<TurnTableConfig>([](TurnTableConfig& table) { table.turnTableDataConfigs[0].totalProbability = 600; });
    user().gold = 100;
    SpinForGold(0.9);
    EXPECT_EQ(gold().getGold(), 100);
    EXPECT_THAT(screens().spins, IsEmpty());
    EXPECT_EQ(wheels().GetTurnTableTotalRewardCount(1), 0);
}

TEST_F(Wheels, AStoredCoolDownLastsNoLongerThanAFreshOne) {
    const engine::TimeSpan coolDown = engine::TimeSpan::fromSeconds(60);
    // An end a year ahead, as after a clock that was set back, and the largest possible number,
    // which must not overflow when it is compared.
    for (const std::int64_t stored : {(wallClock().utcNow() + engine::TimeSpan::fromDays(365)).ticks, INT64_MAX}) {
        preferences().setString("TurnTableAdsCDKey1", std::to_string(stored));
        EXPECT_EQ(wheels().GetTurnTableAdsCDTime(1), (wallClock().utcNow() + coolDown).ticks);
        wallClock().advance(coolDown);
        // The shortened end stays where it was set and doesn't move along with the clock, so it is
        // reached after 60 seconds.
        EXPECT_EQ(wheels().GetTurnTableAdsCDTime(1), wallClock().utcNow().ticks);
    }
    preferences().setString("TurnTableAdsCDKey1", std::to_string(INT64_MIN));
    // A time long past reads as no cool-down at all.
    EXPECT_EQ(wheels().GetTurnTableAdsCDTime(1), 0);
}

TEST_F(Wheels, OnlyItsOwnWatchedVideoSpinsAWheel) {
    SetVideosReady(false);
    SpinForVideo();
    EXPECT_THAT(screens().notices, ElementsAre("UI/VideoLoading"));
    SetVideosReady(true);
    WatchAnotherVideo();
    SpinForVideo();
    EndVideo(false);
    // The wheel's own video was broken off, so its request is closed and a later success elsewhere
    // must not pay it.
    WatchAnotherVideo();
    EXPECT_EQ(done, 0);
    EXPECT_EQ(wheels().GetTurnTableAdsCDTime(1), 0);

    SpinForVideo();
    EndVideo(true);
    // The cool-down begins with the spin that was paid, not with the attempts before it.
    EXPECT_EQ(wheels().GetTurnTableAdsCDTime(1), (wallClock().utcNow() + engine::TimeSpan::fromSeconds(60)).ticks);
    WatchAnotherVideo();
    EXPECT_EQ(done, 1);
    EXPECT_THAT(screens().spins, SizeIs(1));

    // Without ads the spin goes through at once, with no video to end.
    user().banAds = true;
    SpinForVideo();
    EXPECT_EQ(done, 2);
}

TEST_F(Wheels, AVideoWhoseAskerIsGonePaysNobody) {
    SetVideosReady(true);
    // Held in an optional so that the asker can be destroyed while its video is still running.
    std::optional<RewardedVideo> video(std::in_place);
    video->Show([&] { ++done; });
    video.reset();
    EndVideo(true);
    EXPECT_EQ(done, 0);
}

TEST_F(Wheels, ALostAnswerNeitherTakesTheNextVideoNorBarsTheWheel) {
    SetVideosReady(true);
    SpinForVideo();
    // After 31 seconds without an answer the request is given up, so the next success belongs to
    // whoever asks next.
    Wait(31);
    WatchAnotherVideo();
    EXPECT_EQ(done, 0);

    SpinForVideo();
    Wait(31);
    TakeEvents();
    SpinForVideo();
    // The event shows that a new video really started and the wheel is not still waiting for the
    // lost one.
    EXPECT_THAT(TakeEvents(), ElementsAre("gt_ad_showreward"));
    EndVideo(true);
    EXPECT_EQ(done, 1);
}

TEST_F(Wheels, ARequestDuringTheVideoDoesNotCostItsReward) {
    SetVideosReady(true);
    SpinForVideo();
    Wait(5);
    RewardedVideo other;
    std::string outcome;
    // The second asker is turned down at once and told so, while the running video keeps its own
    // request.
    EXPECT_FALSE(other.Show([&] { outcome += "paid"; }, [&] { outcome += "missed"; }));
    EndVideo(true);
    EXPECT_EQ(outcome, "missed");
    EXPECT_EQ(done, 1);
}

TEST_F(Wheels, AnalyticsHearsOfTheLastPrize) {
    skins().unlockNewSkin(11);
    TakeEvents();
    // Suit 11 is owned already, so weapon 10 is the last prize missing; 0.6 points to 60, between
    // 50 and 80, which is its slot.
    SpinForGold(0.6);
    EXPECT_THAT(TakeEvents(), ElementsAre("spin_show", "spin_costfinish", "weapon_gain", "auto_save", "spin_finish"));
}

}  // namespace
