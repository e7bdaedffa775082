// Chapters by taps, from the home page through real fights and back.
#include <gmock/gmock.h>

#include "data/configs/configs_manager.h"
#include "data/configs/weapon_config.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/reachability.h"
#include "support/fight_screen_test.h"
#include "support/look_checks.h"
#include "ui/chapters/chapter_card.h"
#include "ui/chapters/chapter_run.h"
#include "ui/chapters/level_page.h"
#include "ui/chapters/level_progress.h"
#include "ui/chapters/openers.h"
#include "ui/chapters/weapon_picker.h"

using chapter_run::chapters;
using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

namespace {

// Plays chapters from the home page on. Fights are decided by `defeat`, which takes the losing
// fighters: 0 is the person, 1 the computer's.
class Chapters : public FightScreenTest {
protected:
    Chapters() {
        Game::PlayerGradeManager::GetInstance().SetLevel(5);
        LevelPassManager::GetInstance().autoShow = false;
    }

    static UserDataManager& user() { return UserDataManager::GetInstance(); }
    static int gold() { return user().gold; }

    // Marks chapters 1 to `last` as cleared and chooses the one after them, so `clearUpTo(2)` puts
    // chapter 3 in view. It appends without looking for duplicates.
    static void clearUpTo(int last) {
        for (int id = 1; id <= last; ++id) user().levelSaveData.unlockChapterList.push_back(id);
        chapter_run::choose(last + 1);
    }
    // Writes the record of a run that was left in the given fight, counted from 1: level 3 means
    // two fights won and the third still to come.
    static void saveRun(int chapterId, int level) {
        user().levelSaveData.levelArchive = {
            .chapterId = chapterId, .level = level, .player1Weapon = bat, .player2Weapon = bat, .aiLevel = 1, .map = 4};
    }
    /// Of the uppermost row: '#' for a lit dot, '.' for another one.
    static std::string dots() {
        std::string row;
        // Inactive dots are skipped, so the string is as long as the chapter has fights. Plain
        // white is an unlit dot, and a dot of another colour counts as lit.
        for (const auto& dot : component<LevelProgress>("LevelProgress")._child)
            if (dot->object->active()) row += dot->colour == engine::Colour{1, 1, 1, 1} ? '.' : '#';
        return row;
    }
    static std::vector<std::string> rewardCells() {
        std::vector<std::string> captions;
        for (engine::Object* const cell : object("Rewards/Cells").children())
            captions.push_back(cell->find("Caption")->need<engine::Label>().shown());
        return captions;
    }

    void await(std::string_view path) {
        // Throws instead of noting a failure, so a test ends here and does not go on tapping at a
        // page that is not there.
        if (!waitUntil([path] { return shown(path); })) throw std::runtime_error("never came: " + std::string(path));
        wait();
    }
    // Loads the home scene afresh, so it also works from the middle of a fight, and a second call
    // builds the page anew from the current data.
    void openPage() {
        engine::the<engine::Scenes>().loadNow("Main");
        wait();
        tap("Second/Chapters");
    }
    void pickAndFight() {
        await("SlotWeaponPicker");
        tap("Slot2");
        awaitGo();
    }
    // Starts at the weapon picker. With fewer wins than the chapter has fights, the run stands
    // before the next picker afterwards.
    void winLevels(int count) {
        for (int level = 0; level < count; ++level) {
            pickAndFight();
            defeat({1});
        }
    }
    // Loses the first fight of the chosen chapter and stops at the offer to revive, with the
    // choice still open.
    void startAndLose() {
        openPage();
        tap("Start");
        pickAndFight();
        defeat({0});
        await("RevivalDialog");
    }
};

TEST_F(Chapters, ArrowsWrapAndALockedChapterDoesNotStart) {
    openPage();
    EXPECT_FALSE(shown("Map/Window/Lock"));
    EXPECT_EQ(dots(), "...");
    const engine::Vec2 place = middle("Middle/Panel");

    // From chapter 1 this goes to 2, back to 1 and round to 20. The taps come while the panel
    // still moves, so its place is compared afterwards to show that it does not drift.
    for (const char* const arrow : {"Middle/Next", "Previous", "Previous"}) tap(arrow, 0.1f);  // faster than it moves
    wait();
    EXPECT_THAT(middle("Middle/Panel"), IsNear(place, 0.1f));
    EXPECT_EQ(text("Chapter/Number"), "Chapter 20");
    EXPECT_TRUE(shown("Map/Window/Lock"));
    tap("Start", 0.6f);
    EXPECT_EQ(toast(), "Clear the previous chapter first.");
    EXPECT_EQ(scene(), "Main");

    wait(2);
    tap("Middle/Next");
    EXPECT_EQ(text("Chapter/Number"), "Chapter 1");
    tap("Toolbar/Left/Home");
    EXPECT_TRUE(shown("HomePage"));
    EXPECT_FALSE(shown("LevelPatternPage"));
}

TEST_F(Chapters, TheArrowsReachTheFirstChapterPastTheTable) {
    clearUpTo(20);
    chapter_run::choose(20);
    openPage();
    EXPECT_THAT(dots(), Not(HasSubstr(".")));
    tap("Middle/Next");
    // The table ends at 20. The chapter after it shows the picture chapter_20 and has a computer
    // one level above that of chapter 20.
    EXPECT_EQ(text("Chapter/Number"), "Chapter 21");
    EXPECT_EQ(component<engine::Image>("Emblem").picture, "chapter/chapter_20");
    tap("Start");
    await("SlotWeaponPicker");
    EXPECT_EQ(game().AiLevel(), chapters().getChapter(20).aiLevel + 1);
}

TEST_F(Chapters, AWeaponFromElsewhereIsNoReward) {
    clearUpTo(2);
    openPage();
    // The cell without a caption is the weapon. Once the weapon is owned, the cell is missing
    // altogether when the page is built again.
    EXPECT_EQ(rewardCells(), (std::vector<std::string>{"80", "", "10"}));
    Weapon::WeaponManager::weaponMgr().unlock(chapters().getChapter(3).rewardWeapon);
    openPage();
    EXPECT_EQ(rewardCells(), (std::vector<std::string>{"80", "10"}));
}

TEST_F(Chapters, NoneStartsOffline) {
    openPage();
    // The network goes after the page has opened, so it is the tap on `Start` that has to notice.
    engine::the<platform::Reachability>().kind = platform::Reachability::Kind::none;
    tap("Start", 1);
    EXPECT_TRUE(shown("AlertDialog"));
    EXPECT_EQ(scene(), "Main");
}

TEST_F(Chapters, NoneIsResumedOffline) {
    saveRun(1, 2);
    openPage();
    await("ChapterResumeDialog");
    engine::the<platform::Reachability>().kind = platform::Reachability::Kind::none;
    tap("Resume", 1);
    EXPECT_TRUE(shown("AlertDialog"));
    // The check comes before the video: nobody watches one for a run that cannot start, and the
    // saved run stays.
    EXPECT_TRUE(phone.shownAds.empty());
    EXPECT_TRUE(chapter_run::saved());
}

TEST_F(Chapters, AWonChapterPaysOnceAndLeadsToTheNext) {
    clearUpTo(2);
    user().TrophyNum = 10;
    const ChapterConfig::Chapter& chapter = chapters().getChapter(3);
    // Wins the chapter in view and returns the gold that the last win brought. It starts on the
    // chapter page and ends on the settlement page.
    const auto winChapter = [&] {
        tap("Start");
        // The last fight is left out here, so that the gold can be read just before and just after
        // it is won.
        winLevels(chapter.num - 1);
        pickAndFight();
        const int before = gold();
        defeat({1});
        EXPECT_EQ(dots(), "####");
        const int afterwards = gold();
        await("ChapterSuccessSettlePage");
        wait(1.5f);
        // The gold is paid with the win itself; the settlement page shows it but must not pay
        // again.
        EXPECT_EQ(gold(), afterwards);
        return afterwards - before;
    };

    openPage();
    const int firstTime = winChapter();
    EXPECT_EQ(object("Shelf/Cards").children().size(), 4u);  // gold, weapon, map, trophies
    EXPECT_FALSE(Weapon::WeaponManager::weaponMgr().isLocked(chapter.rewardWeapon));
    EXPECT_EQ(user().TrophyNum, 20);
    EXPECT_FALSE(chapter_run::saved());
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("chapter_win"), HasSubstr("chapter_id=C_3"))));
    EXPECT_EQ(std::ranges::count(phone.eventNames(), "level_win"), chapter.num);
    tap("LevelPassRewardView/Panel/Main");
    tap("Buttons/Main");
    await("LevelPatternPage");
    EXPECT_EQ(text("Chapter/Number"), "Chapter 4");
    EXPECT_FALSE(shown("Map/Window/Lock"));

    tap("Previous");
    EXPECT_EQ(text("Rewards/Title"), "Reward claimed");
    EXPECT_EQ(rewardCells().size(), 3u);
    // The second win happens inside this check. It pays less than the first by exactly the extra
    // gold for a first clearing, and the trophies stay at 20.
    EXPECT_EQ(firstTime - winChapter(), chapter.rewardGoldEx);
    EXPECT_EQ(user().TrophyNum, 20);
    EXPECT_FALSE(shown("LevelPassRewardView"));
    tap("Buttons/Main");
    await("LevelPatternPage");
    tap("Start");
    await("SlotWeaponPicker");
    // After the repeated chapter 3 the page leads on to 4, and that run is already saved while its
    // first weapon is being picked.
    EXPECT_EQ(chapter_run::saved()->chapterId, 4);
    EXPECT_EQ(dots(), ".....");
}

TEST_F(Chapters, ThePickedWeaponIsFoughtWith) {
    openPage();
    tap("Start");
    await("SlotWeaponPicker");
    const std::string picked = text("Slot3/Caption");
    tap("Slot3");
    // The game keeps a number and the slot shows a name, so the number is turned into its name in
    // the current language before they are compared.
    EXPECT_EQ(engine::the<engine::Language>().text(engine::format("WEAPON/Weapon{0}", game().player1Weapon())), picked);
}

TEST_F(Chapters, GoldRevivesOnceAndTheSecondDefeatEndsTheRun) {
    openPage();
    tap("Start");
    winLevels(1);
    pickAndFight();
    EXPECT_EQ(dots(), "#..");
    defeat({0});
    await("RevivalDialog");
    user().gold = 12;
    tap("Pay");
    // Reviving costs 10 of the 12 gold. The fight then goes on with round 2 instead of starting
    // again.
    EXPECT_EQ(gold(), 2);
    awaitGo();
    EXPECT_EQ(game().round, 2);

    // One revival is all a run gets here: this defeat leads straight to the page of failure,
    // without a second offer.
    defeat({0});
    await("ChapterFailedSettlePage");
    await("Buttons/Main");
    EXPECT_EQ(text("Panel/Now"), "This run: 1");
    EXPECT_EQ(text("Panel/Best"), "Best run: 1");
    EXPECT_FALSE(chapter_run::saved());
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("level_fail"), HasSubstr("chapter_id=C_1_2"))));

    tap("Buttons/Main");
    // A new run begins with round 1 and no revival used, so nothing of the failed one is carried
    // over.
    pickAndFight();
    EXPECT_EQ(game().round, 1);
    EXPECT_EQ(chapters().getCurrentLevelRevivedCount(), 0);
}

TEST_F(Chapters, NobodyIsRevivedWithoutPaying) {
    startAndLose();
    // One less than the price.
    user().gold = 9;
    tap("Pay");
    EXPECT_EQ(toast(), "Not enough gold.");
    EXPECT_EQ(gold(), 9);
    tap("Panel/Close");  // the offer of free gold
    // A video closed early revives nobody. The same button must still work afterwards for one that
    // is watched to its end, which costs no gold.
    phone.ads = Phone::Ad::closed;
    tap("Watch");
    EXPECT_EQ(chapters().getCurrentLevelRevivedCount(), 0);

    phone.ads = Phone::Ad::watched;
    tap("Watch");
    EXPECT_FALSE(shown("RevivalDialog"));
    EXPECT_EQ(chapters().getCurrentLevelRevivedCount(), 1);
    EXPECT_EQ(gold(), 9);
}

TEST_F(Chapters, WhoWaitsForTheVideoPaysNoGold) {
    startAndLose();
    user().gold = 12;
    // This video never reports back. While its answer is awaited, `Pay` must do nothing, although
    // 12 gold would be enough.
    phone.ads = Phone::Ad::silent;
    tap("Watch");
    tap("Pay");
    EXPECT_EQ(gold(), 12);
    EXPECT_TRUE(shown("RevivalDialog"));
}

TEST_F(Chapters, GivingUpLeadsBackToTheChapters) {
    startAndLose();
    tap("GiveUp");
    await("Buttons/Chapters");
    tap("Buttons/Chapters");
    await("LevelPatternPage");
    // The question about a saved run opens with a delay, so its absence means something only after
    // a while.
    wait(1);
    EXPECT_FALSE(shown("ChapterResumeDialog"));
}

TEST_F(Chapters, ARunThatWasLeftGoesOnAfterAVideo) {
    openPage();
    tap("Start");
    winLevels(1);
    pickAndFight();
    const int weapon = game().player1Weapon();
    game().backPageType = GameManager::PageType::FUN_PATTERN_PAGE;
    // Chooses another chapter on purpose: the resumed run must bring back its own chapter 1, its
    // one won fight and its weapon.
    chapter_run::choose(7);

    openPage();
    await("ChapterResumeDialog");
    EXPECT_EQ(text("Record"), "You reached fight 2 of 3");
    // A video closed early leaves the question open, so `Resume` can be tapped again below.
    phone.ads = Phone::Ad::closed;
    tap("Resume", 1);
    EXPECT_EQ(scene(), "Main");

    phone.ads = Phone::Ad::watched;
    tap("Resume", 1);
    awaitGo();
    EXPECT_EQ(chapter_run::record().chapterId, 1);
    EXPECT_EQ(dots(), "#..");
    EXPECT_EQ(game().player1Weapon(), weapon);
}

TEST_F(Chapters, ASavedRunIsLostOnlyByGivingItUp) {
    saveRun(1, 3);
    UIHandler::ShowLevelPatternPage();
    // A single step shows the page but not yet the question, and `Start` is tapped in that gap. It
    // must not begin a fight over the saved run.
    wait(engine::stepSeconds);
    tap("Start", 1.5f);  // before the question
    EXPECT_EQ(scene(), "Main");
    tap("Panel/Close");
    EXPECT_FALSE(shown("ChapterResumeDialog"));
    // Closing the question keeps the run, with its two won fights still lit. `Restart` below is
    // what drops it.
    EXPECT_EQ(dots(), "##.");

    tap("Start", 1);
    tap("Restart");
    EXPECT_FALSE(chapter_run::saved());
    EXPECT_EQ(dots(), "...");
}

TEST_F(Chapters, TheQuestionOpensOnlyOverItsOwnPage) {
    saveRun(1, 2);
    UIHandler::ShowLevelPatternPage();
    wait(engine::stepSeconds);
    // Leaves before the question is due and then waits long enough for it. It must neither open
    // over the home page nor cost the player his run.
    tap("Toolbar/Left/Home", 1.5f);
    EXPECT_FALSE(shown("ChapterResumeDialog"));
    EXPECT_TRUE(chapter_run::saved());
}

TEST_F(Chapters, EveryChapterAndEveryWeaponFitsInEveryLanguage) {
    const auto weapons = std::ssize(ConfigsManager::getInstance().GetWeaponConfig().weapons);
    UIHandler::ShowLevelPatternPage();
    auto& page = component<TolvanerUI::MainUI::VyrLevelPatternPageCtrl>("LevelPatternPage");
    look::Problems cut;
    for (const auto& language : engine::Language::names) {
        engine::the<engine::Language>().set(std::string(language));
        // The arrows wrap, so one click for each chapter goes once round the table, whichever
        // chapter it begins at.
        for (int chapter = 1; chapter <= chapters().getChapterCount(); ++chapter) {
            page.OnClickArrow(1);
            look::checkTexts(*page.card->object, cut);
        }
        for (int weapon = 1; weapon < weapons; ++weapon) {
            SlotWeaponPicker::Open({weapon}, {});
            look::checkTexts(object("Slot1"), cut);
            // Destroyed at once, so that the next lookup of `Slot1` finds the new picker and not
            // this one.
            object("SlotWeaponPicker").destroy();
        }
    }
    // Reported at the end, so one run names every text that does not fit and not just the first.
    for (const std::string& problem : cut) ADD_FAILURE() << problem;
}

TEST_F(Chapters, SuitAndColourAreKept) {
    openPage();
    // A copy, since the record itself changes with the choice of skin below.
    const Suit before = chapter_run::record()._player1Suit;
    tap("Figure/Tap");
    tap("LeftPickers/Skins", 1);
    tap("Skin0");
    user().Refresh();
    EXPECT_NE(chapter_run::record()._player1Suit._skinIndex, before._skinIndex);
    EXPECT_EQ(chapter_run::record()._player1Suit._avatarIndex, 0);
}

}  // namespace
