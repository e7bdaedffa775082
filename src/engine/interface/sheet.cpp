/*
 * Turns the window's pixels into sheet units, and places of the world into points of the sheet.
 * `fromWorld` relies on the `size` and `density` that `resize` has set.
 */
#include "engine/interface/sheet.h"

#include "engine/core/device.h"
#include "engine/visual/camera.h"

namespace engine {
namespace {

constexpr float cutOut = 48;  // screens wider than 2:1 have a camera in their edge
constexpr float mostGrowth = 1.28f, growthRate = 0.85f;

}  // namespace

void Sheet::resize(int width, int height) {
    if (width <= 0 || height <= 0) return;
    // The smaller ratio wins, so neither side falls below `least`: 2400 by 1080 pixels give
    // min(1.875, 1.5) = 1.5, and a sheet of 1600 by 720.
    density = std::min(float(width) / least.x, float(height) / least.y);
    size = Vec2{float(width), float(height)} / density;
    unsafe.left = unsafe.right = width > 2 * height ? cutOut : 0;
    growth = std::min(mostGrowth, 1 + growthRate * (size.y - least.y) / least.y);
    the<Viewport>().fit({float(width), float(height)});
    onReshape();
}

Vec2 Sheet::fromWorld(Vec2 place) const {
    const Camera* const camera = Camera::main();
    const Vec2 eye = camera ? camera->object->seenPose().position : Vec2{};
    const float metre = the<Viewport>().pixels.y / (camera ? camera->seenHeight() : Camera::usualHeight);  // in pixels
    return size / 2 + (place - eye) * (metre / density);
}

}  // namespace engine
