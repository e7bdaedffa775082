/*
 * Checks which part of the world the camera shows. Most cases compute the view from the viewport's
 * pixels alone; one draws a picture to see where the band lies. Moves and zooms take time, so a
 * view is read after three seconds.
 */
#include "engine/visual/camera.h"

#include "support/device_test.h"
#include "support/shot.h"

namespace {

using namespace engine;
using CameraTest = DeviceTest;

TEST_F(CameraTest, TheEdgesAreKnownWithoutAWindowAndFollowTheScreensShape) {
    // With no camera and no window the view is 12 high and 16:9.
    EXPECT_THAT(Camera::view().max, IsNear(Vec2{21.33f, 12}, 0.01f));
    const auto camera = device.build(R"({"at": [5, 1], "components": [{"type": "Camera", "height": 10}]})");
    the<Viewport>().pixels = {2000, 1000};
    // Twice as wide as high, the view is 20 by 10 around (5, 1).
    EXPECT_THAT(Camera::view().min, IsNear(Vec2{-5, -4}, 0.01f));
    camera->destroy();
    EXPECT_EQ(Camera::main(), nullptr);
}

TEST_F(CameraTest, AnUprightScreenShowsTheWorldInABandAcrossItsMiddle) {
    device.build(R"({"components": [{"type": "Camera", "background": "#ff0000"}]})");
    const Shot shot(60, 100);
    // The middle column, without the top byte of the pixel.
    const auto rowAt = [&](int y) { return shot.pixels.at(std::size_t(y * shot.width + 30)) & 0xffffff; };
    // At 4:3, 60 pixels of width leave a band 45 high, from row 27.5 to 72.5.
    EXPECT_NEAR(shot.view.size().x / shot.view.size().y, 4 / 3.f, 0.01f);
    EXPECT_EQ(rowAt(30), 0xff0000u);
    EXPECT_EQ(rowAt(70), 0xff0000u);
    EXPECT_NE(rowAt(20), 0xff0000u);
    EXPECT_NE(rowAt(80), 0xff0000u);
}

TEST_F(CameraTest, FramesItsTargetsInsideItsBounds) {
    the<Viewport>().pixels = {2000, 1000};
    const auto scene = device.build(R"({"children": [{"name": "A"}, {"name": "B"}, {"name": "Eye", "components": [
        {"type": "Camera", "targets": ["A", "B"], "margin": 2, "leastHeight": 10, "bounds": [-30, -10, 30, 20]}]}]})");
    // Far apart, 36 plus a margin of 2 on both sides is 40 wide and so 20 high. In the corner the
    // middle stops at 30 - 10 and -10 + 5.
    const struct {
        Vec2 a, b, middle;
        float height;
    } cases[] = {
        {{0, 0}, {4, 2}, {2, 1}, 10},        // close together
        {{-18, 0}, {18, 4}, {0, 2}, 20},     // far apart
        {{0, -4}, {0, 12}, {0, 4}, 20},      // above each other
        {{26, -9}, {28, -9}, {20, -5}, 10},  // in a corner
        {{-90, 0}, {90, 0}, {0, 5}, 30},     // more than the bounds hold
    };
    for (const auto& [a, b, middle, height] : cases) {
        scene->find("A")->setPosition(a);
        scene->find("B")->setPosition(b);
        device.run(3);
        EXPECT_THAT(Camera::view().middle(), IsNear(middle, 0.01f));
        EXPECT_EQ(Camera::main()->height, height) << "a zoom ends exactly";
    }
    scene->find("A")->destroy();
    scene->find("B")->setPosition({3, 3});
    device.run(3);
    EXPECT_THAT(Camera::view().middle(), IsNear(Vec2{3, 3}, 0.01f));
    Camera::main()->headroom = 0.4f;
    device.run(3);
    // Of 10 units the upper 4 stay free. The middle of the other 6 is 2 below the view's, which
    // therefore moves up to 5.
    EXPECT_THAT(Camera::view().middle(), IsNear(Vec2{3, 5}, 0.01f)) << "they stand in the middle of what is left";
}

}  // namespace
