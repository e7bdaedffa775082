/*
 * Decides which part of the world is seen. Enabled cameras stand in a list in the shared Viewport,
 * and the one enabled last is the main one. step() puts a box around the active targets, glideTo()
 * goes a share of the way there, and lookAt() sets the position and height that view() reads.
 */
#include "engine/visual/camera.h"

#include "engine/core/device.h"
#include "engine/core/type.h"

namespace engine {
namespace {

const Registered<Camera> registered;

/// A zoom must come to its end: only at rest is the scenery made sharp again and copied.
constexpr float closeEnough = 0.01f;

}  // namespace

void Viewport::fit(Vec2 screen) {
    // A screen too tall for leastAspect loses height, and the rest is split evenly: 300 spare
    // pixels put top at 150.
    pixels = {screen.x, std::min(screen.y, std::round(screen.x / leastAspect))};
    top = std::round((screen.y - pixels.y) / 2);
}

Camera* Camera::main() {
    const auto& cameras = the<Viewport>().cameras;
    return cameras.empty() ? nullptr : cameras.back();
}

Area Camera::view() {
    const Camera* const camera = main();
    const float viewHeight = camera ? camera->height : usualHeight;
    return Area::around(camera ? camera->object->position() : Vec2{},
                        {viewHeight * the<Viewport>().aspect(), viewHeight});
}

void Camera::enabled() { the<Viewport>().cameras.push_back(this); }
void Camera::disabled() { std::erase(the<Viewport>().cameras, this); }

void Camera::keepInBounds(Vec2& middle, float& viewHeight) const {
    if (!bounds) return;
    const float aspect = the<Viewport>().aspect();
    // Shrinking the view first keeps the limits below from crossing. Bounds of 40 by 10 at aspect
    // 2 bring a height of 30 down to 10; y is then fixed to their middle, while x keeps 10 away
    // from either side.
    viewHeight = std::min({viewHeight, bounds->size().y, bounds->size().x / aspect});
    const Vec2 half = Vec2{viewHeight * aspect, viewHeight} / 2;
    middle.x = std::min(std::max(middle.x, bounds->min.x + half.x), bounds->max.x - half.x);
    middle.y = std::min(std::max(middle.y, bounds->min.y + half.y), bounds->max.y - half.y);
}

void Camera::lookAt(Vec2 middle, float viewHeight) {
    // The sum is finite only if all three are, so one test catches a NaN or infinity in any of
    // them.
    if (!std::isfinite(middle.x + middle.y + viewHeight) || viewHeight <= 0) return;
    keepInBounds(middle, viewHeight);
    object->setPosition(middle);
    height = viewHeight;
    // No step has this number, so seenHeight() shows the new height at once. glideTo() must
    // therefore set its own step after this call.
    glidedInStep_ = -1;
}

void Camera::glideTo(Vec2 middle, float viewHeight) {
    keepInBounds(middle, viewHeight);
    const float share = lag > 0 ? 1 - std::exp(-stepSeconds / lag) : 1;
    const bool arrived = std::fabs(viewHeight - height) < closeEnough;
    heightBefore_ = height;
    lookAt(mix(object->position(), middle, share), arrived ? viewHeight : mix(height, viewHeight, share));
    glidedInStep_ = device().steps();
}

float Camera::seenHeight() const {
    return glidedInStep_ == device().steps() ? mix(heightBefore_, height, device().stepShare()) : height;
}

void Camera::step() {
    std::optional<Area> all;
    for (const Object* const target : targets) {
        if (!target || !target->activeInScene()) continue;
        const Vec2 at = target->position();
        const Area before = all.value_or(Area{at, at});
        all = {{std::min(before.min.x, at.x), std::min(before.min.y, at.y)},
               {std::max(before.max.x, at.x), std::max(before.max.y, at.y)}};
    }
    if (!all) return;
    const Vec2 needed = all->size() + margin * 2;
    // With needed.y 18 and headroom 0.25 the height is 24, and the middle moves up by 3: the view
    // reaches 9 below the targets' middle and 15 above it.
    const float viewHeight = std::max({leastHeight, needed.y / (1 - headroom), needed.x / the<Viewport>().aspect()});
    glideTo(all->middle() + Vec2{0, viewHeight * headroom / 2}, viewHeight);
}

}  // namespace engine
