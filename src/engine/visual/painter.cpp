/*
 * Turns poses in metres into matrices for drawings, and a visual's own look into the final one by
 * adding the shade above it.
 */
#include "engine/visual/painter.h"

#include "engine/core/device.h"

namespace engine {

draw::Matrix toDrawing(const Pose& pose) {
    const draw::Point origin = toDrawing(pose.position);
    const draw::Matrix moved{.e = origin.x, .f = origin.y};
    // The angle changes its sign because y points down in drawings. A position of (2, 3) becomes
    // (200, -300).
    return (pose.angle == 0 ? moved : moved.turned(-radians(pose.angle))).scaled(pose.stretch.x, pose.stretch.y);
}

float Painter::density(const draw::Matrix& place) const {
    const draw::Matrix m = canvas.view() * place;
    // The lengths of the two transformed axes; the longer one counts, so that a stretched picture
    // is fine enough.
    return std::sqrt(std::max(m.a * m.a + m.b * m.b, m.c * m.c + m.d * m.d));
}

draw::Look Painter::look(const Visual& visual, Colour colour) const {
    Colour tint = colour * shade.tint;
    // White stays 1 and black becomes 0.5.
    if (shade.grey) tint.r = tint.g = tint.b = 0.5f + (tint.r + tint.g + tint.b) / 6;  // pale, as grey pictures are
    return {.tint = tint, .flash = std::clamp(visual.flash + shade.flash, 0.f, 1.f), .glow = visual.glow};
}

void checkPicture(const std::string& name, std::vector<std::string>& problems) {
    // An empty name means no picture and is no problem.
    if (!name.empty() && !the<Pictures>().exists(name)) problems.push_back("no picture \"" + name + "\"");
}

}  // namespace engine
