/*
 * Tests the daily task's cell on the page and the dialog it opens, with the wall clock set to a
 * fixed time. The tests change progress directly in DailyTaskManager and read the effect from the
 * labels. The countdown, the swaps and the finished mark all depend on midnight, which one test
 * crosses.
 */
#include "engine/services/wall_clock.h"
#include "meta/tasks/daily_task_manager.h"
#include "support/home_test.h"
#include "ui/home/task/daily_task_item.h"

using namespace engine;
using namespace testing;

namespace {

class DailyTask : public HomeTest {
protected:
    DailyTask() {
        // Midnight is 5:03:10 away. One step later the countdown has begun its next second and
        // reads 5:03:09.
        the<WallClock>().set(DateTime::of(2030, 5, 1, 18, 56, 50));
        ui::openPage<VyrDailyTaskItem>("UI/Piece/DailyTask");
        wait(stepSeconds);
    }
    static DailyTaskManager& tasks() { return DailyTaskManager::GetInstance(); }
};

}  // namespace

TEST_F(DailyTask, TheCellIsFilledOnItsFirstFrameAndThenOnceASecond) {
    EXPECT_THAT(component<Image>("Window/Weapon").picture, StartsWith("WeaponIcon/"));
    tap("DailyTask");
    EXPECT_EQ(text("Next/Time"), "5:03:09");
    EXPECT_THAT(text("Goal"), StartsWith("Beat CPU "));
    EXPECT_THAT(look::problems(object("DailyTaskDialog")), IsEmpty());

    wait(10);
    // Empties the label after each look, so text found in it means a new filling. A hundred steps
    // may bring two, not one for every step.
    component<Label>("Next/Time").setText("");
    int fillings = 0;
    for (int step = 0; step < 100; ++step) {
        wait(stepSeconds);
        fillings += !text("Next/Time").empty();
        component<Label>("Next/Time").setText("");
    }
    EXPECT_EQ(fillings, 2);
}

TEST_F(DailyTask, ASwapAsksFirstOnlyWhereProgressWouldBeLost) {
    tap("DailyTask");
    tap("Swap");
    EXPECT_EQ(text("Swap/Left"), "2");

    tasks().curTaskFinishCount = 1;
    tap("Swap");
    tap("Keep");
    EXPECT_EQ(tasks().curTaskFinishCount, 1);
    tap("Swap");
    // The first tap raises the question and the second confirms it. Without progress, as above and
    // below, one tap swaps at once.
    tap("Swap");
    EXPECT_THAT(text("Won"), StartsWith("Rounds won: 0/"));
    EXPECT_EQ(text("Swap/Left"), "1");

    tap("Swap");
    EXPECT_FALSE(shown("Swap"));
}

TEST_F(DailyTask, ADoneTaskIsMarkedUntilMidnightBringsANewOne) {
    tasks().taskFinsh = true;
    tap("DailyTask");
    EXPECT_TRUE(shown("Card/Done"));
    EXPECT_FALSE(shown("Swap"));

    // From 18:56:50 this leads to 0:56:50 of the next day. The three swaps are back, and 23:03
    // hours remain.
    the<WallClock>().advance(TimeSpan::fromHours(6));
    wait(1);
    EXPECT_FALSE(shown("Done"));
    EXPECT_EQ(text("Swap/Left"), "3");
    EXPECT_THAT(text("Next/Time"), StartsWith("23:03:"));
}
