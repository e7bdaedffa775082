// Where one screen hands over to another, and a quick finger or a late answer can come between them.
#include "data/duel/game_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "session_test.h"

using namespace engine;

namespace {
// Each test starts on the home page with a save of grade 10 and 100 gold. The save is prepared
// first because launch switches on a new device that keeps only what was stored.
struct Crossings : SessionTest {
    Crossings() {
        prepareVeteran(10, 100);
        launch();
        settleAtHome();
    }

    // Wins by emptying the bar of fighter 1 and stops at the result page with Continue still
    // untapped, so that each test chooses when to go on and what the ads answer by then.
    static void winARound() {
        awaitGo();
        emptyBar(1);
        awaitReachable("EndMessage/Continue");
    }

    // The tiles lead through different screens, so each one in between is passed only if it is
    // shown. Ends once the round runs.
    static void start(const std::string& tile) {
        tap(tile);
        if (shown("TwoPlayerSelectView")) tap("Local");
        tap("Start", 1);
        station("start-" + tile);
        if (shown("TwoPlayerControllerView")) tap("TwoPlayerControllerView/Panel/Main");
        if (shown("SlotWeaponPicker")) tap("Slot1", 1);
        awaitGo();
    }
};

struct EveryMode : Crossings, testing::WithParamInterface<const char*> {};
struct EveryAnswer : Crossings, testing::WithParamInterface<Phone::Ad> {};
}  // namespace

// Settings are tapped only a moment after Start, while the scene may still be changing. If they
// open on Main, they have to be closed before the fight can be judged.
TEST_F(Crossings, SettingsOpenedAsTheFightBeginsDoNotFreezeIt) {
    tap("Fight");
    tap("Start", 0.06f);
    tap("Toolbar/Right/Settings", 1);
    if (scene() == "Main") tap("Setting Layer/Panel/Main", 1);
    EXPECT_EQ(scene(), "duel");
    EXPECT_EQ(device().timeScale, 1);
}

// The pass is opened twice on the way to a next round: late after Continue, then while a silent ad
// is still owed. A reachable PauseButton shows each time that nothing covers the running fight.
TEST_F(Crossings, NoRoundBeginsBeneathThePass) {
    user().gold = 0;  // so that nothing is recommended
    start("Fight");
    winARound();
    phone().ads = Phone::Ad::notReady;
    tap("EndMessage/Continue", 0.22f);
    tap("Grade/Pass", 0);
    awaitGo();
    EXPECT_TRUE(reachable("PauseButton")) << "tapped in the last moment";

    winARound();
    phone().ads = Phone::Ad::silent;
    goOn();
    tap("Grade/Pass");
    ASSERT_TRUE(shown("LevelPassView"));
    phone().endAd();
    awaitGo();
    EXPECT_TRUE(reachable("PauseButton")) << "opened while the ad was slow to come";
}

// Chapters is covered at once, so the dialog must stay away until the cover is closed. Going home
// at the end gives the second pair the same start as the first.
TEST_F(Crossings, TheQuestionAboutASavedRunWaitsForWhatCoversItsPage) {
    user().levelSaveData.levelArchive = {.chapterId = 1, .level = 2};
    for (const auto& [opener, closer] : {std::pair{"Right/Settings", "Panel/Main"}, {"Right/Shop", "Safe/Back"}}) {
        tap("Chapters", 0.04f);
        tap(opener, 2);
        EXPECT_FALSE(shown("ChapterResumeDialog")) << opener;
        tap(closer, 1.5f);
        tap("ChapterResumeDialog/Panel/Close");
        tap("Toolbar/Left/Home");
    }
}

TEST_P(EveryMode, StaysPausedBeneathTheSettingsAndIsLeftByAChangeOfLanguage) {
    start(GetParam());
    tap("PauseButton");
    station(format("pause-{0}", GetParam()));
    tap("Toolbar/Right/Settings");
    tap("Setting Layer/Panel/Main");
    // Closing the settings must not undo the pause beneath them; only Resume brings the time scale
    // back to 1.
    EXPECT_EQ(device().timeScale, 0);
    tap("Resume");
    EXPECT_EQ(device().timeScale, 1);

    tap("PauseButton");
    tap("Toolbar/Right/Settings");
    tap("Tabs/Language");
    tap("Language/Korean");
    tap("Setting Layer/Panel/Main");
    tap("Answers/Yes", 1.5f);
    EXPECT_EQ(scene(), "Main");
    EXPECT_EQ(device().timeScale, 1);
    EXPECT_EQ(the<Language>().name(), "Korean");
}

INSTANTIATE_TEST_SUITE_P(Tiles, EveryMode, testing::Values("Fight", "TwoPlayers", "Team", "Chapters", "Ranked"));

TEST_P(EveryAnswer, LeadsFromANewGradeThroughOfferAndAdToTheNextRound) {
    constexpr int forTheRound = 4, forTheVideo = 80;
    Game::GradeUpRewardManager::instance().OnCosetFlag(FirstCostType::Weapon, 10);  // only buyers get the offer
    start("Fight");
    winARound();
    goOn();  // the first round is followed by no ad
    // Read after the first round is settled, so the sum at the end covers the second round and the
    // video alone.
    const int level = grade().Level(), before = gold();
    while (grade().GetExpPercentage() < 0.9f) grade().OnUpgrade(1);
    // The grade now stands at 90% or more, and this victory takes it over the edge.
    winARound();
    ASSERT_EQ(grade().Level(), level + 1);

    // Continue meets an ad of its own, which is watched in every case. The answer under test is
    // set afterwards and so applies to the offered video.
    phone().ads = Phone::Ad::watched;
    tap("EndMessage/Continue");
    station("grade-up");
    phone().ads = GetParam();
    tap("Answers/Yes");
    // A picture pays like a watched video: 4 + 80 = 84 gold. The other answers leave 4, yet the
    // next round has to begin all the same.
    const bool paid = GetParam() == Phone::Ad::watched || GetParam() == Phone::Ad::picture;
    station("grade-up-video");
    if (paid) {
        awaitReachable("LevelPassRewardView/Panel/Main");
        tap("LevelPassRewardView/Panel/Main");
    }
    awaitGo();
    EXPECT_EQ(GameManager::Instance().round, 3);
    EXPECT_EQ(gold(), before + forTheRound + (paid ? forTheVideo : 0));
    EXPECT_TRUE(reachable("PauseButton"));
}

INSTANTIATE_TEST_SUITE_P(Ads, EveryAnswer,
                         testing::Values(Phone::Ad::watched, Phone::Ad::closed, Phone::Ad::failed, Phone::Ad::notReady,
                                         Phone::Ad::picture));

TEST_F(Crossings, ARecommendedWeaponIsPaidOnceAndFoughtWithInTheNextRound) {
    constexpr int weapon = 10, itsPrice = 30;
    start("Fight");
    winARound();
    const int before = gold();
    tap("EndMessage/Continue");
    station("recommendation");
    tap(*object(format("Weapon{0}", weapon)).below<Button>()->object, 1);
    tap("GetItemDialog/Panel/Main");
    awaitGo();
    // Paid once, the price takes 30 from the balance; a second charge would make it 60.
    EXPECT_EQ(gold(), before - itsPrice);
    EXPECT_EQ(GameManager::Instance().player1Weapon(), weapon);
    EXPECT_TRUE(reachable("PauseButton"));
}
