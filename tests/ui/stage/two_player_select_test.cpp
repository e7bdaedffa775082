#include "stage_test.h"

using namespace testing;

namespace {

struct TwoPlayerSelect : StageTest {
    TwoPlayerSelect() {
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

}  // namespace
