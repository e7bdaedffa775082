/*
 * Opens the dialogs that hand out prizes and checks their cards, captions, colours and closing.
 * Most tests pass a counting callback to an opener, let the dialog settle with wait(), read it and
 * tap it shut, so the counter tells how many answers it gave. The expected cards are written as
 * picture and caption in one string. A test that shows several dialogs in turn closes or destroys
 * each before the next, because widgets are looked up by name.
 */
#include "meta/codes/redeem_manager.h"
#include "meta/rewards/item_manager.h"
#include "support/look_checks.h"
#include "support/shop_test.h"
#include "ui/rewards/get_map_dialog.h"
#include "ui/rewards/item_ctrl.h"
#include "ui/rewards/openers.h"

using namespace engine;
using namespace testing;

namespace {

struct RewardDialogs : ShopTest {
    /// Each card as its picture and its caption.
    static std::vector<std::string> cards() {
        std::vector<std::string> all;
        std::vector<std::string> missing;
        // Takes the cards in shelf order. Each picture is also checked, so that a wrong path fails
        // here even where a test compares only the start or the end of the string.
        for (const ui::Card* const card : object("Shelf").allBelow<ui::Card>()) {
            all.push_back(card->icon->picture + "|" + card->caption->shown());
            card->icon->check(missing);
        }
        EXPECT_THAT(missing, IsEmpty());
        return all;
    }

    int closed = 0;
    // Counts into the fixture. Where a dialog takes two callbacks, handing this to both shows that
    // only one of them was called.
    const std::function<void()> countClosing = [this] { ++closed; };
};

}  // namespace

TEST_F(RewardDialogs, TheCommonViewShowsEachPairButNoAds) {
    // The two lists are read in pairs. Kind 5 stands for ads and gets no card, and the last kind,
    // 2, has no amount beside it and is dropped, so nine kinds give seven cards. The empty title
    // falls back to "Reward".
    UIHandler::ShowCommonRewardView({1, 5, 4, 10, 11, 3, 6, 7, 2}, {100, 0, 7, 2, 30, 4, 1, 1}, countClosing, "");
    wait();
    EXPECT_THAT(cards(), ElementsAre("LevelPass/shop_gold_2| 100", EndsWith(skins().getSkinName(7)), "Item/ticket| 2",
                                     "EachHelp/each_tubiao| 30", StartsWith("MapIcon/"), StartsWith("frame/"),
                                     StartsWith("pendant/")));
    EXPECT_EQ(text("Panel/Title"), "Reward");
    EXPECT_THAT(look::problems(object("CommonRewardView")), IsEmpty());
    tap("Main");
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(shown("CommonRewardView"));
}

TEST_F(RewardDialogs, TheQuestionForARatingWaitsUntilAnyPrizeIsClosed) {
    Phone::openShop();
    GameManager::Instance().isFirstLaunch = false;
    offerWeapon(lockedWeapon, UnlockItemSource::GOLD, 30);
    offerSuit(lockedSuit, UnlockItemSource::GOLD, 30);
    // Pays for both purchases of 30 each.
    user().gold = 60;
    const auto buy = [](TolvanerUI::UnlockDialogType type, int id) {
        UIHandler::showUnlockDialog(type, id, {}, {}, {});
        wait();
        tap("Ways/Buy");
    };
    const std::pair<const char*, std::function<void()>> prizes[] = {
        {"GetItemDialog", [&] { buy(TolvanerUI::UnlockDialogType::Weapon, lockedWeapon); }},
        {"GetSkinDialog", [&] { buy(TolvanerUI::UnlockDialogType::Skin, lockedSuit); }},
        {"CommonRewardView", [] { RedeemManager::GetInstance().RedeemCDK("PAPERWORK"); }},
    };
    for (const auto& [dialog, win] : prizes) {
        win();
        // Two seconds with the prize still open give the question time to appear too early. Once
        // the prize is closed it has to come, and it is closed in turn before the next prize.
        wait(2);
        EXPECT_TRUE(shown(dialog));
        EXPECT_FALSE(shown("CommentDialog")) << "over " << dialog;
        tap(std::string(dialog) + "/Panel/Main", 1);
        tap("CommentDialog/Panel/Close");
    }
}

TEST_F(RewardDialogs, ThePopupOfThePassHasCodesOfItsOwn) {
    // The same numbers mean other things here: 2 is a weapon and 9 a ticket, which is 10 in the
    // common view, and 5 gets a card even with an amount of 0.
    UIHandler::OpenLevelPassRewardView({1, 2, 5, 8, 9}, {50, 8, 0, 3, 2}, false, countClosing, "Well done");
    wait();
    EXPECT_THAT(cards(), ElementsAre("LevelPass/shop_gold_1| 50", StartsWith("WeaponIcon/weapon_icon_8|"),
                                     StartsWith("LevelPass/tongx_paiz_1|"), "Item/item_3| 3", "Item/ticket| 2"));
    EXPECT_EQ(text("Panel/Title"), "Well done");
    tap("Main");
    EXPECT_EQ(closed, 1);
}

TEST_F(RewardDialogs, UpToFourCardsAreSeenWholeAndInTheMiddleAndMoreScroll) {
    for (const int count : {1, 3, 4, 9}) {
        SCOPED_TRACE(count);
        UIHandler::ShowCommonRewardView(std::vector(count, 1), std::vector(count, 10), {}, "");
        wait();
        const std::vector<Object*>& all = object("Cards").children();
        const float first = hand::middleOf(*all.front()).x, last = hand::middleOf(*all.back()).x;
        const float halfWidth = component<Rect>("Shelf").size().x / 2;
        EXPECT_LT(halfWidth, 600);
        // The first card's middle must lie more than 106 inside the left edge of the shelf, which
        // is itself centred on 640. This holds for nine cards too, so a scrolling shelf starts
        // with its first card in view.
        EXPECT_GT(first - 106, 640 - halfWidth);
        if (count <= 4) {
            // Up to four cards are centred: the middles of the first and the last average 640.
            // With more, the last one lies beyond the shelf, so this isn't asked.
            EXPECT_NEAR((first + last) / 2, 640, 1);
        }
        tap("Main");
    }
}

TEST_F(RewardDialogs, AnItemShowsItsNameItsCountOrBoth) {
    Item::ItemManager& items = Item::ItemManager::instance();
    const struct {
        int count;
        bool named;
        std::string caption, plate;
    } cases[] = {{5, true, "Gold", "5"}, {5, false, "5", ""}, {0, true, "Gold", ""}, {0, false, "", ""}};
    // The count goes on the plate if the name takes the caption, and into the caption if there is
    // no name. A count of 0 is shown in neither place.
    for (const auto& [count, named, caption, plate] : cases) {
        const auto record = items.GetItemDataByItemConfig(1, 1);
        record->saleGold = count;
        record->quality = 17;  // outside the colours
        items.OnCreateItem(ui::pageLayer(), record, named);
        EXPECT_EQ(text("Item/Caption"), caption);
        EXPECT_EQ(shown("Count") ? text("Count") : "", plate);
        ui::pageLayer()->destroyChildren();
    }
}

TEST_F(RewardDialogs, ClosingDuringTheBounceOfAcceptGivesOneAnswer) {
    Item::ItemManager& items = Item::ItemManager::instance();
    items.OnShowGetItemDialog(ui::pageLayer(), items.GetItemDatas(Item::ItemManager::Type::Weapon, 8, 0), true, "Mine",
                              countClosing, countClosing);
    wait();
    EXPECT_EQ(text("Main"), "Mine");
    // The short wait leaves the accepting button in the middle of its bounce, so Close is tapped
    // before the dialog is gone. Both callbacks raise the same counter, and it must still end at
    // 1.
    tap("Main", 0.02f);
    tap("Close");
    EXPECT_EQ(closed, 1);
}

TEST_F(RewardDialogs, ANewSuitGlowsInTheColourOfItsQuality) {
    for (const auto& [quality, colour] : {std::pair{3, 0x7E00FF}, {5, 0xFFFFFF}}) {
        suitRow(lockedSuit).quality = quality;
        skins().OnShowGetSkinDialog(ui::pageLayer(), lockedSuit, lockedSuit, countClosing);
        wait();
        Colour glow = component<Image>("Window/Light").colour;
        // Only the colour is compared, so the glow's transparency at this moment doesn't matter.
        glow.a = 1;
        EXPECT_EQ(glow, Colour::hex(colour));
        tap("Main");
    }
    EXPECT_EQ(closed, 2);
}

TEST_F(RewardDialogs, ANewMapIsAcceptedOrClosed) {
    for (const std::string button : {"Main", "Close"}) {
        std::string answer;
        const auto dialog = ui::openDialog<VyrGetMapDialogCtrl>("UI/GetMapDialog");
        dialog->OnInit(ui::lookOf(RewardItemType::Map, 2).picture);
        // Each callback adds its button's name, so the comparison proves that the right one ran,
        // ran once and ran alone: both together would give "MainClose". The handle must be empty
        // afterwards, which shows that the dialog is gone.
        dialog->onAccept = [&] { answer += "Main"; };
        dialog->onClosed = [&] { answer += "Close"; };
        wait();
        tap(button);
        EXPECT_EQ(answer, button);
        EXPECT_FALSE(dialog);
    }
}
