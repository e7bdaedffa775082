/*
 * Checks what the engine draws by reading pixels out of shots of small scenes. The fixture writes
 * its pictures into a temporary folder, starts a device on it and sets up a camera; a test then
 * builds objects from JSON, changes them and takes a `Shot`, which draws the world as it is at
 * that moment. Some tests ask the `Pictures` and `Fonts` caches directly and compare `bytes()` or
 * picture ids around `tidy`, so there the number and order of calls matter.
 */
#include <fstream>

#include "engine/visual/fonts.h"
#include "engine/visual/pictures.h"
#include "engine/visual/sprite.h"
#include "support/device_test.h"
#include "support/shot.h"
#include "support/temporary_folder.h"

namespace {

using namespace engine;

// Colours as `Shot::at` gives them, without the alpha byte. `Shot::pixels` holds it on top, so
// there opaque black is 0xff000000 and not `black`.
constexpr unsigned black = 0, white = 0xffffff, red = 0xff0000, blue = 0x0000ff;

/// Its own few pictures, before a black background; a shot has ten pixels a metre.
class ViewTest : public testing::Test {
protected:
    // The pictures have 100 units a metre and SVG counts y downwards, so a box from -200 to 0 lies
    // two metres above the pivot.
    ViewTest() {
        // From the pivot two metres to the right and two up; its outer half is red.
        write("flag", "0 -200 200 200",
              R"(<path d="M0 0H200V-200H0Z" fill="#fff"/><path d="M100 0H200V-200H100Z" fill="#f00"/>)");
        write("sky", "-2900 -1300 5800 2600",
              R"(<path d="M-2900 -1300H2900V1300H-2900Z" fill="#00f"/><circle r="100" fill="#fff"/>)");
        std::ofstream(folder.path / "broken.svg") << "<svg";
        std::ofstream(folder.path / "colours.json") << "{}";
        // The target has to be absolute, as a relative one would be looked up from the folder of
        // the link.
        std::filesystem::create_directory_symlink(std::filesystem::absolute("assets/Localization"),
                                                  folder.path / "Localization");
        camera = device.build(R"({"components": [{"type": "Camera", "background": "#000000"}]})")->get<Camera>();
    }

    void write(const std::string& name, const std::string& box, const std::string& shapes) {
        std::ofstream(folder.path / (name + ".svg")) << "<svg viewBox=\"" << box << "\">" << shapes << "</svg>";
    }
    // `object` and `sprite` are pieces of JSON put before further fields, so a piece that is not
    // empty must end with a comma. The object stays in the scene when the returned reference is
    // dropped.
    Ref<Object> flag(const std::string& object, const std::string& sprite = "", Object* parent = nullptr) {
        return device.build("{" + object + R"("components": [{)" + sprite + R"("type": "Sprite", "picture": "flag"}]})",
                            parent);
    }

    // Must stand before `device`, which is built with its path and has to be gone before the
    // folder is.
    TemporaryFolder folder;
    TestDevice device{{.assets = folder.path}};
    Ref<Camera> camera;
};

TEST_F(ViewTest, SpritesStandAndLookAsTheirFieldsSay) {
    // With `at` (3, -4) and scale 2, the place (6, -1) is the flag's own ((6 - 3) / 2, (-1 + 4) /
    // 2) = (1.5, 1.5), in the red half. Stretched to 8 metres, white reaches to 4. Tiled over 7
    // metres, copies start at 0, 2, 4 and 6: 5.5 is 1.5 into the third, 6.5 is 0.5 into the
    // fourth, and 7.5 lies past the cut.
    const struct {
        const char *object, *sprite;
        Vec2 place;
        unsigned expected;
    } cases[] = {
        {"", "", {0.5f, 1}, white},
        {"", "", {1.5f, 1}, red},
        {"", "", {1, -1}, black},
        {R"("angle": 90,)", "", {-1, 1.5f}, red},
        {R"("at": [3, -4], "scale": 2,)", "", {6, -1}, red},
        {R"("tilt": [0, 180],)", "", {-1.5f, 1}, red},
        {"", R"("flipX": true,)", {-1.5f, 1}, red},
        {"", R"("flipY": true, "offset": [2, 0],)", {3.5f, -1}, red},
        {"", R"("colour": "#0000FF",)", {0.5f, 1}, blue},
        {"", R"("flash": 1,)", {1.5f, 1}, white},
        {"", R"("size": [8, -1],)", {2.5f, 1}, white},
        {"", R"("size": [8, -1],)", {7, 1}, red},
        {"", R"("size": [-0.2, -1],)", {-0.1f, 1}, black},
        {"", R"("size": [7, -1], "tiled": true,)", {5.5f, 1}, red},
        {"", R"("size": [7, -1], "tiled": true,)", {6.5f, 1}, white},
        {"", R"("size": [7, -1], "tiled": true,)", {7.5f, 1}, black},
        {"", R"("fill": 0.5,)", {0.5f, 1}, white},
        {"", R"("fill": 0.5,)", {1.5f, 1}, black},
        {"", R"("still": true,)", {1.5f, 1}, red},
        {"", R"("on": false,)", {1.5f, 1}, black},
    };
    for (const auto& [object, sprite, place, expected] : cases) {
        const Ref<Object> made = flag(object, sprite);
        EXPECT_EQ(Shot().at(place), expected) << object << sprite << " at " << place.x << ", " << place.y;
        made->destroy();
    }
}

TEST_F(ViewTest, OrderDecidesThenAgeAndAGroupStaysInOnePiece) {
    const Vec2 place{0.5f, 1};
    const auto first = flag("", R"("colour": "#FF0000",)"), second = flag("", R"("colour": "#0000FF",)");
    // At equal order the later one lies on top, and a restart does not make the first one younger.
    first->restart();
    EXPECT_EQ(Shot().at(place), blue);
    first->get<Sprite>()->order = 1;
    EXPECT_EQ(Shot().at(place), red);

    const auto group = device.build(R"({"components": [{"type": "SortGroup", "tint": "#00FF00"}]})");
    flag("", R"("order": 40,)", group);
    EXPECT_EQ(Shot().at(place), red);
    group->get<SortGroup>()->order = 2;
    EXPECT_EQ(Shot().at(place), 0x00ff00u);

    // `Ungrouped` takes what is below it out of the group again: the flag's own 3 is compared with
    // the group's 2, and the green tint no longer reaches it.
    flag("", R"("order": 3,)", device.build(R"({"components": [{"type": "Ungrouped"}]})", group));
    EXPECT_EQ(Shot().at(place), white);
}

TEST_F(ViewTest, FramesShowTheWayBetweenTwoSteps) {
    const auto moved = flag("");
    the<Schedule>().after(nullptr, 0, [&] { moved->setPosition({2, 0}); });
    // After one and a half steps the flag is shown half way from 0 to 2, at 1, so white spans 1 to
    // 2 and red 2 to 3. Drawn at 2, the place 1.5 would be black; drawn at 0, 2.5 would be.
    device.frame(1.5f * stepSeconds);
    EXPECT_EQ(Shot().at({1.5f, 1}), white);
    EXPECT_EQ(Shot().at({2.5f, 1}), red);
}

TEST_F(ViewTest, StaysSharpInACloseUpAndMakesNoSceneryWhileZooming) {
    flag("");
    Shot();
    camera->lookAt({1, 1}, 2.4f);
    const Shot close;
    // Both places are 1.5 centimetres from the edge between the colours; a picture of ten pixels a
    // metre, merely enlarged, would mix them here.
    EXPECT_EQ(close.at({0.985f, 1}), white);
    EXPECT_EQ(close.at({1.015f, 1}), red);

    flag(R"("at": [0, -1],)", R"("still": true,)");
    Shot();
    const std::size_t bytes = the<Pictures>().bytes();
    for (int i = 1; i < 20; ++i) {
        camera->height += 0.1f;
        device.frame(stepSeconds);
        Shot();
    }
    EXPECT_EQ(the<Pictures>().bytes(), bytes);
    device.run(0.5f);
    Shot();
    EXPECT_GT(the<Pictures>().bytes(), bytes) << "at rest it is made for the new size";
    the<Pictures>().tidy(0);
    the<Pictures>().tidy(0);
    EXPECT_EQ(the<Pictures>().bytes(), 0u);
}

TEST_F(ViewTest, ABackdropSlidesByItsShareAndAlwaysFillsTheScreen) {
    device.build(R"({"components": [{"type": "Backdrop", "picture": "sky", "shift": 0.25}]})");
    // The backdrop lags by a quarter of the camera's 12 metres, so its white disc is now at 12 -
    // 0.25 * 12 = 9.
    camera->lookAt({12, 0}, 24);
    EXPECT_EQ(Shot().at({9, 0}), white);
    camera->lookAt({500, -500}, 60);
    for (const int width : {240, 480, 900}) EXPECT_EQ(std::ranges::count(Shot(width).pixels, 0xff000000), 0) << width;
}

TEST_F(ViewTest, ALineFollowsItsEndAndChangesColourOnItsWay) {
    const auto line = device.build(R"({"children": [{"name": "End", "at": [0, 5]}], "components": [
        {"type": "Line", "points": [[-10, 0]], "to": "End", "width": 1, "colours": [[0.3, "#FF0000"], [0.7, "#0000FF"]]}]})");
    // Moved after the line was built, so the line must follow. It now runs from -10 to 10: x = -8
    // is 0.1 of the way, before the red stop at 0.3, and x = 8 is 0.9, past the blue one at 0.7.
    line->find("End")->setPosition({10, 0});
    const Shot shot;
    EXPECT_EQ(shot.at({-8, 0.3f}), red);
    EXPECT_EQ(shot.at({8, -0.3f}), blue);
    EXPECT_EQ(shot.at({0, 0.8f}), black);
}

TEST_F(ViewTest, ASmoothLineBendsAndMakesNoLoopAtAShortPiece) {
    device.build(R"({"components": [
        {"type": "Line", "points": [[-8, 0], [0, 8], [8, 0], [8, -0.2]], "width": 1, "smooth": true}]})");
    const Shot shot;
    EXPECT_EQ(shot.at({0, 8}), white);
    EXPECT_EQ(shot.at({-4, 4}), black) << "the straight way";
    EXPECT_EQ(shot.at({-4, 5}), white);
    EXPECT_EQ(shot.at({8, -1.2f}), black);
}

TEST_F(ViewTest, TextIsCentredAndNeverMirrored) {
    const auto text = device.build(R"({"components": [{"type": "WorldText", "text": "T", "size": 10}]})");
    EXPECT_EQ(Shot().at({0, -2}), white);
    EXPECT_EQ(Shot().at({2, -2}), black);
    const Shot before;
    text->setScale({-1, -1});
    EXPECT_EQ(Shot().pixels, before.pixels);
}

TEST_F(ViewTest, ATreeIsDrawnAtTheGivenPlaceWhereverItStands) {
    const auto top = device.build(R"({"at": [50, 7], "angle": 30})");
    flag(R"("at": [1, 0],)", "", top);
    draw::Canvas canvas;
    canvas.begin({});
    // The matrix replaces the place and turn of `top`, while the child's own (1, 0) still counts.
    // 100 units a metre times 0.1 make ten pixels, so the flag's pivot is at column 10 + 10 = 20,
    // row 30: column 25 is white, 35 red and 15 still empty.
    drawTree(canvas, *top, draw::Matrix{}.moved(10, 30).scaled(0.1f));
    std::vector<std::uint32_t> pixels(50 * 50);
    draw::Soft(1).draw(canvas.end(), {pixels.data(), 50, 50, 50});
    EXPECT_EQ(pixels[20 * 50 + 25] & white, white);
    EXPECT_EQ(pixels[20 * 50 + 35] & white, red);
    EXPECT_EQ(pixels[20 * 50 + 15] & white, black);
}

TEST_F(ViewTest, WhatLiesOnAPageIsNotInTheWorld) {
    const auto made = flag("", "", device.build(R"({"rect": {}})"));
    EXPECT_EQ(Shot().at({1.5f, 1}), black);
    made->setParent(nullptr);
    EXPECT_EQ(Shot().at({1.5f, 1}), red);
}

TEST_F(ViewTest, BadPicturesAndPosesShowNothingAndHarmNothing) {
    flag("")->get<Sprite>()->picture = "missing";
    flag("")->get<Sprite>()->picture = "broken";
    flag("")->get<Sprite>()->fill = NAN;
    flag("")->setPosition({NAN, 0});
    flag("")->setAngle(INFINITY);
    flag(R"("at": [1e20, 0],)");
    flag(R"("scale": [1e-6, 3], "angle": 20,)");
    // The first of two shots: the unreadable file is reported once and not again in the next, and
    // a name without a file is no error.
    Shot();
    EXPECT_THAT(Shot().pixels, testing::Each(0xff000000));
    EXPECT_THAT(device.takeErrors(), testing::ElementsAre(testing::HasSubstr("broken.svg")));
}

TEST_F(ViewTest, PixelPicturesHaveTheirPivotInTheMiddle) {
    draw::savePng(std::vector<std::uint32_t>(300 * 100, 0xff0000ff), 300, folder.path / "plate.png");
    flag("")->get<Sprite>()->picture = "plate";
    EXPECT_EQ(Shot().at({-1.3f, -0.3f}), blue);
    EXPECT_EQ(Shot().at({1.7f, 0}), black);
}

TEST_F(ViewTest, PixelPicturesThatAreCutOffAreLeftOut) {
    // The signature and header chunk of a PNG take 8 + 25 = 33 bytes. The sprite of the first
    // round still stands in the second, so its picture must not be reported again.
    for (const int bytes : {10, 40}) {  // within the header, and after it
        const std::string name = "cut" + std::to_string(bytes), file = folder.path / (name + ".png");
        draw::savePng(std::vector<std::uint32_t>(300 * 100, 0xff0000ff), 300, file);
        std::filesystem::resize_file(file, bytes);
        flag("")->get<Sprite>()->picture = name;
        EXPECT_THAT(Shot().pixels, testing::Each(0xff000000));
        EXPECT_THAT(device.takeErrors(), testing::ElementsAre(testing::HasSubstr(name)));
    }
}

TEST_F(ViewTest, ALargePictureComesCoarseAtOnceAndSharpLater) {
    Pictures& pictures = the<Pictures>();
    const auto densityInFrame = [&] {
        float density = 0;
        pictures.sideBySide([&] {
            for (int sprite = 0; sprite < 2; ++sprite) density = pictures.moving("flag", 3)->levels.front().density;
        });
        return density;
    };
    EXPECT_LT(densityInFrame(), 3);
    densityInFrame();
    pictures.finish();
    EXPECT_GT(densityInFrame(), 3);
}

TEST_F(ViewTest, WhatIsHiddenHasItsPictureBeforeItIsShown) {
    // The two kinds use different pictures; otherwise the second round would find its own already
    // made and `bytes()` would not grow.
    for (const char* const seen :
         {R"("type": "Sprite", "picture": "flag")",
          R"("type": "Particles", "picture": "sky", "burst": 1, "life": 1, "size": [0.5, 1])"}) {
        const Ref<Object> hidden = device.build(std::string(R"({"active": false, "components": [{)") + seen + "}]}");
        const std::size_t before = the<Pictures>().bytes();
        Shot();
        EXPECT_EQ(the<Pictures>().bytes(), before) << "nobody has asked yet";
        drawAhead(the<Scenes>().root());
        Shot();
        const std::size_t made = the<Pictures>().bytes();
        EXPECT_GT(made, before) << seen;

        hidden->setActive(true);
        device.step();
        EXPECT_NE(Shot().at({0.3f, 0.3f}), black) << seen;
        EXPECT_EQ(the<Pictures>().bytes(), made) << seen;
        hidden->destroy();
    }
}

TEST_F(ViewTest, ReplacedSizesAreForgottenFirstAndThenWhatWasDrawnLongestAgo) {
    for (const char* const name : {"a", "b", "c"}) write(name, "0 0 50 50", R"(<circle r="20"/>)");
    Pictures& pictures = the<Pictures>();
    const auto drawn = [&](const char* name, float density) {
        const std::uint32_t id = pictures.still(name, density, draw::Rim::clear)->levels[0].id;
        pictures.tidy(SIZE_MAX);
        return id;
    };
    const auto oldest = drawn("a", 1), older = drawn("b", 1);
    const auto replaced = drawn("c", 1), newest = drawn("c", 2);
    // Both limits are one byte below what is held, so each call has something to forget. The
    // picture of c at density 1 goes, as c was drawn again at 2, and so does a, which was drawn
    // first. A new id shows that a picture had to be made again.
    pictures.tidy(pictures.bytes() - 1);
    pictures.tidy(pictures.bytes() - 1);
    EXPECT_NE(drawn("a", 1), oldest);
    EXPECT_EQ(drawn("b", 1), older);
    EXPECT_NE(drawn("c", 1), replaced);
    EXPECT_EQ(drawn("c", 2), newest);
}

TEST_F(ViewTest, ANewPlaceTakesTheRoomOfTheLastOneButASmallPictureDoesNot) {
    for (const char* const name : {"here", "there", "bullet"}) write(name, "0 0 50 50", R"(<circle r="20"/>)");
    Pictures& pictures = the<Pictures>();
    // A box of 50 units gives 50 * 45 = 2250 pixels a side, at four bytes each.
    constexpr float wholeScreen = 45;  // pixels for each unit: 20 MB
    const auto frame = [&](std::vector<std::pair<const char*, float>> seen) {
        std::vector<std::uint32_t> ids;
        pictures.sideBySide([&] {
            for (const auto& [name, density] : seen)
                ids.push_back(pictures.still(name, density, draw::Rim::solid)->levels[0].id);
        });
        return ids;
    };
    frame({{"here", wholeScreen}});
    const std::size_t one = pictures.bytes();
    // Sets a limit that one such picture already exceeds. The next large one then takes the room
    // of this one without another call.
    pictures.tidy(one / 2);

    const auto there = frame({{"there", wholeScreen}});
    EXPECT_EQ(pictures.bytes(), one) << "nobody has called `tidy` again";
    // About 50 * 50 * 4 = 10,000 bytes. The large picture is not seen in this frame and still
    // keeps its id in the next.
    const auto bullet = frame({{"bullet", 1}});
    EXPECT_EQ(frame({{"there", wholeScreen}, {"bullet", 1}}), (std::vector{there[0], bullet[0]}));
}

TEST_F(ViewTest, AMissingSecondFontLeavesTheLettersOfTheFirst) {
    Face& whole = the<Fonts>().face();
    Face lacking({whole.text.files().front(), {"/no/such/font.ttc"}});
    EXPECT_EQ(lacking.drawn("Fight", 30, 1), whole.drawn("Fight", 30, 1));
    EXPECT_GT(lacking.width("设置"), 0);
    EXPECT_THAT(device.takeErrors(), testing::ElementsAre(testing::HasSubstr("font.ttc")));
}

TEST_F(ViewTest, MeasuringMakesNoPicturesAndUnusedWordsAndFontsGo) {
    Fonts& fonts = the<Fonts>();
    EXPECT_GT(fonts.face().drawn(std::string(200, 'W'), 30, 1), 200 * 20);
    EXPECT_EQ(fonts.bytes(), 0u);

    draw::Canvas canvas;
    canvas.begin({});
    fonts.face().text.draw(canvas, "Fight", {}, {.outline = 2});
    // The first call spares what was just drawn; the second finds it unused, drops the pictures
    // and closes the fonts.
    fonts.tidy();
    EXPECT_GT(fonts.bytes(), 0u);
    fonts.tidy();
    EXPECT_EQ(fonts.bytes(), 0u);
    EXPECT_EQ(fonts.face().text.openFonts(), 0u);
}

TEST_F(ViewTest, TheFontsHaveTheSignsOfAllLanguages) {
    Face& face = the<Fonts>().face();
    EXPECT_NEAR(face.width("设置あ한"), 4 * 0.92f, 0.15f);
    EXPECT_EQ(face.width("<color=#FF0000>Việt</color> Да"), face.width("Việt Да"));
}

}  // namespace
