/*
 * Tests the places that give gold for a video, and the dialog that announces received gold.
 * EveryOffer runs the same three checks over each entry of offers: pay after a video, no pay after
 * a failed one, and pay without a video when ads are off. The other tests cover the limit of gifts
 * for a day, midnight and the callback shared by the cells. They all rest on the fixture's amounts
 * and its empty balance, so that gold() is what has been paid.
 */
#include "data/configs/configs_manager.h"
#include "data/configs/shop_config.h"
#include "data/configs/system_config.h"
#include "meta/gold/gold_manager.h"
#include "meta/rewards/item_manager.h"
#include "support/look_checks.h"
#include "support/reward_screen_test.h"
#include "ui/gold/gold_dialogs.h"
#include "ui/gold/openers.h"

using namespace engine;
using testing::Contains;
using testing::IsEmpty;

namespace {

struct GoldScreens : RewardScreenTest {
    GoldScreens() {
        SystemConfig& system = ConfigsManager::getInstance().table<SystemConfig>();
        // Three different amounts, so that a label or the balance tells which gift it was: 11 is
        // the first of the day, 22 the second and 55 the last.
        std::tie(system.gold1ByVideo, system.gold2ByVideo, system.gold5ByVideo) = std::tuple(11, 22, 55);
        setGold(0);
    }

    // Despite its name the field holds the gifts still left today: 1 is the last one, 0 none.
    static void leaveGifts(int count) { UserDataManager::GetInstance().buyGoldTimes = count; }
    static Ref<Object> open(const Template& which) { return ui::openUnder(ui::pageLayer(), which); }
};

// One way to be offered a video. The name serves as object path and as test name, button is what
// starts the video, and staysOpen tells whether the offer is still there after it has paid.
struct Offer {
    std::string name;
    void (*open)();
    std::string button;
    bool staysOpen;
};

// Lets GoogleTest print an offer by name instead of as raw bytes. It is found through its
// argument, so it belongs in the namespace of Offer.
void PrintTo(const Offer& offer, std::ostream* out) { *out << offer.name; }

struct EveryOffer : GoldScreens, testing::WithParamInterface<Offer> {
    // Opens the offer before the test body, but after the base has set amounts and balance. What a
    // test changes in ads or settings therefore meets an offer already on screen.
    EveryOffer() {
        GetParam().open();
        wait();
    }
};

const Offer offers[] = {
    {"ShopMainView", UIHandler::ShowShopMainView, "Watch", true},
    {"GoldVideoView", [] { Item::ItemManager::instance().OnShowWithFreeGold(); }, "Watch", false},
    {"BuyGold", [] { UIHandler::ShowBuyGold(); }, "Watch", false},
    {"GoldVideoButtonItem", [] { GoldScreens::open("UI/Gold/GoldVideoButtonItem"); }, "GoldVideoButtonItem", true},
    {"GoldVideoGet", [] { GoldScreens::open("UI/Gold/GoldVideoGet"); }, "Watch", true},
};

}  // namespace

// GoogleTest needs names that are unique and free of spaces and punctuation, which the names in
// the table are.
INSTANTIATE_TEST_SUITE_P(, EveryOffer, testing::ValuesIn(offers), [](const auto& info) { return info.param.name; });

TEST_P(EveryOffer, PaysWhatItShows) {
    EXPECT_EQ(text("Times"), "Left today: 5");
    // Compares just the end, because some labels put a sign or words before the amount.
    EXPECT_THAT(textsOf(GetParam().name), Contains(testing::EndsWith("11")));
    EXPECT_THAT(look::problems(object(GetParam().name)), IsEmpty());

    tap(GetParam().button);
    EXPECT_EQ(gold(), 11);
    EXPECT_THAT(phone.eventNames(), Contains("gt_ad_reward"));
    EXPECT_THAT(closePopup(), Contains(" 11"));
    ASSERT_EQ(shown(GetParam().name), GetParam().staysOpen);
    if (GetParam().staysOpen) {
        EXPECT_EQ(text("Times"), "Left today: 4");
        EXPECT_THAT(textsOf(GetParam().name), Contains(testing::EndsWith("22")));
    }
}

TEST_P(EveryOffer, IsNotPaidForAnotherVideoAfterItsOwnHasFailed) {
    for (const Phone::Ad ending : {Phone::Ad::closed, Phone::Ad::notReady}) {
        phone.ads = ending;
        tap(GetParam().button);
        EXPECT_EQ(toast().starts_with("No video ready"), ending == Phone::Ad::notReady);
        // This video succeeds, but for someone else. A callback left over from the failed one
        // would now pay, and the balance would no longer be 0.
        watchAnotherVideo();
        EXPECT_EQ(gold(), 0);
    }
}

TEST_P(EveryOffer, PaysWithoutAVideoWhenAdsAreOff) {
    UserDataManager::GetInstance().banAds = true;
    tap(GetParam().button);
    EXPECT_EQ(gold(), 11);
    EXPECT_THAT(phone.shownAds, IsEmpty());
}

TEST_F(GoldScreens, TheShopCountsDownToMidnightAfterTheLastGift) {
    // 21:30 with an offset of two hours is 23:30 local time. Half an hour is left until midnight,
    // so the countdown reads 00:29:5x a moment later.
    the<WallClock>().set(DateTime::of(2031, 3, 10, 21, 30), TimeSpan::fromHours(2));
    leaveGifts(1);
    UIHandler::ShowShopMainView();
    wait();
    tap("Watch");
    closePopup();
    EXPECT_EQ(gold(), 55);
    EXPECT_FALSE(shown("Watch"));
    EXPECT_THAT(text("CountDown"), testing::StartsWith("00:29:5"));

    tap("CountDown");
    EXPECT_THAT(toast(), testing::StartsWith("That was today's last video"));
    EXPECT_EQ(phone.shownAds.size(), 1);

    // Crosses local midnight: the gifts start again with the first amount, and the countdown goes.
    the<WallClock>().advance(TimeSpan::fromMinutes(30));
    wait(1.5f);
    EXPECT_EQ(text("Amount"), "11");
    EXPECT_FALSE(shown("CountDown"));
    tap("Back");
    EXPECT_FALSE(shown("ShopMainView"));
}

TEST_F(GoldScreens, AnOfferThatIsOpenOverMidnightStillPaysWhatItShows) {
    the<WallClock>().set(DateTime::of(2031, 3, 10, 23, 59));
    leaveGifts(1);
    UIHandler::ShowShopMainView();
    // The day changes under the open shop. The 55 it shows must be honoured, while the gift is
    // taken from the new day's five, which leaves 4.
    the<WallClock>().advance(TimeSpan::fromMinutes(2));
    wait();
    EXPECT_EQ(text("Amount"), "55");
    tap("Watch");
    EXPECT_EQ(gold(), 55);
    closePopup();
    EXPECT_EQ(text("Times"), "Left today: 4");
}

TEST_F(GoldScreens, TheShopHasACellForEachRowOfFreeGold) {
    // The row with a reward item is no free gold, so three rows make two cells.
    ConfigsManager::getInstance().table<ShopConfig>().shopItems = {{}, {.rewardItemIDList = {3}}, {}};
    UIHandler::ShowShopMainView();
    EXPECT_EQ(object("Cells").children().size(), 2);
}

TEST_F(GoldScreens, WithoutAGiftEachShowsSoInItsOwnWay) {
    leaveGifts(0);
    // The cell hides itself, the second offer shows NoWatch, and the dialog keeps its amount but
    // answers a tap with a toast.
    EXPECT_FALSE(open("UI/Gold/GoldVideoButtonItem")->active());
    open("UI/Gold/GoldVideoGet");
    EXPECT_TRUE(shown("GoldVideoGet/NoWatch"));

    UIHandler::ShowBuyGold();
    wait();
    EXPECT_EQ(text("Amount"), "55");
    tap("Panel/NoWatch");
    EXPECT_THAT(toast(), testing::StartsWith("That was today's last video"));
    tap("Close");
    EXPECT_FALSE(shown("BuyGold"));
    EXPECT_EQ(gold(), 0);
}

TEST_F(GoldScreens, ACellThatGoesLeavesTheCallbackOfANewerOne) {
    // Both cells use the one buyGoldCountChangeEvent, and the newer has taken it over. The older
    // must not clear it when it goes, or the newer would miss the purchase below and not change to
    // +22.
    const Ref<Object> older = open("UI/Gold/GoldVideoButtonItem"), newer = open("UI/Gold/GoldVideoButtonItem");
    older->destroy();
    wait();
    Gold::GoldManager::getInstance().buyGold(1);
    EXPECT_EQ(text("Price"), "+22");

    newer->destroy();
    wait();
    // The cell that does hold the callback has to clear it, or it would be called for a destroyed
    // object.
    EXPECT_FALSE(Gold::GoldManager::getInstance().buyGoldCountChangeEvent);
}

TEST_F(GoldScreens, GoldReceivedIsAnnouncedAndItsHolderToldOnce) {
    const auto dialog = ui::openDialog<TolvanerUI::VyrGetGoldDialogCtrl>("UI/Gold/GetGoldDialog");
    int closings = 0;
    dialog->onClosed = [&] { ++closings; };
    dialog->Init(80, "Well done");
    wait();
    EXPECT_THAT(textsOf("GetGoldDialog"), testing::AllOf(Contains("Well done"), Contains(testing::EndsWith("80"))));
    tap("Main");
    // The reference turns false once its object is destroyed, and by then the holder must have
    // been told exactly once.
    EXPECT_FALSE(dialog);
    EXPECT_EQ(closings, 1);
}
