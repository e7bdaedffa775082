/*
 * Tests the prize wheels from the overview of pages through the spin to the popup with the prize.
 * Most tests first replace the slots of the first wheel, so that the outcome is known, then tap
 * one of its buttons and let finishSpin wait and read the popup. Others call the spinning view
 * directly with a chosen prize. Gold, free spins, cooldowns and guarantee counters live in shared
 * managers and preferences, so a spin changes what the overview offers next.
 */
#include "data/configs/configs_manager.h"
#include "data/configs/probability_show_config.h"
#include "data/configs/weapon_config.h"
#include "data/duel/game_manager.h"
#include "engine/storage/preferences.h"
#include "meta/skins/skin_manager.h"
#include "meta/wheels/turn_table_manager.h"
#include "support/look_checks.h"
#include "support/reward_screen_test.h"
#include "ui/wheels/openers.h"
#include "ui/wheels/turn_table_view.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

using Slot = VyrTurnTableManager::Slot;

constexpr int goldType = 1, weaponType = 2, frameType = 6;
constexpr int someFrame = 9, someWeapon = 94;

struct Wheels : RewardScreenTest {
    Wheels() { setGold(0); }

    static VyrTurnTableManager& wheels() { return VyrTurnTableManager::GetInstance(); }
    static ConfigsManager& tables() { return ConfigsManager::getInstance(); }

    /// The first wheel costs 100 and allows a video every hour.
    static void fillFirstWheel(const std::vector<Slot>& slots) {
        // Changes the loaded table in place, so it has to run before open() for the view to show
        // these slots.
        auto& wheel = tables().table<TurnTableConfig>().turnTableDataConfigs.front();
        wheel.turnTableProbabilities = slots;
        // The sum must be rebuilt with the slots, since the old total belongs to the slots that
        // were replaced.
        wheel.totalProbability = 0;
        for (const Slot& slot : slots) wheel.totalProbability += slot.probability;
        wheel.price = 100;
        wheel.adsCD = 3600;
    }
    /// It pays 7 gold; only the spin that cannot miss has a real chance of the frame.
    static void rigFirstWheel() { fillFirstWheel({{goldType, 7, 1'000'000}, {frameType, someFrame, 1}}); }

    void open(int tableId = 0) {
        UIHandler::ShowTurnTableMainView(tableId);
        wait();
    }

    /// Answers with what the popup said.
    std::vector<std::string> finishSpin() {
        // The check comes first so that a tap that started nothing fails here and not later at the
        // popup. A spin lasts just under five seconds, so the wait ends with the prize on show.
        EXPECT_TRUE(shown("TurnTableView"));
        wait(5);
        return closePopup();
    }

    static int pageInTheMiddle() {
        // A page counts as centred within half a unit of the strip's middle. Indices start at 0
        // and table ids at 1, hence the added one; 0 means that no page is centred.
        for (const Object* const page : object("Pages").children())
            if (std::abs(hand::middleOf(*page).x - middle("Strip").x) < 0.5f) return page->index() + 1;
        return 0;
    }

    static const VyrTurnTableItem& fieldUnderPointer() {
        const auto offCentre = [](const VyrTurnTableItem* field) {
            return std::abs(hand::middleOf(*field->object).x - middle("Pointer").x);
        };
        // Picks the field with the smallest horizontal distance to the pointer. The list must not
        // be empty, as the result of min is dereferenced.
        return *std::ranges::min(object("Centre").allBelow<VyrTurnTableItem>(), {}, offCentre);
    }
};

}  // namespace

TEST_F(Wheels, SpinOnceForNothingThenForAVideoThenWait) {
    rigFirstWheel();
    open();
    EXPECT_FALSE(shown("Wheel1/Buttons/Watch"));
    tap("Wheel1/Buttons/Free");
    EXPECT_THAT(finishSpin(), Contains(" 7"));
    EXPECT_FALSE(shown("Wheel1/Buttons/Free"));
    EXPECT_TRUE(shown("Wheel2/Buttons/Free"));

    tap("Wheel1/Buttons/Watch");
    finishSpin();
    // Two spins at 7 gold each, starting from nothing.
    EXPECT_EQ(gold(), 14);
    EXPECT_FALSE(shown("Wheel1/Buttons/Watch"));
    // The hour began with the spin, and about five seconds of it have passed by the time the popup
    // is closed.
    EXPECT_THAT(text("Wheel1/Buttons/CountDown"), StartsWith("00:59:5"));

    phone.ads = Phone::Ad::notReady;
    // The cooldown is over but no video is ready, so a third state appears. The pauses of 1.5
    // seconds give the open view time to notice each change by itself.
    the<WallClock>().advance(TimeSpan::fromHours(1));
    wait(1.5f);
    EXPECT_FALSE(shown("Wheel1/Buttons/CountDown"));
    EXPECT_TRUE(shown("Wheel1/Buttons/NoWatch"));
    phone.ads = Phone::Ad::watched;
    wait(1.5f);
    EXPECT_TRUE(shown("Wheel1/Buttons/Watch"));
}

TEST_F(Wheels, TheQuestionForARatingWaitsUntilThePrizeIsClosed) {
    Phone::openShop();
    GameManager::Instance().isFirstLaunch = false;
    // With the frame as the single slot, the free spin is sure to bring it.
    fillFirstWheel({{frameType, someFrame, 1}});
    open();
    tap("Wheel1/Buttons/Free");
    // Longer than the spin, so the prize is on show and the question could have appeared if it did
    // not wait.
    wait(7);
    EXPECT_FALSE(shown("CommentDialog"));
    tap("LevelPassRewardView/Panel/Main", 1);
    EXPECT_TRUE(shown("CommentDialog"));
}

TEST_F(Wheels, ASkippedVideoSpinsNothing) {
    // Uses up the free spin of wheel 1, which would otherwise take the place of the Watch button.
    wheels().SetTurnTableFirstFree(1);
    open();
    phone.ads = Phone::Ad::closed;
    tap("Wheel1/Buttons/Watch");
    watchAnotherVideo();
    EXPECT_FALSE(shown("TurnTableView"));
    EXPECT_TRUE(shown("Wheel1/Buttons/Watch"));
}

TEST_F(Wheels, GoldPaysOneSpinHoweverQuicklyOneTaps) {
    rigFirstWheel();
    setGold(250);
    open();
    // The second tap comes 0.05 seconds later, when the spin has already been paid for. One spin
    // leaves 250 - 100 + 7 = 157; a second one would show in the balance and in the reward count.
    tap("Wheel1/Buttons/Pay", 0.05f);
    tap("Wheel1/Buttons/Free");
    finishSpin();
    EXPECT_EQ(gold(), 157);
    EXPECT_EQ(wheels().GetTurnTableTotalRewardCount(1), 1);
    EXPECT_THAT(phone.eventNames(), Contains("spin_costclick"));
}

TEST_F(Wheels, WithoutGoldAGiftIsOfferedWhileOneIsLeft) {
    for (const int giftsLeft : {0, 1}) {
        UserDataManager::GetInstance().buyGoldTimes = giftsLeft;
        open();
        tap("Wheel1/Buttons/Pay");
        EXPECT_EQ(toast(), "Not enough gold.");
        // The message appears in both cases, while the gift needs at least one remaining in
        // buyGoldTimes.
        EXPECT_EQ(shown("GoldVideoView"), giftsLeft > 0);
        EXPECT_FALSE(shown("TurnTableView"));
    }
}

TEST_F(Wheels, TheMarksLeadToASureNewPrizeAndTheLastOneEndsTheWheel) {
    const auto filledMarks = [] {
        // Counts the marks by their picture, since filled and empty ones are both images in the
        // same row.
        return std::ranges::count(object("Wheel1/Count/Marks").allBelow<Image>(), "pieces/turn_on", &Image::picture);
    };
    rigFirstWheel();
    // Just enough for two paid spins: 200 - 100 + 7 leaves 107, and the second takes 100 of it.
    setGold(200);
    // Starts the counter of wheel 1 one spin short of the guarantee. The row then shows 9 filled
    // marks, and the tenth fills with the next spin.
    the<Preferences>().setInt("TurnTableGoldCountKey1", 19);
    open();
    EXPECT_EQ(text("Wheel1/Count/Tip"), "Spins until a guaranteed new prize: 1");
    EXPECT_EQ(filledMarks(), 9);

    tap("Wheel1/Buttons/Pay");
    EXPECT_FALSE(shown("Wheel/Special"));
    finishSpin();
    EXPECT_THAT(text("Wheel1/Count/Tip"), StartsWith("Your next spin"));
    EXPECT_EQ(filledMarks(), 10);

    tap("Wheel1/Buttons/Pay");
    EXPECT_TRUE(shown("Wheel/Special"));
    // The guaranteed spin skips the gold despite its weight of a million to one. The frame was the
    // one prize left to own, so the wheel has nothing more to sell.
    EXPECT_THAT(finishSpin(), Contains("Lucky Wheel"));
    EXPECT_TRUE(shown("Wheel1/AllOwned") && shown("Wheel1/Prizes/Prize/Owned"));
    EXPECT_FALSE(shown("Wheel1/Buttons"));
}

TEST_F(Wheels, OpenAtTheOneAskedForOrAtTheFirstWithSomethingLeft) {
    rigFirstWheel();
    const auto pageOpenedBy = [this](int tableId) {
        open(tableId);
        const int page = pageInTheMiddle();
        // The manager's current table must agree with the page seen, because both are used to tell
        // which wheel is meant.
        EXPECT_EQ(wheels().curTableId, page);
        tap("Back");
        return page;
    };
    EXPECT_EQ(pageOpenedBy(0), 1);
    EXPECT_EQ(pageOpenedBy(2), 2);
    // Owning the frame exhausts wheel 1, so asking for no particular table, 0, now skips to 2.
    // Asking for 1 by its id still opens it.
    Skin::SkinManager::getInstance().UnlockFrame(someFrame);
    EXPECT_EQ(pageOpenedBy(0), 2);
    EXPECT_EQ(pageOpenedBy(1), 1);
    EXPECT_FALSE(shown("TurnTableMainView"));
}

TEST_F(Wheels, ADragOrATapAtTheSideTurnsOnePage) {
    open();
    const int last = int(object("Pages").children().size());
    const auto pageAfterDrag = [this](float way) {
        hand::drag({640, 300}, {640 + way, 300});
        wait();
        return pageInTheMiddle();
    };
    // A drag to the right on the first page and one to the left on the last have nowhere to go and
    // must spring back.
    EXPECT_EQ(pageAfterDrag(60), 1);
    for (int page = 2; page <= last; ++page) EXPECT_EQ(pageAfterDrag(-60), page);
    EXPECT_EQ(pageAfterDrag(-60), last);

    hand::tap(Vec2{20, 400});
    EXPECT_EQ(pageInTheMiddle(), last - 1);
    EXPECT_EQ(wheels().curTableId, last - 1);
    // The chosen page has to stay in the middle when the screen changes its shape.
    look::inEveryShape([&] { EXPECT_EQ(pageInTheMiddle(), last - 1); });
}

TEST_F(Wheels, AButtonThatLooksInFromTheSideOnlyFetchesItsPage) {
    // On a sheet this wide the neighbouring wheel shows at the edge. The tap aims 140 left of the
    // middle of its Pay button, and the gold is more than enough, so an unwanted purchase would
    // show.
    the<Sheet>().resize(1600, 720);
    setGold(1000);
    open();
    hand::tap(middle("Wheel2/Buttons/Pay") - Vec2{140, 0});
    EXPECT_EQ(pageInTheMiddle(), 2);
    EXPECT_EQ(gold(), 1000);
}

TEST_F(Wheels, ASpinTakesFiveSecondsAndStopsOnItsPrizeAlsoAfterALongFrame) {
    const struct {
        int slots, prize, animation;
        float longFrame;
    } cases[] = {{1, 0, 0, 0}, {4, 2, 1, 0}, {9, 0, 2, 0.25f}, {14, 13, 3, 0.25f}, {18, 5, 1, 0.1f}};
    for (const auto& [count, prize, animation, longFrame] : cases) {
        std::vector<Slot> slots;
        // Each slot pays a different amount, 100 plus its index, so the text under the pointer
        // identifies the slot.
        for (int index = 0; index < count; ++index) slots.push_back({goldType, 100 + index, 1});
        UIHandler::ShowTurnTableView(slots, 1, prize, animation, false);
        device.frame(longFrame);
        // The long frame is part of the 4.8 seconds: after one of 0.25 there are 4.55 left. The
        // wheel must already rest on its prize then, and 0.3 seconds later the popup is there.
        wait(4.8f - longFrame);
        ASSERT_FALSE(shown("LevelPassRewardView"));
        EXPECT_EQ(fieldUnderPointer().txtCount->shown(), format("X{0}", 100 + prize));
        EXPECT_NEAR(fieldUnderPointer().object->localAngle(), 0, 0.01f);

        wait(0.3f);
        EXPECT_FALSE(shown("TurnTableView"));
        EXPECT_THAT(closePopup(), Contains(format(" {0}", 100 + prize)));
    }
}

TEST_F(Wheels, AnAdFollowsThePrizeUnlessAdsAreOff) {
    the<WallClock>().advance(TimeSpan::fromHours(1));
    // The pass without ads must come first: shownAds is not emptied between passes, and the second
    // expects none before its popup closes.
    for (const bool adsOff : {true, false}) {
        UserDataManager::GetInstance().banAds = adsOff;
        UIHandler::ShowTurnTableView({{goldType, 7, 1}}, 1, 0, 0, false);
        wait(5.5f);
        EXPECT_THAT(phone.shownAds, IsEmpty());
        closePopup();
        EXPECT_EQ(phone.shownAds.size(), adsOff ? 0 : 1);
    }
}

TEST_F(Wheels, AWeaponThatIsSwitchedOffIsNeitherShownNorAmongTheOdds) {
    fillFirstWheel({{goldType, 7, 60}, {weaponType, someWeapon, 20}, {frameType, someFrame, 20}});
    auto& weapon = tables().table<WeaponConfig>().weapons[someWeapon];
    tables().table<ProbabilityShowConfig>().probabilityDatas.front().probabilityDetailDatas = {
        {weapon.name, 2, "20%"}, {"Frame/9", 2, "20%"}, {"UI/Coin", 0, "60%"}};
    // Gives the odds as pairs of name and percentage, in the order of the rows. The tap at the
    // edge closes the view so that the next pass starts without it.
    const auto oddsWhile = [&](bool isDisable) {
        weapon.isDisable = isDisable;
        open();
        EXPECT_EQ(object("Wheel1/Prizes").children().size(), isDisable ? 2 : 3);
        tap("Wheel1/Chances");
        const std::vector<std::string> odds = textsOf("Rows");
        hand::tap(Vec2{20, 400});
        EXPECT_FALSE(shown("ProbabilityShowView"));
        return odds;
    };
    EXPECT_THAT(oddsWhile(false), ElementsAre(testing::_, "20%", "Lucky Wheel", "20%", "Gold", "60%"));
    // Without the weapon's 20, the rest add up to 80, so the frame rises to 20 / 80 = 25% and the
    // gold to 60 / 80 = 75%.
    EXPECT_THAT(oddsWhile(true), ElementsAre("Lucky Wheel", "25.0%", "Gold", "75.0%"));
}

TEST_F(Wheels, WithEveryWeaponSwitchedOnAllTextsFitInEveryLanguage) {
    // A weapon that is switched off is left out of the views, and its name would go unmeasured.
    for (auto& weapon : tables().table<WeaponConfig>().weapons) weapon.isDisable = false;
    for (const std::string_view language : Language::names) {
        the<Language>().set(std::string(language));
        open();
        look::Problems problems;
        for (const int id : {1, 2, 3}) {
            UIHandler::ShowProbabilityShowView(id);
            for (const Slot& slot : wheels().GetPrizes(id)) {
                // The items are opened beside the odds, so one check covers the labels of both for
                // all three wheels.
                ui::openPage<VyrTurnTableItem>("UI/TurnTable/TurnTableItem")->SetUIData(slot);
            }
        }
        look::checkTexts(*ui::pageLayer(), problems);
        EXPECT_THAT(problems, IsEmpty());
        // Clears the texts of this language, which would otherwise be measured again in the next
        // pass.
        ui::pageLayer()->destroyChildren();
    }
}
