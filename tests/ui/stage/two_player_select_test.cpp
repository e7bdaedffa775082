/*
 * Checks the three ways out of the dialog that offers two players one phone or an online match.
 * The fixture opens the dialog in its constructor, and its callback records in hasLeftHome that
 * the home page was left. Each test then taps a button and compares that flag, the visible pages
 * and the reported closing event.
 */
#include "meta/grade/player_grade_manager.h"
#include "stage_test.h"
#include "ui/stage/openers.h"
#include "ui/stage/pages/two_player_select_view.h"

using namespace testing;

namespace {

struct TwoPlayerSelect : StageTest {
    TwoPlayerSelect() { ask(); }
    void ask() {
        ui::dialogLayer()->destroyChildren();
        UIHandler::ShowTwoPlayerSelectView([this] { hasLeftHome = true; });
        wait();
    }
    static auto closedWith(const char* choice) {
        return Contains(AllOf(StartsWith("pk_localorwifi_close"), HasSubstr(choice)));
    }

    bool hasLeftHome = false;
};

TEST_F(TwoPlayerSelect, OnePhoneLeadsToThePageForTwo) {
    tap("Local");
    EXPECT_TRUE(hasLeftHome && shown("FunPatternPage/Safe/Middle/ModeSwitch/Double"));
    EXPECT_FALSE(shown("TwoPlayerSelectView"));
    EXPECT_THAT(phone.events(), closedWith("e_1"));
}

TEST_F(TwoPlayerSelect, TheCrossLeavesTheHomePageStanding) {
    tap("Close");
    EXPECT_FALSE(hasLeftHome || shown("TwoPlayerSelectView"));
    EXPECT_THAT(phone.events(), closedWith("e_3"));
}

TEST_F(TwoPlayerSelect, OnlineWaitsForItsGrade) {
    tap("Online");
    EXPECT_FALSE(hasLeftHome || toast().empty());

    // The open dialog does not have to follow a change of level: ask() destroys it and builds
    // another at level 40.
    Game::PlayerGradeManager::GetInstance().SetLevel(40);
    ask();
    EXPECT_FALSE(shown("Online/Lock"));
    tap("Online");
    EXPECT_TRUE(hasLeftHome);
}

}  // namespace
