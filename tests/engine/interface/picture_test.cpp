// What ends up in the pixels.
#include "engine/services/language.h"
#include "engine/window/snapshot.h"
#include "support/page_test.h"

using namespace engine;

namespace {

struct Pixels : PageTest {
    // Counts pixels with red above 200 and green below 60; blue is not looked at. The margin is
    // taken off on all four sides, in the rectangle's own units, before the corners become pixels.
    // Only two corners are used, so this fits rectangles that are not turned.
    static int redOnesIn(const Snapshot& shot, const Rect& rect, Vec2 margin = {}) {
        const Vec2 end = rect.size() - margin;
        const draw::Point first = rect.onScreen()({margin.x, margin.y}), last = rect.onScreen()({end.x, end.y});
        int count = 0;
        for (int y = int(first.y); y < int(last.y); ++y)
            for (int x = int(first.x); x < int(last.x); ++x)
                count += shot.rgbAt(x, y) >> 16 > 200 && (shot.rgbAt(x, y) >> 8 & 255) < 60;
        return count;
    }
};

}  // namespace

TEST_F(Pixels, PiecesHaveNoSeamsAtAnySize) {
    add(R"({"rect": {"safe": true}, "components": [{"type": "Plain", "colour": "#FF0000"}]})");  // shines through gaps
    std::vector<const Rect*> rects;
    for (const std::string piece : {"btn_main", "panel", "tag", "row", "field", "card"}) {
        // The odd fractions put edges between pixels. The list's length is read before the new
        // entry goes in, so the tops are 11.35, 126.35 and so on; the sixth piece ends at 683.65,
        // still within 720.
        rects.push_back(&add(R"({"name": ")" + piece +
                             R"(", "rect": {"left": 83.4, "width": 233.7, "height": 97.3, "top": )" +
                             std::to_string(11.35 + 115.0 * double(rects.size())) +
                             R"(}, "components": [{"type": "Image", "picture": "pieces/)" + piece + R"("}]})")
                             .need<Rect>());
    }
    // Many scales, because a gap may show at one size only. The width is cut to whole pixels: 480
    // lines give 853.
    for (const int height : {480, 540, 576, 600, 648, 700, 720, 768, 800, 828, 900, 1000, 1080, 1170, 1242, 1440}) {
        the<Sheet>().resize(height * 16 / 9, height);
        const Snapshot shot = Snapshot::take();
        // The margin leaves out the pieces' outer strip, so what is counted is red shining through
        // inside them.
        for (const Rect* const rect : rects)
            EXPECT_EQ(redOnesIn(shot, *rect, {30, 12}), 0) << rect->object->name << " on " << height << " lines";
    }
}

TEST_F(Pixels, ThingsOfTheWorldLieInTheirPagesOrderAndNowhereElse) {
    const std::string sprite =
        R"({"components": [{"type": "Sprite", "picture": "pieces/act", "colour": "#FF0000", "order": 50}]})";
    const Rect& view = add(R"({"rect": {"left": 0, "top": 0, "width": 300, "height": 300},
      "components": [{"type": "WorldView"}], "children": [)" +
                           sprite + "]}")
                           .need<Rect>();
    const Rect& all = the<Interface>().root()->need<Rect>();
    const Snapshot shot = Snapshot::take();
    // Makes sure the sprite is seen at all; otherwise the equal counts below would also hold for
    // an empty picture.
    EXPECT_GT(redOnesIn(shot, view), 5000);
    // Equal counts mean that no red lies outside the view.
    EXPECT_EQ(redOnesIn(shot, all), redOnesIn(shot, view));

    // Now the same sprite stands in the world itself, without a view around it. Its order of 50
    // must not lift it above a page.
    device.build(sprite);
    add(R"({"rect": {"safe": true}, "components": [{"type": "Plain", "colour": "ink"}]})");
    EXPECT_EQ(redOnesIn(Snapshot::take(), all), 0) << "a later page covers it, and the world too";
}

TEST_F(Pixels, ALabelFollowsTheLanguageAndColoursOnlyWhatIsTagged) {
    Label& label = add(R"({"rect": {"width": 500}, "components": [{"type": "Label", "key": "Label/Settings/Title"}]})")
                       .need<Label>();
    // The label exists already, so it has to take up the new language by itself.
    the<Language>().set("Russian");
    EXPECT_EQ(label.fitted().lines.at(0), "Настройки");
    // Shows that the label's usual colour does not count as red, so that what is counted next can
    // come only from the tag.
    EXPECT_EQ(redOnesIn(Snapshot::take(), label.rect()), 0);
    label.setText("a <color=#FF0000>red</color> word");
    EXPECT_GT(redOnesIn(Snapshot::take(), label.rect()), 50);
    // The tag is now text like any other, so the red must go.
    label.tags = false;
    EXPECT_EQ(redOnesIn(Snapshot::take(), label.rect()), 0);
}
