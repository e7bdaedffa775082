// Lists that scroll under the finger.
#include "engine/interface/touches.h"
#include "support/page_test.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Clicks on rows and both drag events of the view land in the same record, told, so a test can
// check whether a touch meant a row or a drag, and in which order things were told.
struct Scrolling : PageTest {
    void SetUp() override {
        add(R"({"template": "UI/Piece/LongList", "change": {"Row": {"components": [{"type": "Button"}]}}})");
        component<RecycledList>("LongList").fill = [this](int index, Object& row) {
            row.name = "Row" + std::to_string(index);
            // Row objects are used again for other indexes as the list scrolls. Without the
            // clearing, a row filled first as 3 and later as 9 would tell both names on one click.
            row.need<Button>().onClick.clear();
            listen(row.need<Button>().onClick, row.name);
        };
        component<RecycledList>("LongList").setCount(1000);
        view = &component<ScrollView>("LongList");
        listen(view->onDragBegin, "begin");
        listen(view->onDragEnd, "end");
        wait(0.1f);
    }

    Ref<ScrollView> view;
};

}  // namespace

TEST_F(Scrolling, SmallMovementsTapAndLargerOnesThrowTheList) {
    const Vec2 row = middle("Row3");
    // A finger is never quite still: 5 units each way still count as a tap and start no drag,
    // while the 150 below start one and choose no row.
    hand::drag(row, row + Vec2{5, 5});
    EXPECT_THAT(takeTold(), ElementsAre("Row3"));

    hand::drag(row, row - Vec2{0, 150});
    EXPECT_THAT(takeTold(), ElementsAre("begin", "end"));
    EXPECT_NEAR(middle("Row3").y, row.y - 150, 1);
    const float left = view->position().y;
    // The glide must not depend on game time, since a list may stand in a pause menu.
    device.timeScale = 0;
    wait(0.3f);
    EXPECT_LT(view->position().y, left) << "it goes on after the finger has left, also in a pause";
}

TEST_F(Scrolling, AFlickGoesAsFarHoweverOftenTheMouseTellsOfIt) {
    const Vec2 start = middle("Row3"), step{0, -20};
    // Moves the finger 5 frames of 20 units each, 100 in all, however the way is divided: with 4
    // moves a frame each is 5 units, and the device still runs once per frame. Returns how far the
    // content went, glide included.
    const auto flick = [&](int movesAFrame) {
        view->setVertical(1);
        const float top = view->content->at.y;
        Vec2 at = start;
        hand::press(at);
        for (int move = 0; move < 5 * movesAFrame; ++move) {
            hand::move(at = at + step / float(movesAFrame));
            if ((move + 1) % movesAFrame == 0) device.run(stepSeconds);
        }
        hand::lift(at);
        wait(3);
        return view->content->at.y - top;
    };
    const float once = flick(1);
    EXPECT_GT(once, 400);
    // A speed taken from the last move alone would fall with the number of moves; 2% is what
    // rounding may cost.
    for (const int moves : {4, 16}) EXPECT_NEAR(flick(moves), once, once * 0.02f) << moves;
}

TEST_F(Scrolling, AFingerStopsAGlidingListAndChoosesNothing) {
    const Vec2 place = middle("Row3");
    hand::drag(place, place - Vec2{0, 150});
    wait(0.1f);
    // Empties the record of the first drag, so the begin and end expected below belong to the
    // press that catches the list, though that finger never moves.
    takeTold();
    hand::press(place);
    const float caught = view->position().y;
    wait(0.3f);
    EXPECT_EQ(view->position().y, caught);
    hand::lift(place);
    EXPECT_THAT(takeTold(), ElementsAre("begin", "end"));
    hand::tap(place);
    EXPECT_THAT(told, testing::SizeIs(1)) << "it stands, so this tap means a row";
}

TEST_F(Scrolling, SpringsBackFromBeyondItsEnd) {
    // Position is 1 at the top and 0 at the bottom, so pulling the first row down leads above 1.
    hand::drag(middle("Row0"), middle("Row0") + Vec2{0, 200});
    EXPECT_GT(view->position().y, 1);
    wait(2);
    EXPECT_FLOAT_EQ(view->position().y, 1);
}

TEST_F(Scrolling, WhatIsClippedTakesNoTouches) {
    hand::tap(middle("Row4") + Vec2{0, 30});
    EXPECT_THAT(told, testing::IsEmpty());
    tap("Row4");
    EXPECT_THAT(told, ElementsAre("Row4"));
}

TEST_F(Scrolling, AListHiddenUnderTheFingerLetsGoOfIt) {
    const Vec2 start = middle("LongList");
    hand::press(start);
    hand::move(start - Vec2{0, 100});
    // Restarting the object in mid-drag has to end the drag once. The later moves and the lift of
    // the same finger must neither scroll nor tell a second end.
    view->object->restart();
    const float before = view->position().y;
    hand::move(start - Vec2{0, 200});
    wait(0.3f);
    hand::lift(start);
    EXPECT_EQ(view->position().y, before);
    EXPECT_THAT(told, ElementsAre("begin", "end"));
    the<Touches>().wheel({start.x, start.y}, -1);
    EXPECT_LT(view->position().y, before);
}

TEST_F(Scrolling, ALongListOwnsOnlyTheRowsInSight) {
    view->setVertical(0);
    wait(0.1f);
    // Of 1000 rows just 6 objects exist at the very end, and the last one must still answer with
    // its own index.
    EXPECT_EQ(view->content->object->children().size(), 6u);
    tap("Row999");
    EXPECT_THAT(told, ElementsAre("Row999"));
}
