// Escape and Enter in the menus.
#include "support/home_test.h"
#include "ui/common.h"
#include "ui/gold/openers.h"
#include "ui/profile/openers.h"

using namespace engine;

namespace {

struct MenuKeys : HomeTest {
    MenuKeys() { goHome(); }

    // The second of waiting lets whatever the key opened or closed settle before the test looks.
    static void press(const std::string& key) {
        hand::key(key);
        wait(1);
    }
};

}  // namespace

// Return opens the page from home, then a list, a sheet and the shop are opened over it. Each
// Escape may take away only the topmost of them, until home can be reached again.
TEST_F(MenuKeys, EscapeClosesOneThingAtATimeFromTheTop) {
    press("Return");
    tap("Plate/Strength");
    press("Escape");
    EXPECT_FALSE(shown("Open list"));

    tap("LeftPickers/Weapons");
    UIHandler::ShowShopMainView();
    wait();
    press("Escape");
    EXPECT_FALSE(shown("ShopMainView"));
    EXPECT_TRUE(shown("Sheet/Close"));
    press("Escape");
    EXPECT_FALSE(shown("Sheet/Close"));
    EXPECT_TRUE(shown("FunPatternPage"));
    press("Escape");
    EXPECT_TRUE(reachable("Modes/Fight"));
}

TEST_F(MenuKeys, WhatWouldBeGivenUpIsKeptByEitherKeyHoweverFastTheOtherFollows) {
    std::string answers;
    // Both orders are tried with 0.02 seconds between the keys. Return too must answer "no" here,
    // and the second key must neither answer again nor act on the page beneath.
    for (const auto& [first, second] : {std::pair{"Return", "Escape"}, {"Escape", "Keypad Enter"}}) {
        UIHandler::ShowAlertView(
            "?", [&] { answers += "yes "; }, [&] { answers += "no "; });
        wait();
        hand::key(first, 0.02f);
        press(second);
    }
    EXPECT_EQ(answers, "no no ");
    EXPECT_TRUE(reachable("Modes/Fight"));
}

TEST_F(MenuKeys, EnterNeitherSpinsAWheelNorReachesThePageBeneath) {
    tap("Tools/Wheel");
    press("Return");
    // Enter closes the wheel and does no more: had it gone through to home, FunPatternPage would
    // have opened.
    EXPECT_FALSE(shown("TurnTableView"));
    EXPECT_FALSE(shown("FunPatternPage"));
}

TEST_F(MenuKeys, OnlyTheFieldThatADialogAsksForHasTheCursorAndAnswersIt) {
    UIHandler::ShowPlayerNameView();
    wait();
    hand::type("Ada");
    press("Return");
    EXPECT_EQ(user().settingSaveData.name, "Ada");
    EXPECT_TRUE(reachable("Modes/Fight"));

    // Return at home opens the page with the name plate. Its field must not take the cursor by
    // itself, and finishing an edit there must not start the fight, so Start stays reachable.
    press("Return");
    EXPECT_FALSE(TextField::edited());
    write("Left/Player/Plate/Name", "Bo");
    wait(1);
    EXPECT_TRUE(reachable("Start"));
}
