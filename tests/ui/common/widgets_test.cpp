// The small behaviours that templates attach to their objects.
#include "engine/services/language.h"
#include "engine/services/wall_clock.h"
#include "support/page_test.h"
#include "ui/common/widgets/count_down.h"
#include "ui/common/widgets/grid_layout_scroll.h"

using namespace engine;
using Widgets = PageTest;

TEST_F(Widgets, ACountdownHidesDaysAndEndsOnce) {
    the<WallClock>().set(DateTime::of(2030, 1, 1));
    auto& countdown = add(R"({"name": "Time", "rect": {},
      "components": [{"type": "Label"}, {"type": "VyrCountDownUI", "_txtTime": ""}]})")
                          .need<VyrCountDownUI>();
    int ends = 0;
    // 90,061 seconds are 86,400 for one day plus 3,661, which is 1 hour, 1 minute and 1 second.
    // The day is dropped from the text.
    countdown.SetTime(90'061 * TimeSpan::ticksPerSecond);
    EXPECT_EQ(text("Time"), "01:01:01");
    // Zero time left calls the callback at once, within SetTime(), without waiting for a step.
    countdown.SetTime(0, [&] { ++ends; });
    EXPECT_EQ(ends, 1);

    countdown.SetTime(TimeSpan::fromSeconds(2.5).ticks, [&] { ++ends; });
    wait(1.2f);
    // 2.5 - 1.2 leaves 1.3 seconds, shown rounded down.
    EXPECT_EQ(text("Time"), "00:00:01");
    wait(5);
    EXPECT_EQ(text("Time"), "00:00:00");
    // One end came from the call with zero and one from this countdown. The wait ran well past its
    // end, so a callback repeated at every step would show here.
    EXPECT_EQ(ends, 2);
}

TEST_F(Widgets, AnArrowTurnsAtItsEndAfterALongFrame) {
    const Rect& arrow = add(R"({"rect": {"y": 100}, "components": [{"type": "ArrowAnimate"}]})").need<Rect>();
    // One frame of 5 seconds would carry the arrow far beyond its end. It must stop at 120 and
    // turn there, so that the next half second brings it back by 10 to 110.
    device.frame(5);
    EXPECT_FLOAT_EQ(arrow.at.y, 120);
    device.frame(0.5f);
    EXPECT_FLOAT_EQ(arrow.at.y, 110);
}

TEST_F(Widgets, ABouncedClickSwapsThePictureInAndOut) {
    // The click passes through three components: the Button calls btnClick on the rebound, which
    // after its bounce calls OnClick on LvmuBtn. That one shows its picture and hides the other
    // object, or the reverse on the next click.
    add(R"({"name": "Swap", "rect": {}, "components": [
        {"type": "Button", "onClick": ":TolvanerUI.Common.VyrButtonRebound.btnClick"},
        {"type": "TolvanerUI.Common.VyrButtonRebound", "onClick": ":LvmuBtn.OnClick"},
        {"type": "LvmuBtn", "_lvmuImg": "Picture", "_hideGameobjects": "Other"}],
      "children": [{"name": "Picture", "active": false, "rect": {}}, {"name": "Other", "rect": {}}]})");
    tap("Swap");
    EXPECT_TRUE(shown("Picture") && !shown("Other"));
    tap("Swap");
    EXPECT_TRUE(!shown("Picture") && shown("Other"));
}

TEST_F(Widgets, LanguagesWithoutAValueTakeTheChineseOne) {
    // Korean has no value in either component and falls back to the 10 given as "chinese". The
    // other two use their own.
    for (const auto& [language, expected] : {std::pair{"Korean", 10.f}, {"English", 20.f}, {"Japanese", 30.f}}) {
        the<Language>().set(language);
        const Rect& rect = add(R"({"rect": {}, "components": [
          {"type": "VyrLeanLocalizationSize", "chinese": 10, "english": 20, "japanese": 30},
          {"type": "VyrLeanLocalizationPosition", "chinese": 10, "english": 20, "japanese": 30}]})")
                               .need<Rect>();
        // Both components are given a step to write their value into the Rect: one into its
        // height, the other into its x.
        wait(stepSeconds);
        EXPECT_EQ(rect.size().y, expected) << language;
        EXPECT_EQ(rect.at.x, expected) << language;
    }
}

TEST_F(Widgets, AGridScrollsToTheLastCellAskedFor) {
    auto& scroll = add(R"({"name": "Window", "rect": {"pivot": [0.5, 1], "height": 200},
      "components": [{"type": "TolvanerUI.Common.VyrGridLayoutScroll", "viewPort": "", "content": "Cells"}],
      "children": [{"name": "Cells", "rect": {"pivot": [0.5, 1], "top": 0, "height": 1000}, "children": [
        {"name": "A", "rect": {"top": 300}}, {"name": "B", "rect": {"top": 700}}]}]})")
                       .need<TolvanerUI::Common::VyrGridLayoutScroll>();
    // This request is overtaken by the next before any time passes, so the grid must not stop at
    // A.
    scroll.scrollToByLeftUp(&object("A"));
    scroll.scrollToByLeftUp(&object("B"));
    wait(0.1f);
    // B ends in the middle of the window. That takes a scroll of about 700 - 100 = 600, within the
    // 1000 - 200 = 800 that the content can travel, so no edge gets in the way.
    EXPECT_NEAR(middle("B").y, middle("Window").y, 0.01f);
}
