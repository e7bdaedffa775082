// Checks pictures without a display, as all tests of the game's screens may do.
#include "engine/draw/canvas.h"

#include <gtest/gtest.h>

#include "engine/draw/card.h"
#include "engine/draw/soft.h"
#include "engine/draw/text.h"
#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
#endif

#include <algorithm>

namespace {

using namespace engine::draw;

// Pictures are 120 pixels wide and high, so pixel (60, 60) is the middle that the expectations
// below start from.
constexpr int side = 120;

struct Image {
    // Opaque black: red starts at 0, so half-transparent white laid over a pixel once gives 128,
    // and laid over it twice gives 191.
    std::vector<std::uint32_t> pixels = std::vector<std::uint32_t>(side * side, 0xff000000);

    // The shift binds tighter than the mask, so this takes bits 16 to 23 of an ARGB pixel. For
    // white pictures on black it serves as the brightness. Nothing checks x and y; both must lie
    // from 0 to 119.
    int red(int x, int y) const { return int(pixels[std::size_t(y) * side + x] >> 16 & 255); }
};

// Starts from a new black image at each call, so one list can be drawn again without traces of the
// last drawing.
Image drawn(const List& list) {
    Image image;
    Soft(2).draw(list, {image.pixels.data(), side, side, side});
    return image;
}

// The surface gets whole pixels while the rectangle keeps the float, so size should be a whole
// number. The rectangle lies around the origin, which makes a turned matrix spin the square about
// its own middle. The surface is freed before the picture is returned, so the picture has to live
// without it.
Picture white(float size, Rim rim) {
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormat(0, int(size), int(size), 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_FillRect(surface, nullptr, 0xffffffff);
    Picture picture = makePicture(surface, {-size / 2, -size / 2, size, size}, 1, rim);
    SDL_FreeSurface(surface);
    return picture;
}

/// The frames of the tests look from the middle of the picture.
Canvas begun() {
    Canvas canvas;
    canvas.begin(Matrix{}.moved(side / 2, side / 2));
    return canvas;
}

// The square reaches from 30 to 90. Turned by 0.1 its upper edge passes the middle near y = 30 and
// strays about 2 pixels from there over the columns looked at, well inside rows 20 to 44. A hard
// edge would have only 0 and 255 and count nothing.
TEST(Draw, TurnedSpriteHasSmoothEdges) {
    const Picture square = white(60, Rim::clear);
    Canvas canvas = begun();
    canvas.picture(square, Matrix{}.turned(0.1f));
    const Image image = drawn(canvas.end());
    EXPECT_EQ(image.red(60, 60), 255);
    int between = 0;  // along one side nearly every column must hold a pixel in between
    for (int x = 40; x < 80; ++x)
        for (int y = 20; y < 45; ++y) between += image.red(x, y) > 20 && image.red(x, y) < 235;
    // The edge climbs about 0.1 pixel per column, so 4 pixels over the 40 columns. About once per
    // pixel climbed it falls nearly between two rows and leaves no grey, hence 40 - 4.
    EXPECT_GE(between, 36);
}

// Half-transparent white shows both mistakes at a joint: a gap is darker than 128, an overlap
// brighter. The window reaches 20 from the middle, its corners 28.3, so at no angle does it touch
// the panel's own edge, 35 away. ASSERT ends the test at the first wrong pixel instead of
// reporting up to 1600.
TEST(Draw, PartsOfATurnedPanelJoinWithoutSeam) {
    const Picture square = white(30, Rim::clear);
    for (const float angle : {0.f, 0.3f, 0.7853982f, 1.5707963f}) {
        Canvas canvas = begun();
        canvas.nine(square, {10, 10, 10, 10}, {-35, -35, 70, 70}, Matrix{}.turned(angle), {.tint = {1, 1, 1, 0.5f}});
        const Image image = drawn(canvas.end());
        for (int y = 40; y < 80; ++y)
            for (int x = 40; x < 80; ++x) ASSERT_NEAR(image.red(x, y), 128, 1) << angle << " at " << x << ", " << y;
    }
}

TEST(Draw, PartsOfAShrunkPanelJoinWithoutSeam) {
    const Picture square = white(32, Rim::clear);
    for (const int height : {13, 17, 19}) {  // half of it is where the parts meet: in the middle of a pixel
        // The panel is 20 units high, just its two borders of 10, and is scaled back to height
        // pixels. For 13 the scale is 0.65, so a border takes 6.5 pixels and the parts meet at y =
        // 3 + 6.5 = 9.5.
        const float share = float(height) / 20;
        Canvas canvas;
        // No move to the middle here: positions are pixels of the image, so the matrix below alone
        // decides where the joints fall.
        canvas.begin({});
        canvas.nine(square, {10, 10, 10, 10}, {0, 0, 30 / share, float(height) / share},
                    Matrix{}.moved(80, 3).scaled(share), {.tint = {1, 1, 1, 0.5f}});
        const Image image = drawn(canvas.end());
        for (int y = 5; y < 1 + height; ++y)
            for (int x = 82; x < 108; ++x) ASSERT_NEAR(image.red(x, y), 128, 1) << height << " at " << x << ", " << y;
    }
}

TEST(Draw, TilesJoinWithoutSeam) {
    const Picture square = white(13, Rim::solid);
    Canvas canvas = begun();
    canvas.tiled(square, {-45, -45, 90, 90}, Matrix{}.turned(0.2f), {.tint = {1, 1, 1, 0.5f}});
    const Image image = drawn(canvas.end());
    for (int y = 30; y < 90; ++y)
        for (int x = 30; x < 90; ++x) ASSERT_NEAR(image.red(x, y), 128, 1) << x << ", " << y;
}

TEST(Draw, SectorsCoverEachPixelOnce) {
    const Picture square = white(80, Rim::clear);
    Canvas canvas = begun();
    // The share runs clockwise from twelve: 0.8 of a turn is 288 degrees. The point (90, 40) lies
    // at 56 degrees and is covered, (40, 30) at 326 degrees and is not.
    canvas.sector(square, 0.8f, Matrix{}, {.tint = {1, 1, 1, 0.5f}});
    const Image image = drawn(canvas.end());
    EXPECT_NEAR(image.red(90, 40), 128, 1);  // two o'clock
    // Columns 59 and 60 lie on either side of the middle line. Were the halves to overlap there,
    // one of them would show 191.
    EXPECT_NEAR(image.red(60, 90), 128, 1);  // six, where the two halves meet
    EXPECT_NEAR(image.red(59, 90), 128, 1);
    EXPECT_EQ(image.red(40, 30), 0);  // eleven
}

// Thirteen bent stops, 8 apart in x, give many joints where pieces could be laid over each other.
TEST(Draw, SeeThroughLineShowsNoJoints) {
    std::vector<Stop> stops;
    for (int i = 0; i <= 12; ++i) stops.push_back({{float(i) * 8 - 48, 10 * std::sin(float(i))}, 12, {1, 1, 1, 0.5f}});
    Canvas canvas = begun();
    canvas.line(stops);
    const Image image = drawn(canvas.end());
    // Whole pixels are compared as numbers, which works because alpha is 255 throughout and the
    // drawing is grey. 0x81 is 129, one more than half for rounding. There is only an upper limit,
    // since smooth edges may be darker.
    EXPECT_LE(*std::max_element(image.pixels.begin(), image.pixels.end()), 0xff818181);
}

// Turned by 45 degrees the clip is a diamond whose corners lie 28.3 from the middle. Pixel (60,
// 35), 25 above it, is inside, though an unturned clip would end at 20. Pixel (80, 40) is outside,
// though a box around the diamond would let it through. The picture reaches 50 to all sides, so
// only the clip cuts.
TEST(Draw, ClipHoldsInsideTurnedViews) {
    const Picture square = white(100, Rim::clear);
    Canvas canvas = begun();
    canvas.clip({-20, -20, 40, 40}, Matrix{}.turned(0.7853982f));
    canvas.picture(square, {});
    canvas.unclip();
    const Image image = drawn(canvas.end());
    EXPECT_EQ(image.red(60, 60), 255);
    EXPECT_EQ(image.red(60, 35), 255);  // the corner points up
    EXPECT_EQ(image.red(80, 40), 0);
}

TEST(Draw, FlashTurnsWhiteAndGlowAddsLight) {
    const Picture square = white(40, Rim::clear);
    Canvas canvas = begun();
    canvas.picture(square, {}, {.tint = {0.5f, 0, 0, 1}});
    // Glow adds to what is there: 0.5 + 0.25 is 0.75, about 192. Laid over in the usual way, this
    // opaque picture would leave 64.
    canvas.picture(square, {}, {.tint = {0.25f, 0, 0, 1}, .glow = true});
    EXPECT_NEAR(drawn(canvas.end()).red(60, 60), 192, 2);
    // The first frame is drawn before this line, because end() hands out a reference and begin()
    // starts the canvas on its next frame.
    canvas.begin(Matrix{}.moved(60, 60));
    canvas.picture(square, {}, {.tint = {0.5f, 0, 0, 1}, .flash = 1});
    // A full flash replaces the tint, so dark red comes out white in all three colours. The mask
    // drops alpha.
    EXPECT_EQ(drawn(canvas.end()).pixels[60 * side + 60] & 0xffffff, 0xffffffu);
}

// The dark picture is drawn first and has the lower order, so going by either would put white on
// top and give 255. Only the 1000 of its view lifts it above order 99.
TEST(Draw, ANearerViewLiesAboveEveryOrder) {
    const Picture square = white(40, Rim::clear);
    Canvas canvas = begun();
    const Matrix view = canvas.view();
    canvas.setView(view, 1000);
    canvas.picture(square, {}, {.tint = {0.5f, 0, 0, 1}});
    canvas.setView(view);
    canvas.picture(square, {}, {.order = 99});
    EXPECT_NEAR(drawn(canvas.end()).red(60, 60), 128, 1);
}

// Needs this font file on the machine. The letters become one shape apiece, so the first carries
// the tag's red and the second the green of the style, whose red is 0.
TEST(Draw, TagsColourWords) {
    Text text({std::string("/usr/share/fonts/opentype/cantarell/Cantarell-ExtraBold.otf")});
    Canvas canvas = begun();
    text.draw(canvas, "<color=#FF0000>a</color>b", {}, {.colour = {0, 1, 0, 1}});
    const List& list = canvas.end();
    ASSERT_EQ(list.shapes.size(), 2u);
    EXPECT_EQ(list.shapes[0].tint[0], 1);
    EXPECT_EQ(list.shapes[1].tint[0], 0);
    // With tags off all 16 signs are measured, so the text must be far wider than the one letter.
    EXPECT_GT(text.measure(canvas, "<color=#FF0000>a", {.tags = false}).x, 3 * text.measure(canvas, "a", {}).x)
        << "what players write is no tag";
}

// Sizes and lengths of zero, where a careless division would give no number: a scale of 0, a part
// without width, a panel of 20 that its borders of 10 and 10 use up, a line without stops, and one
// whose two stops give no direction.
TEST(Draw, NothingIsDrawnForNothing) {
    const Picture square = white(20, Rim::clear);
    const Stop point[] = {{{0, 0}, 5}, {{0, 0}, 5}};
    Canvas canvas = begun();
    canvas.picture(square, Matrix{}.scaled(0));
    canvas.part(square, {-10, -10, 0, 20}, {});
    canvas.nine(square, {10, 10, 10, 10}, {-30, -30, 20, 20}, {});
    canvas.line({});
    canvas.line(point);
    drawn(canvas.end());  // must not fail
}

// Both ways draw the very same list, so a difference can come only from how they draw. Without a
// working renderer the test is skipped, not failed.
TEST(Draw, CardAndProcessorAgree) {
#ifdef __SANITIZE_ADDRESS__
    const __lsan::ScopedDisabler driversLeak;  // the system's graphics driver never frees what it takes when loaded
#endif
    // SDL picks its video driver in SDL_Init, so the hint has to be set before.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_Init(SDL_INIT_VIDEO)) GTEST_SKIP() << SDL_GetError();
    SDL_Window* const window = SDL_CreateWindow("", 0, 0, side, side, SDL_WINDOW_OPENGL);
    SDL_Renderer* const renderer = window ? SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED) : nullptr;
    if (!renderer) GTEST_SKIP() << SDL_GetError();

    const Picture square = white(50, Rim::clear);
    Canvas canvas = begun();
    canvas.clip({-30, -30, 60, 50}, Matrix{}.turned(0.2f));
    canvas.picture(square, Matrix{}.turned(0.5f).scaled(1.3f), {.tint = {0.9f, 0.5f, 0.2f, 0.8f}, .flash = 0.3f});
    canvas.unclip();
    const Stop stops[] = {{{-50, 30}, 3}, {{0, 50}, 6}, {{50, 20}, 1}};
    canvas.line(stops);
    const List& list = canvas.end();

    Image card;
    {
        // Lives in a block of its own so that it is gone before the renderer is destroyed below.
        Card way(renderer);
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        way.draw(list);
        way.forget();  // as after the loss of the device
        // Clearing again wipes the first drawing. What is read back comes from the second alone,
        // so it shows whether drawing works after forget().
        SDL_RenderClear(renderer);
        way.draw(list);
        // The last argument is the length of a row in bytes, four per pixel.
        SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, card.pixels.data(), side * 4);
    }
    const Image soft = drawn(list);
    // A pixel counts as different only when red is off by more than 12 of 255, which leaves room
    // for rounding at smooth edges. 14400 / 500 is 28, so up to 27 such pixels pass.
    int different = 0;
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) different += std::abs(card.red(x, y) - soft.red(x, y)) > 12;
    EXPECT_LT(different, side * side / 500);
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
}

// A read outside the picture changes no pixel: only the sanitizers see it.
TEST(Draw, WhereAClipCrossesAPicturesEdgeNothingBeyondItIsRead) {
    const Picture square = white(50, Rim::clear);
    // 64 steps of 0.1 make a little more than a full turn. The scaled picture reaches 32.5 from
    // its middle and the farthest corner of the clip 42.4, so that corner lies beyond the
    // picture's edges at changing places.
    for (int turn = 0; turn < 64; ++turn) {
        Canvas canvas = begun();
        canvas.clip({-30, -30, 60, 50}, Matrix{}.turned(0.2f));
        canvas.picture(square, Matrix{}.turned(float(turn) * 0.1f).scaled(1.3f), {});
        canvas.unclip();
        EXPECT_EQ(drawn(canvas.end()).red(side / 2, side / 2), 255);
    }
}

}  // namespace
