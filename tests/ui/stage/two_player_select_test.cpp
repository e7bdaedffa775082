#include "meta/grade/player_grade_manager.h"
#include "stage_test.h"
#include "ui/common/networks/online_hooks.h"
#include "ui/stage/pages/two_player_select_view.h"

using namespace testing;

namespace {

struct Online : ui::OnlineHooks {
    bool IsAvailable() const override { return true; }
};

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

TEST_F(TwoPlayerSelect, WithoutTheNetworksTheirWaysLeadNowhere) {
    Game::PlayerGradeManager::GetInstance().SetLevel(40);
    auto& view = component<TwoPlayerSelectView>("TwoPlayerSelectView");
    view.OnOnlineClick();
    EXPECT_TRUE(shown("TwoPlayerSelectView"));
    EXPECT_FALSE(hasLeftHome);
}

TEST_F(TwoPlayerSelect, OnlineWaitsForItsGrade) {
    device.provide<ui::OnlineHooks, Online>();
    ask();
    tap("Online");
    EXPECT_FALSE(hasLeftHome || toast().empty());

    Game::PlayerGradeManager::GetInstance().SetLevel(40);
    ask();
    EXPECT_FALSE(shown("Online/Lock"));
    tap("Online");
    EXPECT_TRUE(hasLeftHome);
}

}  // namespace
