// The modes in which one round leads to another: rank matches and chapters.
#include "meta/chapters/chapter_manager.h"
#include "meta/rank/rank_manager.h"
#include "support/round_test.h"

namespace {
using Duel::DuelType;
using testing::ElementsAre;

// Plays a rank match through with five fixed losers and checks that the index moves at the defeat
// itself, while the result page waits until the player has gone on from the fifth battle.
TEST_F(RoundTest, ARankMatchStopsAfterItsFifthBattleAndCountsEachOnce) {
    struct Pages : meta::Screens {
        std::vector<bool> results;
        void ShowRankResult(bool won) override { results.push_back(won); }
    };
    Pages& pages = device.provide<meta::Screens, Pages>();
    Rank::RankManager& ranks = Rank::RankManager::getInstance();
    game.rankSet();
    ranks.gameStart();
    startMatch(DuelType::Rank);
    const int weapon = game.player1Weapon();
    int battles = 0;
    // Slot 0 wins the first, third and fifth battle, three of five, which is why the one result
    // expected at the end is true.
    for (const int loser : {1, 0, 1, 0, 1}) {
        EXPECT_EQ(game.player1Weapon(), weapon);
        defeat({loser});
        EXPECT_EQ(ranks.getBattleIndex(), ++battles) << "whoever closes the game here has had his points";
        EXPECT_THAT(pages.results, ElementsAre());
        ending().settle();
        goOn();
    }
    // Five more seconds give a sixth round the time to start, if one were to follow.
    device.run(5);
    EXPECT_EQ(game.round, 5);
    EXPECT_EQ(ranks.getBattleIndex(), 5);
    EXPECT_THAT(pages.results, ElementsAre(true));
}

// Answers each question of a chapter run at once, so a fight goes straight on into the next level,
// and logs the pages in the order they came. Set revives to false to decline the revival.
struct ChapterPages : FightScreens {
    std::vector<std::string> shown;
    bool revives = true;
    int gold = 0;

    void pickWeapon(const std::vector<int>& offered, const std::function<void(int)>& picked) override {
        shown.push_back("pick");
        // Going through a set makes duplicates count once, so three different weapons must be on
        // offer.
        EXPECT_EQ(std::set(offered.begin(), offered.end()).size(), 3u);
        picked(offered.back());
    }
    void offerRevival(int, const std::function<void(bool)>& answer) override {
        shown.push_back("revive");
        answer(revives);
    }
    void showChapterWon(const TolvanerLevel::ChapterPay& paid) override {
        shown.push_back("won " + std::to_string(GameManager::Instance().round));
        gold = paid.gold;
    }
    void showChapterLost() override { shown.push_back("lost " + std::to_string(GameManager::Instance().round)); }
};

class ChapterTest : public RoundTest {
protected:
    void fight(int loser) {
        defeat({loser});
        goOn();
    }
    /// The game was closed, and a video resumes the run.
    void resume() {
        // This flag sets a resumed run apart from a new one; startMatch without it begins at level
        // 1 again.
        user.settingSaveData.levelDuelData.isResumeArchive = true;
        startMatch(DuelType::Level);
    }
    static auto lineupNow() {
        return std::tuple(GameBegin::lineup().map, entrant(0).weapon, entrant(1).weapon, entrant(1).suit);
    }

    ChapterPages& pages = device.provide<FightScreens, ChapterPages>();
};

TEST_F(ChapterTest, ItIsWonWithItsLastLevel) {
    const int levels = TolvanerLevel::ChapterManager::getInstance().getChapter(1).num;
    startMatch(DuelType::Level);
    for (int level = 0; level < levels; ++level) fight(1);
    device.run(10);
    EXPECT_EQ(std::ranges::count(pages.shown, "pick"), levels);
    EXPECT_EQ(pages.shown.back(), "won " + std::to_string(levels));
    EXPECT_EQ(game.round, levels);
}

TEST_F(ChapterTest, TheOpponentWearsOneOfTheChaptersColours) {
    startMatch(DuelType::Level);
    const auto& colours = TolvanerLevel::ChapterManager::getInstance().getChapter(1).skinIDsAI;
    EXPECT_THAT(colours, testing::Contains(entrant(1).suit._skinIndex));
}

TEST_F(ChapterTest, PastTheTableEachOpponentIsTougherThanTheLast) {
    // Chapter 20 still gives plain health, and each chapter after it adds 0.05: 21 gives 1.05, and
    // 30 gives 1 + 10 * 0.05 = 1.5.
    for (const auto& [chapter, health] : {std::pair(20, 1.f), {21, 1.05f}, {30, 1.5f}}) {
        user.settingSaveData.levelDuelData.chapterId = chapter;
        startMatch(DuelType::Level);
        EXPECT_FLOAT_EQ(fighter(0).health(), 1);
        EXPECT_FLOAT_EQ(fighter(1).health(), health);
    }
    // Chapter 30 is still being played here, so the repeated level must bring back the same 1.5.
    fight(0);
    EXPECT_FLOAT_EQ(fighter(1).health(), 1.5f) << "also after a revival";
}

TEST_F(ChapterTest, ARevivalRepeatsTheLevelOnce) {
    startMatch(DuelType::Level);
    fight(1);
    // The line-up is noted at the start of level 2, so that the repeat can be compared in map,
    // weapons and the opponent's suit.
    const auto second = lineupNow();
    fight(0);
    EXPECT_EQ(game.round, 2);
    EXPECT_EQ(lineupNow(), second);
    // The second loss ends the run, and the log holds two picks for three fights: a revival
    // repeats the level without a new choice of weapon.
    fight(0);
    EXPECT_THAT(pages.shown, ElementsAre("pick", "pick", "revive", "lost 2"));
}

TEST_F(ChapterTest, ARunIsResumedAtTheLevelThatWasLeftWithItsRevivalSpent) {
    startMatch(DuelType::Level);
    // The loss uses up the revival on level 1 and the win leads to level 2, so the run is left
    // with nothing to fall back on.
    fight(0);
    fight(1);
    const auto left = lineupNow();

    resume();
    EXPECT_EQ(game.round, 2);
    EXPECT_EQ(lineupNow(), left);
    fight(0);
    EXPECT_EQ(pages.shown.back(), "lost 2");

    startMatch(DuelType::Level);
    EXPECT_EQ(game.round, 1);
    fight(0);
    EXPECT_EQ(pages.shown.back(), "revive");
}

TEST_F(ChapterTest, WhoClosesTheGameOnAResultHasWhatItSays) {
    const auto& chapters = TolvanerLevel::ChapterManager::getInstance();
    const auto& chapter = chapters.getChapter(1);
    startMatch(DuelType::Level);
    // There is no goOn here: the game is closed while the result still stands, so the win must
    // have been stored at the defeat itself for the resumed run to stand at level 2.
    defeat({1});
    resume();
    EXPECT_EQ(game.round, 2);
    EXPECT_EQ(pages.shown, std::vector<std::string>(2, "pick"));

    // Closing on a loss is no way round it: level 2 comes again, but the next loss deletes the
    // archive at once.
    defeat({0});
    resume();
    EXPECT_EQ(game.round, 2);
    defeat({0});
    EXPECT_FALSE(chapters.getLevelArchive()) << "resuming it was the run's revival";
    EXPECT_EQ(chapters.getCurrentChapterMaxPassedLevel(), 1);

    startMatch(DuelType::Level);
    while (game.round < chapter.num) fight(1);
    defeat({1});
    EXPECT_TRUE(chapters.isUnlock(1) && chapters.hasAcceptedReward(1));
    EXPECT_FALSE(chapters.getLevelArchive());
    // The gold is read after the last defeat and before the page opens, to show that the reward
    // was paid by then and that goOn pays nothing more.
    const int gold = user.gold;
    goOn();
    EXPECT_EQ(pages.gold, chapter.rewardGoldEx);
    EXPECT_EQ(user.gold, gold);
}

}  // namespace
