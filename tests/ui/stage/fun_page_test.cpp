/*
 * Checks the page where a fun fight is set up, for one player and for two: each choice is stored
 * at once, comes back on reopening and goes into the fight. Tests pick from boards and lists, then
 * compare three places: the figures on screen, the stored record and, after Start, the game
 * manager. The two modes keep separate records, so several tests also make sure that one leaves
 * the other alone. The rest cover quick double presses, the room boards need and the reporting of
 * ads.
 */
#include "stage_test.h"
#include "support/look_checks.h"
#include "ui/stage/openers.h"
#include "ui/stage/start_button.h"

using namespace testing;
using Duel::DuelType;

namespace {

// Each test starts on the single-player page; one that needs the other page calls open() again,
// which clears this one.
struct FunPage : StageTest {
    FunPage() { open(UIHandler::ShowFunPatternPage); }
};

TEST_F(FunPage, EveryChoiceIsSavedAtOnceAndShownAgain) {
    pickFromBoard("LeftPickers/Weapons", "Weapon8");
    EXPECT_EQ(saved().funDuelData.player1Weapon, 8);
    pickFromBoard("RightPickers/Skins", "Skin1");
    EXPECT_EQ(saved().funDuelData._player2Suit, Suit(1, 1, 5));
    // Asks for the colour after 5. A colour worn by the other figure is passed over, so the result
    // is two steps on.
    tap("Right/Player/Figure/Tap");
    EXPECT_EQ(saved().funDuelData._player2Suit._skinIndex, 7) << "6 is the left figure's";
    pickFromList("Strength", 2);
    // The strength stands for a range of levels, so the stored one is kept here to check that
    // reopening the page does not change it.
    const int level = saved().funDuelData.aiLevel;
    EXPECT_THAT(level, AllOf(Ge(7), Le(9)));
    write("Left/Player/Plate/Name", "Ada");
    EXPECT_EQ(saved().name, "Ada");

    open(UIHandler::ShowFunPatternPage);
    EXPECT_THAT(worn("Left/Player"), Contains("weapon/weapon8"));
    EXPECT_THAT(worn("Right/Player"), Contains("Hero/Hero1"));
    EXPECT_EQ(figure("Right/Player").colorIndex, 7);
    EXPECT_EQ(text("Strength"), "Hard");
    // Compared with the kept level, not with the range, because a newly drawn level could still
    // read "Hard".
    EXPECT_EQ(settings().funDuelData.aiLevel, level);
    EXPECT_EQ(text("Left/Player/Plate/Name"), "Ada");
}

TEST_F(FunPage, TwoPlayersHaveASetUpAndASecondNameOfTheirOwn) {
    open(UIHandler::ShowFunTwoPlayerPage);
    EXPECT_FALSE(shown("Strength"));
    write("Right/Player/Plate/Name", "Player 2");
    EXPECT_EQ(saved().playerName2, "") << "it would no longer follow the language";
    write("Right/Player/Plate/Name", "Bo");
    pickFromBoard("LeftPickers/Weapons", "Weapon8");
    EXPECT_EQ(saved().playerName2, "Bo");
    EXPECT_EQ(saved().twoPlayerFunDuelData.player1Weapon, 8);
    // The pick went to the two-player record, and the single-player one still has weapon 0.
    EXPECT_EQ(saved().funDuelData.player1Weapon, 0);
}

TEST_F(FunPage, AnEmptiedNameIsTheOldOneAndTheSecondPlayersIsTheDefault) {
    open(UIHandler::ShowFunTwoPlayerPage);
    for (const auto& [field, left] :
         {std::pair("Left/Player/Plate/Name", "Ada"), {"Right/Player/Plate/Name", "Player 2"}}) {
        // Types a real name and then a blank. For the first player the blank brings "Ada" back;
        // for the second it drops "Ada", shows the default name and stores an empty one.
        for (const char* const typed : {"Ada", " "}) write(field, typed);
        EXPECT_EQ(text(field), left);
    }
    EXPECT_EQ(saved().name, "Ada");
    EXPECT_EQ(saved().playerName2, "");
}

TEST_F(FunPage, MirrorModeAndChosenWeaponsRuleEachOtherOut) {
    for (const bool isSingle : {true, false}) {
        open(isSingle ? UIHandler::ShowFunPatternPage : UIHandler::ShowFunTwoPlayerPage);
        // Reads the store anew on each call, so every assertion sees the state after the latest
        // tap.
        const auto record = [=] { return isSingle ? saved().funDuelData : saved().twoPlayerFunDuelData; };
        pickFromBoard("RightPickers/Weapons", "Weapon8");
        tap("Mirror");
        EXPECT_TRUE(record().isMirrorMode && shown("Mirror/On"));
        // Turning the mirror on sets the right player's weapon back to 0, in the record and on the
        // figure.
        EXPECT_EQ(record().player2Weapon, 0);
        EXPECT_THAT(worn("Right/Player"), Contains("weapon/weapon0"));

        // Picking any weapon ends mirror mode, and going back to weapon 0 does not bring it back.
        pickFromBoard("LeftPickers/Weapons", "Weapon8");
        pickFromBoard("LeftPickers/Weapons", "Weapon0");
        EXPECT_FALSE(record().isMirrorMode || shown("Mirror/On"));
    }
    EXPECT_THAT(phone.events(),
                IsSupersetOf({"mirror_open pk_num=pk_0 level_id=1p_0", "mirror_open pk_num=pk_0 level_id=2p_0"}));
}

TEST_F(FunPage, TheMirrorSwitchKeepsTheControlLayoutEvenOneChosenWhileThePageIsOpen) {
    // Changed in memory after the page was built. If the page wrote back a layout it had read on
    // opening, the mirror's save would undo this.
    settings().controllerType = ControllerType::RightHand;
    wait();
    tap("Mirror");
    EXPECT_EQ(saved().controllerType, ControllerType::RightHand);
    EXPECT_FALSE(saved().isLeftCtrl);
}

TEST_F(FunPage, TheControlButtonGoesThroughTheThreeLayouts) {
    // The flag is true for both LeftHand and TwoHand, so it cannot tell them apart and the type is
    // checked beside it.
    const std::tuple<ControllerType, bool, const char*> steps[] = {{ControllerType::LeftHand, true, "Left hand"},
                                                                   {ControllerType::RightHand, false, "Right hand"},
                                                                   {ControllerType::TwoHand, true, "Both hands"}};
    for (const auto& [type, isLeft, name] : steps) {
        tap("Control");
        EXPECT_EQ(saved().controllerType, type);
        EXPECT_EQ(saved().isLeftCtrl, isLeft);
        EXPECT_EQ(text("Control"), name);
    }
}

TEST_F(FunPage, TheModeSwitchStartsTheOtherModeWithTheSetUpOnScreen) {
    tap("Modes/Other");
    EXPECT_TRUE(shown("Right/Player/Plate/Name"));
    EXPECT_FALSE(shown("Strength") || shown("Control") || shown("DailyTask"));
    EXPECT_THAT(look::problems(object("FunPatternPage")), IsEmpty());
    constexpr int bat = 8, shovel = 11;
    // Puts a different weapon in the settings behind the page's back. The fight must get the
    // shovel picked on screen, not this one.
    settings().twoPlayerFunDuelData.player2Weapon = bat;
    pickFromBoard("RightPickers/Weapons", "Weapon11");
    tap("Start", 0);
    // Stops the test on failure, since the checks below mean nothing outside a fight.
    ASSERT_TRUE(reachesFight());
    wait();
    EXPECT_EQ(GameManager::Instance().duelType, DuelType::Two);
    EXPECT_EQ(GameManager::Instance().player2Weapon(), shovel);
}

TEST_F(FunPage, TwoQuickPressesStartOneFightWhenTheButtonComesUp) {
    int starts = 0;
    component<VyrStartButton>("Start").goEvent.add(nullptr, [&] { ++starts; });
    // A score left from earlier fights, which the new start has to clear.
    GameManager::Instance().GaucheVictory = 3;
    tap("Start", 0);
    tap("Start", 0);
    // Nothing has started yet after two presses: the event waits for the button to come up and
    // then fires once for both.
    EXPECT_EQ(starts, 0);
    ASSERT_TRUE(reachesFight());
    EXPECT_EQ(starts, 1);
    EXPECT_EQ(GameManager::Instance().GaucheVictory, 0);
    EXPECT_EQ(GameManager::Instance().duelType, DuelType::One);
}

TEST_F(FunPage, TheFiguresStepOutOfTheWayOfABoard) {
    // Remembered to check that the figures return to exactly this place once both boards are
    // closed.
    const float home = middle("Left/Player").x;
    tap("LeftPickers/Weapons");
    EXPECT_TRUE(reachable("Left/Player/Figure/Tap") && reachable("Right/Player/Figure/Tap"));
    // With one board open both figures still fit and can be tapped; a second leaves no room, so
    // both are hidden until one board closes.
    tap("RightPickers/Weapons");
    EXPECT_FALSE(shown("Left/Player") || shown("Right/Player"));
    tap("LeftBoard/Sheet/Close");
    EXPECT_TRUE(reachable("Left/Player/Figure/Tap") && reachable("Right/Player/Figure/Tap"));
    tap("RightBoard/Sheet/Close", 1);
    EXPECT_FLOAT_EQ(middle("Left/Player").x, home);
}

TEST_F(FunPage, AnInterstitialIsReportedOnlyWhenShownAndNeverAskedForWithoutAds) {
    const auto reported = [](const char* place) { return Contains(AllOf(StartsWith("ad_int"), HasSubstr(place))); };
    // The fixture leaves ads not ready, so opening the first page must have reported none.
    EXPECT_THAT(phone.events(), Not(reported("main_solo")));

    const auto afterTheAdsRest = [this](void (*opener)()) {
        // Waits long enough that a pause between ads cannot be the reason why none is shown.
        wait(100);
        open(opener);
    };
    phone.ads = Phone::Ad::watched;
    afterTheAdsRest(UIHandler::ShowFunTwoPlayerPage);
    EXPECT_THAT(phone.events(), reported("main_pk"));

    UserDataManager::GetInstance().banAds = true;
    // Drops the ad reported above, which would otherwise match the check below. Ads stay ready to
    // watch, so only the ban can keep them away.
    phone.forget();
    afterTheAdsRest(UIHandler::ShowFunPatternPage);
    tap("Modes/Other");
    EXPECT_THAT(phone.eventNames(), Not(Contains("ad_int")));
}

}  // namespace
