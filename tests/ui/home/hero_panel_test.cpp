/*
 * Drives the offer panel of the home page and checks which buttons an offer gets, what a purchase
 * costs and when one offer gives way to the next. The fixture opens the home page as it is
 * constructed; a test then sets gold or the way ads behave, puts a chosen suit or weapon on offer
 * and taps. Results are read from the screen, the user's data and the skin and weapon managers.
 * Those managers are shared singletons, so some tests unlock things through them without touching
 * the panel, which has to notice by itself.
 */
#include "ui/home/hero_panel.h"

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "support/home_test.h"

using namespace engine;
using namespace testing;

namespace {

constexpr int goldSuit = 7, videoSuit = 11, goldWeapon = 10;  // 180 gold; 200 gold or three videos; 30 gold

class HeroPanel : public HomeTest {
protected:
    HeroPanel() { goHome(); }

    static VyrHeroSuitCtrl& hero() { return component<VyrHeroSuitCtrl>("HomePage/Hero"); }
    static Skin::SkinManager& skins() { return Skin::SkinManager::getInstance(); }
    static Weapon::WeaponManager& weapons() { return Weapon::WeaponManager::weaponMgr(); }
    // Puts a given suit on offer instead of leaving the choice to the panel, then lets one step
    // pass before the test reads the buttons.
    void offerSuit(int suit) {
        hero().SetHeroSkin(suit);
        wait(stepSeconds);
    }
    void offerWeapon(int weapon) {
        hero().SetGoldWeapon(weapon);
        wait(stepSeconds);
    }
    // Joins the names of the active direct children that carry a Button, in child order with
    // single spaces. A suit sold for gold or videos gives "BuySuit Watch", an offer without
    // buttons an empty string. The tests compare the whole string, so renaming or reordering
    // buttons changes their results.
    static std::string ways() {
        std::string names;
        for (const Object* const way : object("Hero/Offer").children())
            if (way->active() && way->get<Button>()) names += (names.empty() ? "" : " ") + way->name;
        return names;
    }
};

}  // namespace

TEST_F(HeroPanel, EachSuitShowsTheWaysToGetIt) {
    // A reference to the shared table: the two sources set below fix these cases whatever the
    // loaded configuration says about suits 72 and 60.
    auto& suits = ConfigsManager::getInstance().table<AvatarConfig>().avatars;
    suits[72].source = UnlockItemSource::REDRRM_CODE;
    suits[60].source = UnlockItemSource::MEDAL_COLLECTION;
    // Suit 72 is offered before the chat link arrives and so has no button; once the link is
    // delivered, the same suit yields ToCommunity among the cases.
    offerSuit(72);
    EXPECT_EQ(ways(), "") << "the community has no link";
    deliver("DCboosted", "https://example.org/chat");

    const std::pair<int, const char*> cases[] = {{46, ""},        {goldSuit, "BuySuit"}, {videoSuit, "BuySuit Watch"},
                                                 {5, "ToPass"},   {6, "ToPass"},         {10, "ToWheel"},
                                                 {43, "ToWheel"}, {72, "ToCommunity"},   {60, "ToMedals"}};
    for (const auto& [suit, expected] : cases) {
        offerSuit(suit);
        EXPECT_EQ(ways(), expected) << suit;
        EXPECT_THAT(look::problems(object("HomePage")), IsEmpty()) << suit;
    }
}

TEST_F(HeroPanel, AWeaponIsBoughtOnlyWithEnoughGold) {
    // One less than the price of 30, the largest amount that must still be refused.
    user().gold = 29;
    offerWeapon(goldWeapon);
    tap("BuyWeapon");
    EXPECT_EQ(toast(), "Not enough gold.");
    EXPECT_TRUE(shown("GoldVideoView"));
    EXPECT_TRUE(weapons().isLocked(goldWeapon));
    EXPECT_EQ(gold(), 29);

    user().gold = 70;
    // The refusal has left GoldVideoView open, so the second half starts again from the home page.
    // There 70 - 30 leaves 40.
    goHome();
    offerWeapon(goldWeapon);
    tap("BuyWeapon");
    EXPECT_FALSE(weapons().isLocked(goldWeapon));
    EXPECT_EQ(gold(), 40);
    EXPECT_TRUE(shown("GetItemDialog"));
    EXPECT_EQ(sent("LT_coinuse"), 1);
}

TEST_F(HeroPanel, ASuitIsPaidOnceAndTheNextOfferFollowsItsDialog) {
    // Enough for two payments of 180: if the quick second tap were charged too, 40 would be left
    // instead of 220.
    user().gold = 400;
    offerSuit(goldSuit);
    const std::string offered = text("Offer/Name");
    tap("BuySuit", 0.05f);
    tap("BuySuit");
    EXPECT_TRUE(skins().checkSkinIsUnlock(goldSuit));
    EXPECT_EQ(gold(), 220);

    tap("GetSkinDialog/Panel/Main");
    EXPECT_NE(text("Offer/Name"), offered);
}

TEST_F(HeroPanel, VideosLowerThePriceAndTheLastOneUnlocks) {
    offerSuit(videoSuit);
    EXPECT_EQ(text("BuySuit"), " 200");
    tap("Watch");
    // Each of the three videos takes a third off the price: after one, 200 * 2 / 3 = 133.3 is
    // shown as 133. The price label's first character changes as well and is part of the
    // comparison.
    EXPECT_EQ(text("Watch"), "1/3");
    EXPECT_EQ(text("BuySuit"), "X133");
    tap("Watch");
    EXPECT_FALSE(skins().checkSkinIsUnlock(videoSuit));
    tap("Watch");
    EXPECT_TRUE(skins().checkSkinIsUnlock(videoSuit));
    EXPECT_TRUE(shown("GetSkinDialog"));
}

TEST_F(HeroPanel, AVideoThatWasMissedDoesNotCollectTheNextOne) {
    offerSuit(videoSuit);
    for (const Phone::Ad miss : {Phone::Ad::closed, Phone::Ad::notReady}) {
        phone.ads = miss;
        tap("Watch");
        phone.ads = Phone::Ad::watched;
        bool paid = false;
        meta::RewardedVideo other;
        // Another video, with a callback of its own, is watched to the end. Were the panel's
        // callback still waiting after the miss, this one would set it off and count for the suit.
        other.Show([&] { paid = true; });
        wait(1.2f);
        EXPECT_TRUE(paid);
        EXPECT_EQ(skins().getSkinVideoTimes(videoSuit), 3);
    }
    // The closed ad was shown and the one that was not ready was not, which makes one, plus one
    // other video in each round.
    EXPECT_THAT(phone.shownAds, SizeIs(3)) << "the skipped one, and the two others";
}

TEST_F(HeroPanel, WhoOwnsEverythingIsOfferedNothing) {
    user().settingSaveData.hasCommented = true;
    for (const int weapon : weapons().getLockedWeaponList()) weapons().unlock(weapon);
    // Makes the panel choose again, now that no weapon is locked.
    hero().ShowModel();
    EXPECT_TRUE(shown("Offer/Name")) << "suits are left";

    for (const int suit : skins().getLockSkinList()) skins().unlockNewSkin(suit);
    hero().ShowModel();
    EXPECT_EQ(ways(), "");
    EXPECT_FALSE(shown("Offer/Name"));
}

TEST_F(HeroPanel, WhatIsWonElsewhereIsOfferedNoLongerAndEveryOfferHasAButton) {
    offerSuit(goldSuit);
    skins().unlockNewSkin(goldSuit);
    // Nothing is tapped after the unlock; the panel gets only time in which to replace the suit
    // that is now owned.
    wait();
    EXPECT_NE(text("Offer/Name"), skins().getSkinName(goldSuit));
    // One draw could easily miss a rare offer without a button. The assertion stops at the first
    // one and prints its name.
    for (int draw = 0; draw < 2000; ++draw) {
        hero().ShowModel();
        ASSERT_NE(ways(), "") << text("Offer/Name");
    }
}

TEST_F(HeroPanel, AVideoCanBeAskedForAgainWhenItsAnswerIsOverdue) {
    offerSuit(videoSuit);
    // The ad starts but gives no answer, so the second tap is ignored while the first is pending.
    // After 31 seconds the panel has stopped waiting and a third tap shows another ad.
    phone.ads = Phone::Ad::silent;
    tap("Offer/Watch");
    tap("Offer/Watch");
    EXPECT_THAT(phone.shownAds, SizeIs(1));
    wait(31);
    tap("Offer/Watch");
    EXPECT_THAT(phone.shownAds, SizeIs(2));
}

TEST_F(HeroPanel, TheHomePageShowsWhatACodeHasBrought) {
    Game::PlayerGradeManager::GetInstance().SetLevel(2);
    LevelPassManager::GetInstance().isActive = false;
    goHome();
    tap("Left/Profile");
    write("Player/Code", "QUICKSTUDY");
    tap("Redeem");
    // The page is not opened again after the code is redeemed, so the grade label and the Team
    // lock, which opens at grade 3, must refresh by themselves.
    EXPECT_EQ(text("Left/Grade"), "Lv 3");
    EXPECT_FALSE(shown("Team/Lock"));
}
