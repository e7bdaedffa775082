/*
 * Checks what the home page does when it opens and when its tiles and tools are tapped: locks by
 * grade, dialogs that come in turn, daily rewards and the counters of trophies and medals. Most of
 * this is decided on opening, so the tests first arrange grade, saved data, clock or delivered
 * values and then call goHome, often a second time to show that something happens only once. Grade
 * and level pass live in singletons that the page reads, not in the fixture.
 */
#include "ui/home/home_page.h"

#include "data/duel/game_manager.h"
#include "engine/services/wall_clock.h"
#include "engine/sound/sound.h"
#include "framework/global.h"
#include "meta/boards/cup_manager.h"
#include "meta/chapters/chapter_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "platform/account/comment_manager.h"
#include "support/home_test.h"
#include "ui/home/openers.h"

using namespace engine;
using namespace testing;

namespace {

class Home : public HomeTest {
protected:
    // With autoShow on, the level pass can open over the home page and cover what a test wants to
    // tap. The test about the new version turns it on again for itself.
    Home() { LevelPassManager::GetInstance().autoShow = false; }

    static void setGrade(int grade) { Game::PlayerGradeManager::GetInstance().SetLevel(grade); }
};

}  // namespace

TEST_F(Home, EachModeIsLockedUpToTheGradeThatItsTagNames) {
    const std::pair<std::string, int> modes[] = {{"Team", 3}, {"Chapters", 5}, {"Ranked", 10}};
    // The count of played sounds runs on from tile to tile, so the expected number has to grow
    // with it: 1, 2, 3.
    int refusals = 0;
    for (const auto& [tile, grade] : modes) {
        const std::string needed = "Lv " + std::to_string(grade);
        // The highest grade that is still refused. Team, for example, answers "Lv 3" at grade 2
        // and leads off the page at grade 3.
        setGrade(grade - 1);
        goHome();
        EXPECT_EQ(text(tile + "/Lock/Tag"), needed);
        tap(tile);
        EXPECT_THAT(toast(), HasSubstr(needed));
        EXPECT_EQ(the<Sound>().timesPlayed("Error"), ++refusals);
        ASSERT_TRUE(shown("HomePage"));

        setGrade(grade);
        goHome();
        EXPECT_FALSE(shown(tile + "/Lock"));
        tap(tile);
        EXPECT_FALSE(shown("HomePage")) << tile;
    }
}

TEST_F(Home, FightLeadsToTheOnePlayerPage) {
    user().SoloGameCount = 4;
    goHome();
    tap("Modes/Fight");
    EXPECT_FALSE(shown("HomePage"));
    EXPECT_TRUE(shown("FunPatternPage"));
    // The 4 solo games set above come back as 1p_4. The pattern ends before the amount of gold,
    // which therefore does not matter here.
    EXPECT_THAT(phone.events(), Contains(StartsWith("solo_click level_id=1p_4 grade_num=l_0 exp_num=exp_0 gold_num=")));
}

TEST_F(Home, TwoPlayersAnswersOnceASecond) {
    goHome();
    auto& button = component<Button>("TwoPlayers");
    // Two presses with no time between them count as one; 1.1 seconds later the pause of a second
    // is over.
    button.press();
    button.press();
    EXPECT_EQ(sent("pk_click"), 1);
    wait(1.1f);
    button.press();
    EXPECT_EQ(sent("pk_click"), 2);
}

TEST_F(Home, AfterAChapterItMakesWayButStillGrantsMissingTrophiesOnce) {
    setGrade(5);
    user().levelSaveData.unlockChapterList = {1, 2, 3};
    // Says that the player comes back from a chapter, which makes the home page give way as soon
    // as it opens.
    GameManager::Instance().backPageType = GameManager::PageType::LEVEL_PATTERN_PAGE;
    goHome();
    EXPECT_FALSE(shown("HomePage"));

    const auto& chapters = TolvanerLevel::ChapterManager::getInstance();
    // The trophies that the three unlocked chapters should have brought. The user has none yet, so
    // opening the page must add exactly this sum, and the second visit must not add it again.
    const int trophies =
        chapters.getChapter(1).rewardCupEx + chapters.getChapter(2).rewardCupEx + chapters.getChapter(3).rewardCupEx;
    EXPECT_EQ(user().TrophyNum.get(), trophies);
    goHome();
    EXPECT_EQ(text("Trophies/Count"), std::to_string(trophies));
}

TEST_F(Home, TrophiesAndMedalsTakeTurnsAndFollowTheScore) {
    goHome();
    EXPECT_TRUE(reachable("Trophies"));
    wait(3);
    EXPECT_FALSE(shown("Trophies"));
    // Added while the medals have their turn: their count must follow without the page being
    // reopened, and the trophies must still read 0 when they return.
    CupManager::getInstance().AddCup(LeaderBoardBtnType::Medal, 12);
    EXPECT_EQ(text("Leaders/Medals/Count"), "12");
    wait(3);
    EXPECT_EQ(text("Trophies/Count"), "0");
}

TEST_F(Home, ANewVersionWaitsForTheLevelPassAndBothComeOnce) {
    deliver("Latestersion", "9.0.0");
    deliver("UpdateAddress", "https://example.org/game");
    setGrade(2);
    LevelPassManager::GetInstance().autoShow = true;
    goHome();
    ASSERT_TRUE(shown("LevelPassView"));
    EXPECT_FALSE(shown("VersionUpdateDialog"));

    tap("Back");
    // This tap works only once the level pass is closed and the dialog has come up in its place.
    // Yes opens the link but leaves the dialog standing, so No can still be tapped afterwards.
    tap("VersionUpdateDialog/Panel/Answers/Yes");
    EXPECT_THAT(openedLinks(), ElementsAre("https://example.org/game"));
    tap("Answers/No");
    EXPECT_FALSE(shown("VersionUpdateDialog"));

    goHome();
    // Fight can be reached only if neither the level pass nor the dialog has come up again.
    EXPECT_TRUE(reachable("Modes/Fight"));
}

TEST_F(Home, TheRatingPromptComesOnlyJustAfterAWin) {
    Phone::openShop();
    wait(1);
    // Dates the last win to this moment of the game clock. It is not changed later, so the second
    // visit, 30 seconds on, finds the same win too old.
    Common::CommentManager::winTime() = float(device.time(Clock::game));
    goHome();
    wait();
    EXPECT_TRUE(shown("CommentDialog"));

    // Removes the first prompt along with the page, since it would otherwise still be there for
    // the last check.
    ui::pageLayer()->destroyChildren();
    wait(30);
    goHome();
    wait();
    EXPECT_FALSE(shown("CommentDialog"));
}

TEST_F(Home, TheControlsAreExplainedOnceAfterTheTutorial) {
    Global::isShowPlayerNameView() = true;
    goHome();
    // Closing the name view is what brings up the tip, so the layout is checked with the tip open.
    tap("PlayerNameView/Panel/Main");
    EXPECT_THAT(look::problems(object("HomePage")), IsEmpty());
    tap("Tip/Close");
    EXPECT_FALSE(shown("Safe/Tip"));

    goHome();
    EXPECT_FALSE(shown("Safe/Tip"));
}

TEST_F(Home, TheVideosPayOnceAndSharingOnceADay) {
    // Ten minutes before midnight, so that the 11 minutes added below lead to 00:01 of the next
    // day.
    the<WallClock>().set(DateTime::of(2030, 5, 1, 23, 50));
    // Opens the page afresh, taps one tool and returns only the gold gained by it, so earlier
    // rewards do not disturb the next comparison.
    const auto earnedBy = [this](const char* tool) {
        goHome();
        const int before = gold();
        tap(tool);
        return gold() - before;
    };
    EXPECT_EQ(earnedBy("Tools/Videos"), 20);
    EXPECT_EQ(earnedBy("Tools/Share"), 20);
    EXPECT_THAT(the<Clipboard>().text(), EndsWith("get the game's folder from me and start ./play."));
    deliver("UpdateAddress", "https://example.org/game");
    // The second share of the day pays nothing but still copies its text, which now ends with the
    // delivered address instead of the hint about the folder.
    EXPECT_EQ(earnedBy("Tools/Share"), 0);
    EXPECT_THAT(the<Clipboard>().text(), EndsWith("Limberjacks!\nhttps://example.org/game"));
    EXPECT_FALSE(shown("Tools/Videos"));
    EXPECT_FALSE(shown("Share/Gold"));

    the<WallClock>().advance(TimeSpan::fromMinutes(11));
    goHome();
    EXPECT_TRUE(shown("Share/Gold"));
    EXPECT_EQ(earnedBy("Tools/Share"), 20);
}

TEST_F(Home, IsNeverOpenedTwice) {
    goHome();
    UIHandler::ShowHomePageView();
    EXPECT_EQ(ui::pageLayer()->allBelow<TolvanerUI::MainUI::VyrHomePageCtrl>().size(), 1u);
}
