/*
 * Paints one picture as a layer that slides with the camera and covers the screen. paint() first
 * picks a scale at which the picture is large enough, then places its pivot, and covering() holds
 * that back where an edge would come into view.
 */
#include "engine/visual/backdrop.h"

#include "engine/core/type.h"
#include "engine/visual/painter.h"

namespace engine {
namespace {

const Registered<Backdrop> registered;

/// Moves a pivot just so far that what reaches from `start` over `length` around it covers the screen.
float covering(float pivot, float start, float length, float screen) {
    // With start -600, length 1200 and screen 1000 the pivot may lie from 400 to 600. One at 650
    // becomes 600, which puts the left edge at 0.
    return std::min(std::max(pivot, screen - start - length), -start);
}

}  // namespace

void Backdrop::paint(Painter& painter, const Pose& seen) const {
    const draw::Box box = painter.pictures.box(picture);
    const Vec2 screen = painter.screen;
    if (box.w <= 0 || screen.isZero()) return;
    // The last two scales make the picture at least as wide and as high as the screen; without
    // them covering() could not hide both edges at once.
    const float density = std::max({screen.y / (viewHeight * unitsPerMetre), screen.x / box.w, screen.y / box.h});
    const draw::Picture* const made = painter.pictures.still(picture, density, draw::Rim::solid);
    if (!made) return;

    const draw::Point off = toDrawing(seen.position - painter.eye * shift);
    const float x = covering(screen.x / 2 + off.x * density, box.x * density, box.w * density, screen.x);
    const float y = covering(screen.y / 2 + off.y * density, box.y * density, box.h * density, screen.y);
    const draw::Matrix view = painter.canvas.view();
    painter.canvas.setView({density, 0, 0, density, x, painter.top + y});
    painter.canvas.picture(*made, {}, painter.look(*this, colour));
    painter.canvas.setView(view);
}

void Backdrop::check(std::vector<std::string>& problems) const { checkPicture(picture, problems); }

}  // namespace engine
