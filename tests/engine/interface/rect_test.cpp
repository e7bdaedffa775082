// Where rectangles lie, as templates say it and as code sees it.
#include "support/page_test.h"

using namespace engine;

namespace {

struct Rects : PageTest {
    // The upper left corner in the sheet's units: pixels are divided by the density, so the
    // expected numbers hold at any window size.
    static Vec2 cornerOf(const Rect& rect) {
        const draw::Point corner = rect.onScreen()({0, 0});
        return Vec2{corner.x, corner.y} / the<Sheet>().density;
    }
};

}  // namespace

TEST_F(Rects, TemplatesSayDistancesFromEdges) {
    // The sheet is 1280 by 720. "right": 24 with width 100 puts the corner at 1280 - 24 - 100 =
    // 1156. x and y count from the middle to the box's middle, y upwards, and a pivot does not
    // shift it. A pair is a share and a distance: [0.25, -20] is 320 - 20 = 300, so the corner is
    // at 250.
    const struct {
        std::string json;
        Vec2 corner, size;
    } cases[] = {
        {R"({"left": 24, "top": 12, "width": 100, "height": 50})", {24, 12}, {100, 50}},
        {R"({"right": 24, "bottom": 12, "width": 100, "height": 50})", {1156, 658}, {100, 50}},
        {R"({"left": 10, "right": 30, "top": 20, "bottom": 40})", {10, 20}, {1240, 660}},
        {R"({"x": 0, "y": 0, "width": 100, "height": 50})", {590, 335}, {100, 50}},
        {R"({"x": 10, "y": 10, "width": 100, "height": 50, "pivot": [0, 1]})", {600, 325}, {100, 50}},
        {R"({"x": [0.25, -20], "bottom": [0.5, 0], "width": 100, "height": 50})", {250, 310}, {100, 50}},
        {R"({"left": [0.25, 0], "right": [0.25, 0], "top": 0, "height": 50})", {320, 0}, {640, 50}},
    };
    for (const auto& [json, corner, size] : cases) {
        the<Templates>().define("Inner", R"({"rect": )" + json + "}");
        const Rect& rect = add(R"({"template": "Inner"})").need<Rect>();
        EXPECT_THAT(cornerOf(rect), IsNear(corner, 0.01f)) << json;
        EXPECT_THAT(rect.size(), IsNear(size, 0.01f)) << json;

        // The new height holds even where the template gave top and bottom. Only x of the corner
        // is compared, since another height may move the upper edge.
        const Rect& changed = add(R"({"template": "Inner", "rect": {"height": 60, "pivot": [1, 0]}})").need<Rect>();
        EXPECT_NEAR(cornerOf(changed).x, corner.x, 0.01f) << "what a variant does not name stays: " << json;
        EXPECT_THAT(changed.size(), IsNear(Vec2{size.x, 60}, 0.01f)) << json;
    }
}

TEST_F(Rects, ThreeDistancesOnOneAxisAreRefused) {
    // Two of the three already fix place and width. The build gives nothing back and leaves an
    // error instead of choosing two of them.
    EXPECT_FALSE(device.build(R"({"rect": {"left": 0, "right": 0, "width": 10}})"));
    EXPECT_THAT(device.takeErrors(), testing::ElementsAre(testing::HasSubstr("at most two of left")));
}

TEST_F(Rects, GrowAwayFromTheEdgeOnWhichTheyHang) {
    Rect& rect =
        add(R"({"rect": {"right": 0, "bottom": 0, "width": 100, "height": 50, "tall": "height"}})").need<Rect>();
    // The right edge stays at 1280, so the corner moves left to 1280 - 300 = 980.
    rect.setWidth(300);
    EXPECT_THAT(cornerOf(rect), IsNear(Vec2{980, 670}, 0.01f));
    // 1024 by 768 is narrower in shape: the sheet keeps its width of 1280 and becomes 960 high.
    // "tall" lets the height grow from 50 to 64 here, while a height set by code, as below, is
    // taken as it is.
    the<Sheet>().resize(1024, 768);
    EXPECT_THAT(cornerOf(rect), IsNear(Vec2{980, 960 - 64}, 0.01f));
    rect.setHeight(120);
    EXPECT_THAT(cornerOf(rect), IsNear(Vec2{980, 960 - 120}, 0.01f));
    // On a wide window 48 units at the right stay free, so even "right": 0 ends there: 1600 - 48 -
    // 300 = 1252.
    the<Sheet>().resize(1600, 720);
    EXPECT_NEAR(cornerOf(rect).x, 1600 - 48 - 300, 0.01f) << "the camera's edge is left free";
}

TEST_F(Rects, KnowTheirPlaceBelowTurnedAndScaledParents) {
    add(R"({"angle": 90, "scale": 2, "rect": {}, "children": [{"name": "Inner", "rect": {"x": 10, "y": 0}}]})");
    Rect& inner = component<Rect>("Inner");
    // The parent turns 10 to the right into 10 upwards and doubles it: 360 + 20 = 380.
    EXPECT_THAT(inner.world(), IsNear(Vec2{640, 380}, 0.01f));
    // The way back: 40 left of the parent's middle becomes 20 upwards in its turned and scaled
    // space. local() counts from the rectangle's corner, so the middle of the 100 by 100 box is
    // {50, 50}.
    inner.setWorld({600, 360});
    EXPECT_THAT(inner.inParent(), IsNear(Vec2{0, 20}, 0.01f));
    EXPECT_THAT(inner.local({600, 360}), IsNear(Vec2{50, 50}, 0.01f));
}

TEST_F(Rects, LayoutsPlaceWhatIsShownAndFitThemselves) {
    Object& row =
        add(R"({"rect": {"left": 0, "top": 0}, "components": [{"type": "Row", "gap": 10, "before": 5, "fit": true}],
      "children": [{"name": "A", "rect": {}}, {"name": "B", "rect": {}}, {"name": "C", "rect": {"width": 50}}]})");
    // A rect without sizes is 100 wide: 5 + 100 + 10 + 100 + 10 + 50 = 275.
    EXPECT_FLOAT_EQ(row.need<Rect>().size().x, 275);
    object("B").setActive(false);
    // Arranges at once instead of waiting for a frame. Hidden B takes neither room nor gap: C
    // begins at 5 + 100 + 10 = 115.
    row.need<Row>().arrange();
    EXPECT_FLOAT_EQ(cornerOf(component<Rect>("C")).x, 115);

    // A cell width of 0 shares out the room: (210 - 10) / 2 = 100, so the second cell begins at
    // 110. The third opens a new line at 30 + 4 = 34, and fit makes the grid 34 + 30 = 64 high.
    Object& grid = add(R"({"rect": {"left": 0, "top": 0, "width": 210},
      "components": [{"type": "Grid", "columns": 2, "gap": 10, "lineGap": 4, "cell": [0, 30], "fit": true}],
      "children": [{"rect": {}}, {"name": "Second", "rect": {}}, {"name": "Third", "rect": {}}]})");
    EXPECT_THAT(cornerOf(component<Rect>("Second")), IsNear(Vec2{110, 0}, 0.01f));
    EXPECT_THAT(cornerOf(component<Rect>("Third")), IsNear(Vec2{0, 34}, 0.01f));
    EXPECT_FLOAT_EQ(grid.need<Rect>().size().y, 64);
}
