// The level pass and the chapters.
#include "meta/progress_test.h"

using namespace meta;
using namespace testing;

namespace {

// These name the bool that picks a track in the calls to the pass.
constexpr bool normal = false;
constexpr bool advanced = true;

// Five levels. Level n pays n gold, and 100 n for n more videos.
struct Pass : ProgressTest {
    Pass() {
        Edit<PassConfig>([](PassConfig& table) {
            table.passList.clear();
            // The fields are the level, the types and values of the normal reward, those of the
            // advanced one, and the number of videos. Type 1 is gold, so level 3 pays 3 or 300 and
            // asks for 3 videos.
            for (int n = 1; n <= 5; ++n) table.passList.push_back({n, {1}, {n}, {1}, {100 * n}, {n}});
        });
        grade().SetLevel(3);
        // The grade is saved at once because several tests restart before they look at it. At
        // grade 3 the normal rewards of levels 1 to 3 can be claimed.
        grade().SaveData();
    }
};

TEST_F(Pass, VideosOpenTheAdvancedTrackStepByStep) {
    struct Case {
        int open, intoStep, step, centre;
        bool justOpened;
    };
    // Row n is the state after n videos. Level 1 takes one, level 2 two more and level 3 three
    // more, so six open all three. The step is 0 in the last row, when there is no further level
    // to work towards at this grade.
    const Case afterVideos[] = {{0, 0, 1, 0, false}, {1, 0, 2, 0, true},  {1, 1, 2, 1, false}, {2, 0, 3, 1, true},
                                {2, 1, 3, 2, false}, {2, 2, 3, 2, false}, {3, 0, 0, 2, true}};
    for (const Case& expected : afterVideos) {
        SCOPED_TRACE(&expected - afterVideos);
        int step = -1;
        EXPECT_EQ(pass().GetVideoTime(step), expected.intoStep);
        EXPECT_EQ(step, expected.step);
        EXPECT_EQ(pass().GetAdvancedRewardCount(), expected.open);
        EXPECT_FALSE(pass().CanReceived(expected.open + 1, advanced));
        EXPECT_EQ(pass().FindCenterPos(), expected.centre);
        // The unlock page may show right after the video that opened a level, and no longer after
        // the next one.
        EXPECT_EQ(pass().CanShowPassUnLock(3), expected.justOpened);
        pass().SetVideoTime();
    }
    // The seventh video is not lost although the grade allows no further level: it is saved as the
    // first one towards level 4.
    EXPECT_THAT(pass().GetPassadData(), ElementsAre(4, 1));
}

TEST_F(Pass, EachRewardIsPaidOnceAndTheLastTurnsTheHintOff) {
    int flips = 0;
    pass().canReceiveChangeEvent.add(nullptr, [&] { ++flips; });
    EXPECT_EQ(pass().GetRewardCount(), 6);
    for (const int level : {1, 3}) EXPECT_TRUE(pass().ReceiveReward(level, normal));
    // The save holds one digit per level, so claims of 1 and 3 out of five read 10100.
    EXPECT_EQ(preferences().getString("LevelPassReceiveKey"), "10100");
    EXPECT_TRUE(pass().CanReceive);
    pass().ReceiveReward(2, normal);
    EXPECT_FALSE(pass().CanReceive);
    // Three claims make one event, because the listeners are told when the hint changes and not
    // for each reward.
    EXPECT_EQ(flips, 1);

    pass().SetVideoTime();
    EXPECT_TRUE(pass().CheckCanReceive());
    pass().ReceiveReward(1, advanced);
    Restart();
    // Level 1 has just been claimed, and -1, 0 and 6 lie outside the table; all four must be
    // refused without touching the gold.
    for (const int level : {-1, 0, 1, 6}) EXPECT_FALSE(pass().ReceiveReward(level, advanced)) << level;
    EXPECT_EQ(gold().getGold(), 15 + 1 + 2 + 3 + 100);
}

TEST_F(Pass, AnOpenedTrackNeedsNoGrade) {
    EXPECT_FALSE(pass().CanReceived(4, normal));
    // Opening the normal track lifts the need for a grade on that track alone, and the restart
    // keeps it open.
    pass().ActiveNormalPass();
    Restart();
    EXPECT_TRUE(pass().CanReceived(4, normal));
    EXPECT_FALSE(pass().CanReceived(4, advanced));
}

TEST_F(Pass, OldClaimsAreWipedOnlyOnce) {
    // The first restart wipes the old claims and remembers having done so. When the same claims
    // are written again, the second restart must leave them alone.
    for (const bool kept : {false, true}) {
        preferences().setString("LevelPassReceiveKey", "11111111");
        Restart();
        EXPECT_EQ(pass().HasReceived(5, normal), kept);
    }
}

TEST_F(Pass, GrantsOnlyItsOwnFourKinds) {
    // There are six types but five values, so the last one, gold, has no amount and must pay
    // nothing. Types 5 and 9 are not handled by the pass and pass without effect.
    pass().GetReward({2, 3, 4, 5, 9, 1}, {10, 3, 11, 1, 1});
    EXPECT_TRUE(weapons().IsUnlock(10) && maps().isUnlock(3) && skins().checkSkinIsUnlock(11));
    EXPECT_FALSE(user().banAds.get());
    EXPECT_EQ(gold().getGold(), 15);
}

// A placeholder and three chapters, of which the second has two maps.
struct Chapters : ProgressTest {
    Chapters() {
        Edit<ChapterConfig>([](ChapterConfig& table) {
            table.chapters.resize(4);
            table.chapters[1].map = {4};
            table.chapters[2].map = {3, 6};
            for (auto& chapter : table.chapters) {
                chapter.rewardGoldEx = 40;
                // All chapters offer the same weapon, so it is new for the first one claimed and
                // already owned for the next.
                chapter.rewardWeapon = 10;
                chapter.rewardCupEx = 5;
            }
        });
    }
};

TEST_F(Chapters, ThePageAlwaysReachesTheNextToPlay) {
    struct Case {
        Ids cleared;
        int current, count;
    };
    // The next chapter is the lowest one not cleared, so a save with 3 and 1 leads back to 2. The
    // count is at least the three in the table and grows with progress beyond it, and an id such
    // as -7 is ignored.
    const Case cases[] = {{{}, 1, 3},           {{1, 2}, 3, 3}, {{1, 2, 3}, 4, 4},
                          {{1, 2, 3, 4}, 5, 5}, {{3, 1}, 2, 3}, {{-7}, 1, 3}};
    for (const Case& save : cases) {
        user().levelSaveData.unlockChapterList = save.cleared;
        EXPECT_EQ(chapters().getCurrentChapter().id, save.current);
        EXPECT_EQ(chapters().getChapterCount(), save.count);
    }
    // Chapters 4 and 5 are not in the table but still pay 5 each, so the total up to 5 is 25.
    EXPECT_EQ(chapters().GetAllRewardCupExByChapterID(5), 25);
}

TEST_F(Chapters, ClearingOneWinsItsOnlyMap) {
    Ids told;
    chapters().onChapterUnlocked.add(nullptr, [&](int id) { told.push_back(id); });
    // Clearing chapter 1 again is silent. Its only map is won, while chapter 2 has two maps and
    // gives neither.
    for (const int id : {1, 1, 2}) chapters().unlock(id);
    EXPECT_THAT(told, ElementsAre(1, 2));
    Restart();
    EXPECT_EQ(chapters().countUnlockedChapter(), 2);
    EXPECT_TRUE(maps().isUnlock(4));
    EXPECT_FALSE(maps().isUnlock(3));
    EXPECT_EQ(chapters().getChapterByMap(4)->id, 1);
    EXPECT_EQ(chapters().getChapterByMap(3), nullptr);
}

TEST_F(Chapters, ARewardNotesItsWeaponOnlyIfThatWasNew) {
    for (const int id : {1, 2}) chapters().acceptReward(chapters().getChapter(id));
    Restart();
    EXPECT_TRUE(chapters().hasAcceptedWeaponReward(1, 10));
    EXPECT_TRUE(chapters().hasAcceptedReward(2));
    // The reward of chapter 2 was accepted and its 40 gold paid, but weapon 10 already came with
    // chapter 1, so it is not noted a second time.
    EXPECT_FALSE(chapters().hasAcceptedWeaponReward(2, 10));
    EXPECT_EQ(gold().getGold(), 15 + 80);
}

TEST_F(Chapters, TheEndOfARunKeepsOnlyTheRecord) {
    user().levelSaveData.levelArchive.emplace().chapterId = 1;
    chapters().updateTopRecord(3);
    // A lower result must not replace the record, which is still 3 after the run has ended.
    chapters().updateTopRecord(2);
    chapters().revive();
    Restart();
    EXPECT_EQ(chapters().getCurrentLevelRevivedCount(), 1);
    EXPECT_NE(chapters().getLevelArchive(), nullptr);
    // Ending the run drops the archive and the revival count, and the restart after it shows that
    // they are gone from the save too.
    chapters().endChapter();
    Restart();
    EXPECT_EQ(chapters().getLevelArchive(), nullptr);
    EXPECT_EQ(chapters().getCurrentLevelRevivedCount(), 0);
    EXPECT_EQ(chapters().getCurrentChapterMaxPassedLevel(), 3);
}

}  // namespace
