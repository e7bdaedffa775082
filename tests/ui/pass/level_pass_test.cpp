/*
 * Checks the level pass: what it shows and where it opens, how rewards of the free and the
 * advanced track are claimed, how videos open the advanced ones, and how it closes. The tests
 * shape the shared pass table and the player's grade first and open the view afterwards. Level
 * numbers start at 1 while the table and the children of Levels are indexed from 0, so levels()[4]
 * is what part(5, ...) shows.
 */
#include "data/configs/configs_manager.h"
#include "data/configs/pass_config.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "support/look_checks.h"
#include "support/reward_screen_test.h"
#include "ui/pass/openers.h"

using namespace engine;
using testing::Contains;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

// The numbers by which the pass table tells the kinds of reward apart.
constexpr int goldType = 1, weaponType = 2, someWeapon = 42;

struct LevelPass : RewardScreenTest {
    // Starts at zero so that gold() afterwards is exactly what the claims have paid.
    LevelPass() { setGold(0); }

    static LevelPassManager& pass() { return LevelPassManager::GetInstance(); }
    static std::vector<PassConfig::Pass>& levels() {
        return ConfigsManager::getInstance().table<PassConfig>().passList;
    }

    /// Level n pays n gold, and 100 times as much for two videos.
    static void payOnlyGold() {
        // The values follow the row's order: level, types and ids of the free rewards, the same
        // for the advanced ones, then the videos. For gold the id is the amount, so level 3 pays 3
        // and 300.
        for (PassConfig::Pass& row : levels())
            row = {row.level, {goldType}, {row.level}, {goldType}, {100 * row.level}, {2}};
    }

    // Sets the grade and claims the free rewards of levels 1 to claimedUpTo. Those claims may pay
    // gold themselves, so it is reset last. It belongs before open and after any change to the
    // table.
    static void reach(int grade, int claimedUpTo = 0) {
        Game::PlayerGradeManager::GetInstance().SetLevel(grade);
        for (int level = 1; level <= claimedUpTo; ++level) pass().ReceiveReward(level, false);
        setGold(0);
    }

    void open(int type = 0, int id = 0) {
        UIHandler::OpenLevelPassView(type, id, {});
        wait();
    }

    // Takes a level counted from 1. The path must exist, as the result is dereferenced unchecked,
    // while at() throws for a level beyond the children.
    static Object& part(int level, std::string_view path) {
        return *object("Levels").children().at(level - 1)->find(path);
    }

    // Tells how far the view has scrolled: the level whose node lies less than 1 from the middle
    // of the strip, or 0 if there is none.
    static int levelInTheMiddle() {
        for (int level = 1; level <= std::ssize(levels()); ++level)
            if (std::abs(hand::middleOf(part(level, "Node")).x - middle("Strip").x) < 1) return level;
        return 0;
    }
};

}  // namespace

TEST_F(LevelPass, TheToolbarTellsThatARewardWaitsUntilItIsClaimed) {
    payOnlyGold();
    reach(1);
    ui::openUnder(ui::pageLayer(), "UI/Toolbar");
    EXPECT_TRUE(shown("Pass/Dot"));
    EXPECT_EQ(text("Pass"), "Lv 1");

    tap("Pass");
    EXPECT_THAT(phone.events(), Contains(StartsWith("pass_show enter_type=e_2_2")));
    tap(part(1, "Free/Claim"));
    EXPECT_THAT(closePopup(), Contains(" 1"));
    EXPECT_EQ(gold(), 1);
    EXPECT_TRUE(part(1, "Free/Cards/Reward/Received").active());
    EXPECT_FALSE(shown("Claim"));
    EXPECT_FALSE(shown("Pass/Dot"));

    // Level 1 asks for two videos. With both watched its advanced reward waits, so the dot returns
    // although the free one is claimed.
    tap("Watch");
    tap("Watch");
    EXPECT_TRUE(shown("Pass/Dot")) << "the videos have opened the advanced reward";
}

TEST_F(LevelPass, OpensAtWhatThePlayerCameFor) {
    payOnlyGold();
    levels()[19].advancedRewardTypes = {weaponType};
    levels()[19].advancedRewardIDs = {someWeapon};
    const struct {
        int claimedUpTo, type, id, expected;
    } cases[] = {{4, 0, 0, 5}, {4, weaponType, someWeapon, 20}, {4, weaponType, 1, 7}, {7, 0, 0, 7}};
    for (const auto& [claimedUpTo, type, id, expected] : cases) {
        reach(7, claimedUpTo);
        open(type, id);
        EXPECT_EQ(levelInTheMiddle(), expected);
        EXPECT_EQ(shown("Ring"), id == someWeapon);
        tap("Back");
    }
}

TEST_F(LevelPass, AClaimPaysAllOfItsLevelAndMovesOnToTheNext) {
    payOnlyGold();
    // Level 5 gets three free rewards, which widens its column to 600. One claim must pay them
    // all: 5 + 50 = 55 gold and the weapon.
    levels()[4].nomalRewardTypes = {goldType, weaponType, goldType};
    levels()[4].nomalRewardIDs = {5, someWeapon, 50};
    reach(6, 4);
    open();
    EXPECT_EQ(part(5, "").need<Rect>().size().x, 600);
    // One level above the player's grade of 6.
    EXPECT_FALSE(part(7, "Free/Claim").active());

    tap(part(5, "Free/Claim"));
    EXPECT_EQ(gold(), 55);
    EXPECT_FALSE(Weapon::WeaponManager::weaponMgr().isLocked(someWeapon));
    EXPECT_FALSE(part(5, "Free/Claim").active());
    EXPECT_EQ(levelInTheMiddle(), 6);
}

TEST_F(LevelPass, VideosOpenTheAdvancedRewardsOneAfterTheOther) {
    payOnlyGold();
    reach(2, 2);
    // Counts the first of the two videos for level 1 without showing an ad, which is why only one
    // ad has been shown by the time a further one is refused.
    pass().SetVideoTime();
    open();
    EXPECT_EQ(text("Watch"), "1/2");
    EXPECT_TRUE(part(1, "Bonus/Cards/Reward/Lock").active());

    tap("Watch");
    closePopup();
    EXPECT_FALSE(part(1, "Bonus/Cards/Reward/Lock").active());
    // Only level 1 has been opened. Level 2 needs two more videos, and those can be watched only
    // after the bonus of level 1 is claimed.
    EXPECT_FALSE(part(2, "Bonus/Claim").active());

    tap("Watch");
    EXPECT_EQ(toast(), "Claim your bonus rewards first.");
    EXPECT_EQ(phone.shownAds.size(), 1);
    EXPECT_EQ(component<Image>("Watch").picture, "pieces/btn_off");

    tap(part(1, "Bonus/Claim"));
    closePopup();
    EXPECT_EQ(gold(), 100);
    EXPECT_EQ(component<Image>("Watch").picture, "pieces/btn_plain");
    tap("Watch");
    EXPECT_FALSE(shown("LevelPassRewardView"));
    tap("Watch");
    closePopup();
    // Both levels reached so far are open, so there is nothing left to watch for until the grade
    // rises.
    EXPECT_FALSE(shown("Watch"));
    EXPECT_FALSE(shown("BonusName/AllOpen")) << "the levels to come are not";
    EXPECT_FALSE(part(3, "Bonus/Claim").active());
}

TEST_F(LevelPass, OnlyItsOwnVideoCountsAndThatOneAlsoAfterClosing) {
    payOnlyGold();
    reach(2);
    open();
    phone.ads = Phone::Ad::closed;
    tap("Watch");
    // The closed ad has earned nothing, and a video watched for something else must not be
    // credited in its place.
    watchAnotherVideo();

    phone.ads = Phone::Ad::silent;
    tap("Watch");
    tap("Back");
    // The ad ends while the view is closed. It still counts, and as the only one: 1/2.
    phone.endAd();
    wait();
    open();
    EXPECT_EQ(text("Watch"), "1/2");
}

TEST_F(LevelPass, OpenTracksAskForNeitherGradeNorVideos) {
    reach(1);
    pass().ActiveNormalPass();
    pass().ActiveAdvancedPass();
    open();
    EXPECT_FALSE(shown("Watch"));
    EXPECT_FALSE(shown("Lock"));
    EXPECT_TRUE(shown("FreeName/AllOpen") && shown("BonusName/AllOpen"));
    // Level 40 is far above grade 1, yet both of its rewards can be claimed once the two tracks
    // are active.
    EXPECT_TRUE(part(40, "Free/Claim").active() && part(40, "Bonus/Claim").active());
}

TEST_F(LevelPass, TheBarEndsWhereThePlayerStands) {
    const auto endOfBar = [] { return middle("Content/Fill").x + component<Rect>("Content/Fill").size().x / 2; };
    reach(3);
    auto& player = Game::PlayerGradeManager::GetInstance();
    // Half of what the next grade needs puts the end of the bar midway between nodes 3 and 4.
    player.OnUpgrade(player.UpradeExp() / 2);
    open();
    const float third = hand::middleOf(part(3, "Node")).x, fourth = hand::middleOf(part(4, "Node")).x;
    EXPECT_NEAR(endOfBar(), (third + fourth) / 2, 20);
    tap("Back");

    // Beyond the last level there is no next node to aim for, so the bar must stop at the end
    // node.
    reach(int(levels().size()) + 5);
    open();
    EXPECT_NEAR(endOfBar(), middle("End/Node").x, 20);
    EXPECT_FALSE(shown("Line"));
}

TEST_F(LevelPass, ClosesAlsoInAPauseAndTellsItsOpener) {
    // Game time stands still, so the view must not depend on it for closing or for calling back
    // its opener.
    device.timeScale = 0;
    bool told = false;
    UIHandler::OpenLevelPassView(0, 0, [&told] { told = true; });
    EXPECT_FALSE(shown("BonusName/AllOpen")) << "before the first level nothing is open";
    tap("Back");
    EXPECT_TRUE(told);
    EXPECT_FALSE(shown("LevelPassView"));
    EXPECT_THAT(phone.eventNames(), Contains("pass_close"));
}

TEST_F(LevelPass, EveryRewardOfTheRealTableFitsItsCardInEveryLanguage) {
    // The real table is kept here. Grade 20 puts reached and locked levels on the same view.
    reach(20);
    for (const std::string_view language : Language::names) {
        the<Language>().set(std::string(language));
        UIHandler::OpenLevelPassView(0, 0, {});
        look::Problems problems;
        look::checkTexts(object("LevelPassView"), problems);
        EXPECT_THAT(problems, IsEmpty());
        // Each language gets a newly opened view, so no text of the one before is measured.
        object("LevelPassView").destroy();
    }
}
