/*
 * Drives the unlock dialog by its buttons and checks what each item source offers, what a
 * purchase, video or claim does to gold and locks, and which answer the caller gets. A test first
 * puts a locked weapon or suit on offer with a source, price and video count, then opens the
 * dialog, taps, and reads texts and player data. The fixture's three callbacks append to one list,
 * so the number and order of answers are compared together.
 */
#include "ui/rewards/unlock_dialog.h"

#include "engine/services/desktop.h"
#include "meta/common/rewarded_video.h"
#include "platform/config/remote_config_manager.h"
#include "support/look_checks.h"
#include "support/shop_test.h"
#include "ui/rewards/openers.h"

using namespace engine;
using namespace testing;
using TolvanerUI::UnlockDialogType;
using enum UnlockItemSource;

namespace {

struct UnlockDialog : ShopTest {
    // Hides the dialog of an earlier call, so a test can open several in a row without two of them
    // matching the same paths. The type alone picks the item: Weapon opens lockedWeapon, anything
    // else lockedSuit.
    void open(UnlockDialogType type) {
        if (dialog) dialog->Hide();
        dialog = UIHandler::showUnlockDialog(
            type, type == UnlockDialogType::Weapon ? lockedWeapon : lockedSuit,
            [this](int id) { answers.push_back(format("accepted {0}", id)); }, [this] { answers.push_back("skipped"); },
            [this] { answers.push_back("closed"); });
        wait();
    }

    // Joins the active direct children in child order, so the order of the buttons is checked as
    // well: an active Video before an active Buy gives "Video Buy", and no active child gives an
    // empty string.
    static std::string namesShownIn(std::string_view path) {
        std::string names;
        for (const Object* const child : object(path).children())
            if (child->active()) names += (names.empty() ? "" : " ") + child->name;
        return names;
    }

    engine::Ref<TolvanerUI::VyrUnlockDialogCtrl> dialog;
    std::vector<std::string> answers;
};

}  // namespace

TEST_F(UnlockDialog, OffersTheWaysOfEachSource) {
    // Has to be delivered before the loop: without a link the rows that expect ToCommunity would
    // show no such button.
    Common::RemoteConfigManager::GetInstance().delivered["DCboosted"] = "https://example.org/club";
    // One source can offer different ways by type: HALLOWMAS sends a skin to the community but
    // leaves a weapon only Skip.
    const struct {
        UnlockDialogType type;
        UnlockItemSource source;
        std::string ways, words;
    } cases[] = {
        {UnlockDialogType::Weapon, GOLD, "Buy", "Description Tip"},
        {UnlockDialogType::Skin, GOLD, "Buy", "Description"},
        {UnlockDialogType::Weapon, VIDEO, "Video", "Description Videos"},
        {UnlockDialogType::Skin, GOLDORVIDEO, "Video Buy", "Description Tip"},
        {UnlockDialogType::Skin, REDRRM_CODE, "ToCommunity", "Description Tip"},
        {UnlockDialogType::Weapon, TURNTABLE_TWO, "ToWheel", "Description Wheel"},
        {UnlockDialogType::Skin, REDRRM_CODEORTURNTABLE_THREE, "Skip", "Description Tip Wheel"},
        {UnlockDialogType::Weapon, MEDAL_COLLECTION, "Claim", "Description Medals"},
        {UnlockDialogType::Skin, HALLOWMAS, "ToCommunity", "Description Tip"},
        {UnlockDialogType::Weapon, HALLOWMAS, "Skip", "Description"},
    };
    for (const auto& [type, source, ways, words] : cases) {
        SCOPED_TRACE(format("type {0}, source {1}", int(type), int(source)));
        offerWeapon(lockedWeapon, source, 300, 3);
        offerSuit(lockedSuit, source, 300, 3);
        open(type);
        EXPECT_EQ(namesShownIn("Ways"), ways);
        EXPECT_EQ(namesShownIn("Words"), words);
        EXPECT_EQ(shown("Card/Season"), source == HALLOWMAS && type == UnlockDialogType::Skin);
        EXPECT_EQ(shown("Card/CodeOrWheel"), source == REDRRM_CODEORTURNTABLE_THREE);
        look::keepPictures(format("unlock-{0}-{1}", int(type), int(source)));
        EXPECT_THAT(look::problems(*dialog->object), IsEmpty());
    }
    // The last row is a HALLOWMAS weapon, so Skip is there to tap. A single answer after ten
    // dialogs also shows that hiding the earlier ones reported nothing.
    tap("Ways/Skip");
    EXPECT_THAT(answers, ElementsAre("skipped"));
}

TEST_F(UnlockDialog, GoldIsChargedOnceAndOnlyIfItIsEnough) {
    offerWeapon(lockedWeapon, GOLD, 30);
    // One coin short of the price of 30, to test the exact limit.
    user().gold = 29;
    open(UnlockDialogType::Weapon);
    tap("Ways/Buy");
    EXPECT_EQ(toast(), the<Language>().text("UI/NoCoins"));
    EXPECT_TRUE(weapons().isLocked(lockedWeapon));

    // Clears what the refused purchase left on screen, so the paths below can only match the new
    // dialog.
    ui::dialogLayer()->destroyChildren();
    ui::pageLayer()->destroyChildren();
    user().gold = 70;
    open(UnlockDialogType::Weapon);
    // The second tap follows at once. One charge leaves 70 - 30 = 40; a second would leave 10.
    tap("Ways/Buy", 0.05f);
    tap("Ways/Buy");
    EXPECT_EQ(gold(), 40);
    EXPECT_EQ(text("Item/Caption"), weapons().getWeaponName(lockedWeapon));
    tap("GetItemDialog/Panel/Main");
    // The answer carries the weapon's id and comes once, after the prize dialog is confirmed.
    EXPECT_THAT(answers, ElementsAre("accepted 10"));
    EXPECT_THAT(ui::pageLayer()->children(), IsEmpty());
}

TEST_F(UnlockDialog, EachVideoLowersThePriceAndTheLastOneUnlocks) {
    offerWeapon(lockedWeapon, GOLDORVIDEO, 300, 3);
    open(UnlockDialogType::Weapon);
    // Each video takes off 300 / 3 = 100. The texts are read before the tap, so the third pass
    // sees 2/3 and 100, and its tap is the video that unlocks the weapon.
    for (const auto& [count, price] : {std::pair{"0/3", "300"}, {"1/3", "200"}, {"2/3", "100"}}) {
        EXPECT_EQ(text("Ways/Video"), count);
        EXPECT_EQ(text("Ways/Buy"), price);
        tap("Ways/Video");
    }
    EXPECT_TRUE(weapons().IsUnlock(lockedWeapon));
    // Leaving the prize dialog by Close answers "closed", whereas its Main button answers
    // "accepted".
    tap("GetItemDialog/Panel/Close");
    EXPECT_THAT(answers, ElementsAre("closed"));
}

TEST_F(UnlockDialog, ASuitIsBoughtAtItsLoweredPrice) {
    offerSuit(lockedSuit, GOLDORVIDEO, 200, 4);
    // One of four videos takes 200 / 4 = 50 off the price, leaving exactly these 150. At the full
    // price the purchase would be refused.
    user().gold = 150;
    open(UnlockDialogType::Skin);
    tap("Ways/Video");
    tap("Ways/Buy");
    EXPECT_EQ(gold(), 0);
    EXPECT_TRUE(skins().checkSkinIsUnlock(lockedSuit));
    EXPECT_THAT(event("skin_buy"), HasSubstr("gold_num=g_150 enter_type=e_1 avatar_id=A_7"));
    tap("GetSkinDialog/Panel/Main");
    EXPECT_THAT(answers, ElementsAre("accepted 7"));
}

TEST_F(UnlockDialog, AfterAMissedVideoOneWatchedForSomethingElseDoesNotCount) {
    offerWeapon(lockedWeapon, VIDEO, 0, 2);
    open(UnlockDialogType::Weapon);
    // Covers both ways to miss a video. After each one, a different RewardedVideo is watched to
    // the end, which must not be credited to the weapon still waiting in the dialog.
    for (const Phone::Ad missed : {Phone::Ad::closed, Phone::Ad::notReady}) {
        phone.ads = missed;
        tap("Ways/Video");
        phone.ads = Phone::Ad::watched;
        meta::RewardedVideo other;
        other.Show({});
        wait();
        // Still the 2 that were put on offer, so neither video was counted.
        EXPECT_EQ(weapons().getWeaponVideoTimes(lockedWeapon), 2);
    }
    // Ads are still set to watched from the last pass, so this is the first video that counts.
    tap("Ways/Video");
    EXPECT_EQ(text("Words/Videos"), "Videos watched: 1/2");
}

TEST_F(UnlockDialog, FiftyMedalsGiveItForNothing) {
    offerSuit(lockedSuit, MEDAL_COLLECTION, 100);
    user().gold = 100;
    user().CareerMedalCount = 49;
    open(UnlockDialogType::Skin);
    // Pressed directly, without tap(), to prove that a claim at 49 medals is refused even when the
    // press gets through.
    component<Button>("Ways/Claim").press();
    wait();
    EXPECT_FALSE(skins().checkSkinIsUnlock(lockedSuit));

    user().CareerMedalCount = 50;
    open(UnlockDialogType::Skin);
    tap("Ways/Claim");
    EXPECT_TRUE(skins().checkSkinIsUnlock(lockedSuit));
    // The player holds exactly the suit's price, so a charge by mistake would show here.
    EXPECT_EQ(gold(), 100);
}

TEST_F(UnlockDialog, LeadsToTheCommunityOnlyIfThereIsALink) {
    offerWeapon(lockedWeapon, REDRRM_CODE);
    weaponRow(lockedWeapon).discordName = "Ann|Bo";
    open(UnlockDialogType::Weapon);
    // Without a link both the button and the tip about it are gone, but the credit stays, with the
    // names split at the bar onto lines of their own.
    EXPECT_FALSE(shown("ToCommunity") || shown("Words/Tip"));
    EXPECT_EQ(text("Credit/Names"), "Ann\nBo");

    Common::RemoteConfigManager::GetInstance().delivered["DCboosted"] = "https://example.org/club";
    open(UnlockDialogType::Weapon);
    tap("ToCommunity");
    EXPECT_THAT(the<Links>().opened(), ElementsAre("https://example.org/club"));
    // Following the link also closes the dialog, which empties the fixture's reference.
    EXPECT_FALSE(dialog);
}

TEST_F(UnlockDialog, TellsOfTheChapterWhereCodesAndMedalsMayBeOutOfReach) {
    // No offerWeapon() comes first, so both weapons keep the source they already have.
    for (const auto& [weapon, chapter] : {std::pair{86, "chapter 6"}, {34, "chapter 5"}}) {  // for medals; for a code
        const auto opened = UIHandler::showUnlockDialog(UnlockDialogType::Weapon, weapon, {}, {}, {});
        wait();
        EXPECT_THAT(text("Words/Tip"), HasSubstr(chapter));
        EXPECT_THAT(look::problems(*opened->object), IsEmpty());
        // This dialog is not held by the fixture, so open() would not hide it before the next
        // pass.
        opened->Hide();
    }
}

TEST_F(UnlockDialog, EveryNameAndDescriptionFitsInEveryLanguage) {
    open(UnlockDialogType::Weapon);
    look::Problems problems;
    // Refills the one open dialog through Init() instead of opening one per item. Problems pile up
    // over all languages and are asserted once at the end, so a single run lists every text that
    // does not fit.
    const auto check = [&](UnlockDialogType type, const std::vector<int>& ids) {
        for (const int id : ids) {
            dialog->Init(type, id);
            look::checkTexts(*dialog->object, problems);
        }
    };
    for (const std::string_view language : Language::names) {
        the<Language>().set(std::string(language));
        check(UnlockDialogType::Weapon, weapons().getLockedWeaponList());
        check(UnlockDialogType::Skin, skins().getLockSkinList());
    }
    EXPECT_THAT(problems, IsEmpty());
}
