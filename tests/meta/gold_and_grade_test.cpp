// Gold, the day's gifts, the grade and the offer that follows a new one.
#include <climits>

#include "data/duel/game_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/progress_test.h"
#include "meta/rewards/item_manager.h"

using namespace meta;
using namespace testing;
using engine::DateTime;

namespace {

using Purse = ProgressTest;

// A new save holds 15 gold, so 16 is refused. The listener hears 0 and 7 but nothing for the
// refused payment, and the spending total survives the restart along with the balance.
TEST_F(Purse, PaysOnlyWhatItHoldsAndRemembersWhatWasSpent) {
    Ids told;
    gold().goldRefreshEvent.add(nullptr, [&](int balance) { told.push_back(balance); });
    EXPECT_FALSE(gold().minusGold(16));
    EXPECT_TRUE(gold().minusGold(15));
    gold().addGold(7);
    EXPECT_THAT(told, ElementsAre(0, 7));
    Restart();
    EXPECT_EQ(gold().getGold(), 7);
    EXPECT_EQ(gold().allExpendGold, 15);
}

// The first round adds INT_MAX to the 15 already held, and the second would push the spending
// total past the top. Both sums must stop at INT_MAX instead of wrapping round, which is why the
// balance comes out at exactly 0.
TEST_F(Purse, SumsStopAtTheTop) {
    for (int i = 0; i < 2; ++i) {
        gold().addGold(INT_MAX);
        EXPECT_TRUE(gold().minusGold(INT_MAX));
    }
    EXPECT_EQ(gold().getGold(), 0);
    EXPECT_EQ(gold().allExpendGold, INT_MAX);
}

TEST_F(Purse, TheGiftsRiseRunOutAndComeBackOnTheNextDate) {
    // One hour before midnight on the last day of a year, so the gifts must return with the new
    // date and not after 24 hours, and the change of year must not confuse them.
    wallClock().set(DateTime::of(2031, 12, 31, 23));
    Ids gifts;
    while (gold().canBuyGold()) {
        gifts.push_back(gold().GetGoldReceived());
        gold().buyGold(gifts.back());
    }
    const SystemConfig& config = tables().GetSystemConfig();
    EXPECT_THAT(gifts, ElementsAre(config.gold1ByVideo, config.gold2ByVideo, config.gold3ByVideo, config.gold4ByVideo,
                                   config.gold5ByVideo));
    const int balance = gold().getGold();
    // With the gifts used up, a call that names an amount still pays nothing.
    gold().buyGold(100);
    EXPECT_EQ(gold().getGold(), balance);
    EXPECT_EQ(gold().GetGoldReceived(), 0);

    wallClock().set(DateTime::of(2032, 1, 1));
    EXPECT_TRUE(gold().canBuyGold());
    EXPECT_EQ(gold().GetGoldReceived(), gifts.front());
}

struct Grade : ProgressTest {
    // The experience needed to leave the given grade.
    static int Need(int level) { return tables().GetGradeConfig().list[level].exp; }
};

TEST_F(Grade, RisesOneStepAtATimeAndKeepsTheRest) {
    EXPECT_FALSE(grade().OnUpgrade(Need(0) - 1));
    // One point completes grade 0, and the rest would pay for grade 1 with 2 left over. Still, one
    // call raises one grade; the remainder is kept through the restart and used by the next call,
    // even though that adds nothing.
    EXPECT_TRUE(grade().OnUpgrade(1 + Need(1) + 2));
    Restart();
    EXPECT_EQ(grade().Level(), 1);
    EXPECT_EQ(grade().Exp(), Need(1) + 2);
    EXPECT_TRUE(grade().OnUpgrade(0));
    EXPECT_EQ(grade().Exp(), 2);
    EXPECT_THAT(Outcomes([] { return grade().GetAddExp(true); }), ElementsAre(7, 8, 9, 10, 11));
}

// Each threshold is checked from both sides: team and fusion stay shut at 2 and open at 3, levels
// at 5, ranked at 10.
TEST_F(Grade, OpensTheModesInTurn) {
    for (int level = 0; level <= 10; ++level) {
        grade().SetLevel(level);
        EXPECT_EQ(grade().IsUnLockTeamMode(), level >= 3);
        EXPECT_EQ(grade().GetIsUnLockFusionMode(), level >= 3);
        EXPECT_EQ(grade().IsUnLockLevelMode(), level >= 5);
        EXPECT_EQ(grade().IsUnLockRankMode(), level >= 10);
    }
}

TEST_F(Grade, StopsAtTheTopWhateverTheSaveSays) {
    // The saved grade lies far beyond the table and must be treated as the top one. Experience
    // still adds up there, but it stops at INT_MAX - 1 without a further upgrade.
    preferences().setInt("PlayerGrade_Level", 5000);
    EXPECT_TRUE(grade().IsMax());
    EXPECT_FALSE(grade().OnUpgrade(INT_MAX));
    EXPECT_FALSE(grade().OnUpgrade(INT_MAX));
    EXPECT_EQ(grade().Exp(), INT_MAX - 1);
}

struct Offer : ProgressTest {
    // A purchase is reported up front, so the tests start with that condition met and can take
    // away the others one at a time.
    Offer() {
        SetVideosReady(true);
        offer().OnCosetFlag(FirstCostType::Weapon, 10);
    }
    static Game::GradeUpRewardManager& offer() { return Game::GradeUpRewardManager::instance(); }
    const int firstGrade = tables().GetSystemConfig().adstartlevel;
};

TEST_F(Offer, NeedsSpentGoldAGradeAFunModeAndAVideo) {
    using enum Duel::DuelType;
    for (const Duel::DuelType mode : {One, Two, TeamBattle, Rank, Level, NetworkTwo}) {
        GameManager::Instance().duelType = mode;
        EXPECT_EQ(offer().OnShow(firstGrade, {}), mode == One || mode == Two || mode == TeamBattle);
    }
    // The loop ends on a mode that refuses the offer, so the mode is set back; otherwise the
    // checks below would pass for the wrong reason.
    GameManager::Instance().duelType = One;
    EXPECT_FALSE(offer().IsReward(firstGrade - 1));
    SetVideosReady(false);
    EXPECT_FALSE(offer().IsReward(firstGrade));

    preferences().clear();
    Restart();
    // Videos are made ready again, so that the forgotten purchase is what refuses the offer and
    // not a missing video.
    SetVideosReady(true);
    EXPECT_FALSE(offer().IsReward(firstGrade));
}

TEST_F(Offer, TheResultPageGoesOnHoweverTheVideoEndsAndOnlyAWatchedOnePays) {
    offer().PlayAds();
    EXPECT_EQ(screens().resultsEnded, 0);
    EndVideo(false);
    EXPECT_EQ(screens().resultsEnded, 1);

    // With no video to play, PlayAds must end the result page itself, or the player would be stuck
    // there.
    SetVideosReady(false);
    offer().PlayAds();
    EXPECT_EQ(screens().resultsEnded, 2);

    SetVideosReady(true);
    // A video watched elsewhere must not pay for the offer that was broken off earlier. The same
    // is tried after a paid one, where the 80 must not come twice.
    WatchAnotherVideo();
    EXPECT_EQ(gold().getGold(), 15);

    offer().PlayAds();
    EndVideo(true);
    WatchAnotherVideo();
    EXPECT_EQ(gold().getGold(), 15 + 80);
    EXPECT_EQ(screens().resultsEnded, 3);
}

using Items = ProgressTest;

TEST_F(Items, AreCollectedForOneDialogAndShowNothingOfEarlierRewards) {
    using Type = Item::ItemManager::Type;
    Item::ItemManager& items = Item::ItemManager::instance();
    // A filled item goes back to the pool first, so that a reused one would betray itself by an
    // old name or description in the checks below.
    ItemDataPool::Release(items.GetItemData(Type::Weapon, 8, 1));

    items.GetItemDatas(Type::Cup, 3, 5);
    // An unknown type adds nothing, which leaves the two items expected in the dialog.
    items.GetItemDatas(static_cast<Type>(9), 1, 1);
    items.OnShowGetItemDialog(nullptr, items.GetItemDatas(Type::Item, 1, 40), true);
    ASSERT_THAT(screens().items, SizeIs(2));
    EXPECT_THAT(*screens().items[0], FieldsAre(0, "Item/item_3", "", 0, 5, ""));
    EXPECT_THAT(*screens().items[1], FieldsAre(1, "Item/item_1", localized("UI/Coin"), _, 40, Not(IsEmpty())));

    // Showing the dialog closed the earlier collection, so this call starts a new list with one
    // item.
    const auto& next = items.GetItemDatas(Type::Weapon, 8, 0);
    ASSERT_THAT(next, SizeIs(1));
    EXPECT_EQ(next[0]->desc, localized("WEAPON/Desc/Weapon8"));
    EXPECT_EQ(*items.GetItemData(Type::Item, 99, 1), Item::ItemData());
}

}  // namespace
