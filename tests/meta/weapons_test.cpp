// Owning, unlocking and drawing weapons.
#include "meta/progress_test.h"
#include "meta/rewards/grant.h"
#include "meta/weapons/weapon_boot.h"

using namespace meta;
using namespace testing;
using enum Weapon::RandomWeaponType;
using enum UnlockItemSource;

namespace {

// 1 to 3 are owned from the start: 2 is unfit for LAN duels, 3 for online ones. 7 is switched off.
struct Weapons : ProgressTest {
    // Nine rows with ids 0 to 8, small enough to predict each list. Each odd row, such as the
    // secret or the switched-off one, stands for one rule that the managers must keep.
    Weapons() {
        Edit<WeaponConfig>([](WeaponConfig& table) {
            table.weapons.clear();
            for (const auto source : {DEFAULT, DEFAULT, DEFAULT, DEFAULT, GOLD, GOLDORVIDEO, VIDEO, LEVEL_PASS, GOLD}) {
                auto& row = table.weapons.emplace_back();
                // The row is already in the vector, so its id is the size less one, which is also
                // its position.
                row.id = static_cast<int>(table.weapons.size()) - 1;
                row.source = source;
                // Runs against the ids, so a list sorted by index comes out from the highest id to
                // the lowest and can't be mistaken for one sorted by id.
                row.index = 10 - row.id;
                row.gold = 100;
                row.vTimes = 3;
                row.isWifi = row.id != 2;
                row.isOnline = row.id != 3;
                row.isFirstRandom = row.id == 1 || row.id == 2;
                row.isDisable = row.id == 7;
                row.isSecret = row.id == 6;
            }
        });
    }
};

TEST_F(Weapons, ANewPlayerOwnsTheDefaultsAndEachPoolHoldsWhatItsModeAllows) {
    // The first use of the manager loads the weapons and writes the keys read below.
    EXPECT_THAT(weapons().getUnlockedWeapoinList(false, false), ElementsAre(3, 2, 1));
    EXPECT_THAT(weapons().getUnlockedWeapoinList(true, true), ElementsAre(1));
    // Row 0 has the source of a default weapon, yet it is not given to the player.
    EXPECT_THAT(weapons().getLockedWeaponList(), ElementsAre(8, 7, 6, 5, 4, 0));
    EXPECT_EQ(preferences().getString("player.weapons"), "1,2,3");
    // Despite the "Ban" in these keys, they hold the weapons that may be drawn. The Network pool
    // lacks 2, unfit for LAN, and the Fusion pool lacks 3, unfit for online play.
    EXPECT_EQ(preferences().getString("BanWeaponKeyTeamPlayerFour"), "1,2,3");
    EXPECT_EQ(preferences().getString("BanWeaponKeyNetwork"), "1,3");
    EXPECT_EQ(preferences().getString("BanWeaponKeyFusion"), "1,2");
    EXPECT_EQ(preferences().getString("FirstRandomListKey"), "1,2,");
    // One number for each row, in the order of the ids. Defaults need no videos, whatever their
    // row says; the rest start with 3 to watch.
    EXPECT_EQ(preferences().getString("USER_WEAPON_VIDEO_TIMES_KEY"), "0@0@0@0@3@3@3@3@3");
}

TEST_F(Weapons, AnUnlockIsStoredPooledAndTold) {
    Ids told;
    weapons().weaponUnlockEvent.add(nullptr, [&](int weapon) { told.push_back(weapon); });
    // Weapon 0 is refused without an event. The repeated 4 is told again but owned once, so the
    // count becomes 4.
    for (const int weapon : {0, 4, 4}) weapons().unlock(weapon);
    EXPECT_THAT(told, ElementsAre(4, 4));
    Restart();
    EXPECT_EQ(weapons().countOwned(), 4);
    EXPECT_THAT(weapons().GetRandomList(Network), ElementsAre(1, 3, 4));
    EXPECT_TRUE(weapons().newGoldWeapon());
}

TEST_F(Weapons, TheRedDotStaysDarkWhileThePackIsOpenAndTheOffersNeverRunOut) {
    // With this flag off an unlock must not raise the mark for a new gold weapon.
    weapons().unlockShowRedDot = false;
    weapons().unlock(4);
    // While a weapon sold for gold alone is missing, just those are offered: 4 is owned, so 8 is
    // left, and 5, which can also be had for videos, is not drawn.
    EXPECT_THAT(Outcomes([] { return weapons().GetRandomUnlockGoldWeapon(); }), ElementsAre(8));
    weapons().unlock(8);
    EXPECT_FALSE(weapons().newGoldWeapon());
    EXPECT_TRUE(weapons().isUnlcokAllGoldWeapon);
    // With 4 and 8 both owned the draw widens to 4, 5 and 8, so there is still something to show.
    EXPECT_THAT(Outcomes([] { return weapons().GetRandomUnlockGoldWeapon(); }), ElementsAre(4, 5, 8));
}

TEST_F(Weapons, ANewDefaultOfAnUpdateJoinsTheOldSave) {
    // Makes the save before the table grows, as an older game would have.
    weapons().unlock(4);
    Edit<WeaponConfig>([](WeaponConfig& table) {
        // A copy of row 2 is a default weapon too and equally unfit for LAN, so after the restart
        // it joins the Fusion pool but not the Network one.
        table.weapons.push_back(table.weapons[2]);
        table.weapons.back().id = 9;
    });
    Restart();
    EXPECT_TRUE(weapons().IsUnlock(9));
    EXPECT_EQ(preferences().getString("BanWeaponKeyFusion"), "1,2,4,9");
    EXPECT_FALSE(weapons().CanRandomWeapon(Network, 9));
    // The stored list of video counts had nine entries and is extended to the tenth row.
    EXPECT_THAT(user().weaponVideoTimes, SizeIs(10));
}

TEST_F(Weapons, EachVideoLowersThePriceAndTheLastOneUnlocks) {
    // The price is the share of videos still to watch, rounded down: 100 * 3 / 3 = 100, 100 * 2 /
    // 3 = 66, 100 * 1 / 3 = 33. Restarting in each round shows that the count is stored.
    for (const int price : {100, 66, 33}) {
        EXPECT_EQ(weapons().getWeaponCostGold(5), price);
        EXPECT_TRUE(weapons().isLocked(5));
        weapons().acceptWeaponInMain(5);
        Restart();
    }
    EXPECT_TRUE(weapons().IsUnlock(5));
    // A weapon sold for gold alone is unlocked by a single call, although its row also names three
    // videos.
    weapons().acceptWeaponInMain(4);
    EXPECT_TRUE(weapons().IsUnlock(4));
}

TEST_F(Weapons, APoolKeepsItsLastWeapon) {
    // The Network pool starts as 1 and 3. Adding what is already in it changes nothing and returns
    // false, without a notice.
    EXPECT_FALSE(weapons().SetRandomWeapon(Network, 1, true));
    EXPECT_TRUE(weapons().SetRandomWeapon(Network, 1, false));
    // Taking out 3 would leave the pool empty, so it is refused, and this is the one notice shown.
    EXPECT_FALSE(weapons().SetRandomWeapon(Network, 3, false));
    EXPECT_THAT(screens().notices, ElementsAre("UI/WeaponLimite"));
    Restart();
    EXPECT_THAT(weapons().GetRandomList(Network), ElementsAre(3));
}

TEST_F(Weapons, TheFirstDrawsShowEachFirstWeaponOnceAndNeverComeBack) {
    // Draws for the computer player come from the whole pool and use up none of the first weapons.
    EXPECT_THAT(Outcomes([] { return weapons().GetRandomWeapon(PlayerOneAI, false); }), ElementsAre(1, 2, 3));
    const int first = weapons().GetRandomWeapon(PlayerOneSingle, false);
    // The first weapons are 1 and 2, so the one not yet shown is 3 less the one drawn.
    const int second = 3 - first;
    Restart();
    // A pending first weapon is not forced on a pool it was taken out of. Draws there go on as
    // usual, and it stays pending, which is why the key is still 0.
    weapons().SetRandomWeapon(PlayerOneSingle, second, false);
    EXPECT_THAT(Outcomes([] { return weapons().GetRandomWeapon(PlayerOneSingle, false); }), ElementsAre(first, 3));
    EXPECT_EQ(preferences().getInt("UseFirstRandomWeaponKey"), 0);
    // Another mode, whose pool still has it, shows it at once. With that, the first draws are used
    // up for good and the key becomes 1.
    EXPECT_EQ(weapons().GetRandomWeapon(PlayerTwoDouble, false), second);
    EXPECT_EQ(preferences().getInt("UseFirstRandomWeaponKey"), 1);
}

TEST_F(Weapons, ARewardIsDrawnNextUnlessItIsSwitchedOff) {
    grantReward(RewardItemType::Weapon, 8);
    // A weapon that is switched off can be won and owned, but it doesn't become the next draw.
    grantReward(RewardItemType::Weapon, 7);
    EXPECT_TRUE(weapons().IsUnlock(7));
    const auto draw = [] { return weapons().GetRandomWeapon(TeamPlayerOne, true); };
    // The reward is drawn again and again until RemoveForceRandomWeapon releases it.
    EXPECT_THAT(Outcomes(draw), ElementsAre(8));
    weapons().RemoveForceRandomWeapon(8);
    EXPECT_THAT(Outcomes(draw), ElementsAre(1, 2, 3, 8));
    // This draw ignores ownership, so 4 and 5 appear; 0, the secret 6 and the switched-off 7 do
    // not.
    EXPECT_THAT(Outcomes([] { return weapons().getRandomInAllWeapon(); }), ElementsAre(1, 2, 3, 4, 5, 8));
}

TEST_F(Weapons, OneThatWasWonWhileSwitchedOffIsDrawnOnceItIsOn) {
    weapons().unlock(7);
    Restart();
    weapons().unlock(4);  // stores the pools anew
    // Replayed after the edit of the constructor, which switches 7 off, so this one wins at the
    // restart.
    Edit<WeaponConfig>([](WeaponConfig& table) { table.weapons[7].isDisable = false; });
    Restart();
    // 7 stands before 4, in the order they were won: storing the pools anew while it was off did
    // not lose it.
    EXPECT_THAT(weapons().GetRandomList(TeamPlayerOne), ElementsAre(1, 2, 3, 7, 4));
}

TEST_F(Weapons, APoolWithNothingPlayableGivesWhatIsOwnedAndAllowed) {
    // Written before the first use of the manager, so it loads these as its save. "x" is no number
    // and 500 has no row.
    preferences().setString("player.weapons", "1,2,3,7,x,500");
    preferences().setString("BanWeaponKeyNetwork", "7,500,-1");
    // Nothing in the stored pool can be played: 7 is off, and the others don't exist. The draw
    // falls back to the owned weapons that suit LAN, which leaves out 2.
    EXPECT_THAT(Outcomes([] { return weapons().GetRandomWeapon(Network, false); }), ElementsAre(1, 3));
    // An id without a row gets the picture of weapon 0 and no videos, instead of a read past the
    // end of the table.
    EXPECT_EQ(weapons().getWeaponSprite(500), "WeaponIcon/weapon_icon_0");
    EXPECT_EQ(weapons().getWeaponVideoTimes(500), 0);
}

TEST_F(Weapons, AChapterDrawsFromItsListOrFromAllWhenThatIsSwitchedOff) {
    ChapterConfig::Chapter chapter;
    // Takes the chapter by reference, so the same draw sees the lists set below.
    const auto draw = [&] { return chapters().getRandomAIWeapon(chapter); };
    chapter.weaponIDsAI = {4, 7};
    // The computer player may use 4 although the player doesn't own it; 7 is skipped because it is
    // off.
    EXPECT_THAT(Outcomes(draw), ElementsAre(4));
    chapter.weaponIDsAI = {7};
    EXPECT_THAT(Outcomes(draw), ElementsAre(1, 2, 3, 4, 5, 8));
}

TEST_F(Weapons, TheRecommendationNeedsGoldAndThenRests) {
    Edit<SystemConfig>([](SystemConfig& config) { config.recommendWeaponTime = 2; });
    engine::device().run(0.1f);
    // 15 gold buys nothing. This refusal doesn't start the rest, or the next successful try would
    // have to wait.
    EXPECT_FALSE(weapons().TryRecommendWeapon({}));
    // 15 + 85 = 100, exactly the price of a weapon.
    gold().addGold(85);
    EXPECT_TRUE(weapons().TryRecommendWeapon({}));
    // In the order of their index: 8 has index 2 and 4 has index 6.
    EXPECT_THAT(screens().recommended, ElementsAre(8, 4));
    // The rest is two seconds of game time: after 1.9 it still holds, after 2.1 it is over.
    engine::device().run(1.9f);
    EXPECT_FALSE(weapons().TryRecommendWeapon({}));
    engine::device().run(0.2f);
    EXPECT_TRUE(weapons().TryRecommendWeapon({}));
}

TEST_F(Weapons, TheBootObjectLoadsThemAndOnlyTheFirstStays) {
    engine::the<engine::Templates>().define(
        "Scenes/Boot",
        R"({ "children": [ { "name": "Weapons", "components": [ { "type": "VyrWeanponGameObject" } ] } ] })");
    auto& scenes = engine::the<engine::Scenes>();
    scenes.loadNow("Boot");
    // Nothing has asked for the weapons in this test before, so the object in the scene alone must
    // have loaded them.
    EXPECT_EQ(preferences().getString("player.weapons"), "1,2,3");
    const auto first = scenes.findAll<VyrWeanponGameObject>();
    scenes.loadNow("Boot");
    EXPECT_THAT(first, SizeIs(1));
    // The object of the first load outlives the change of scene, and the one that the second load
    // brings is removed.
    EXPECT_EQ(scenes.findAll<VyrWeanponGameObject>(), first);
}

}  // namespace
