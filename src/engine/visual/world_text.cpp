/*
 * Draws a text centred on the height of its capitals, with an outline that fades along with the
 * letters.
 */
#include "engine/visual/world_text.h"

#include "engine/core/device.h"
#include "engine/core/type.h"
#include "engine/visual/fonts.h"
#include "engine/visual/painter.h"

namespace engine {
namespace {

const Registered<WorldText> registered;

constexpr float baselineBelowMiddle = 0.35f;

}  // namespace

void WorldText::paint(Painter& painter, const Pose& seen) const {
    // A stretch of -2 becomes 2: the size stays, the mirroring goes.
    const Pose unmirrored{seen.position, seen.angle, {std::fabs(seen.stretch.x), std::fabs(seen.stretch.y)}};
    const float height = size * unitsPerMetre;
    // Half the height of the capitals, which is 0.7 of the size. Since y points down, this lowers
    // the baseline and leaves their middle at the object.
    const draw::Matrix place = painter.place(unmirrored).moved(0, baselineBelowMiddle * height);
    // Letters less than a pixel high are skipped, as is a height that is NaN.
    if (text.empty() || !(painter.density(place) * height >= 1)) return;
    const Colour shown = painter.look(*this, colour).tint;
    const draw::TextLook look{.size = height,
                              .colour = shown,
                              .outline = outline * height,
                              .outlineColour = draw::ink.faded(shown.a),
                              .align = align,
                              .moving = true};
    the<Fonts>().face().text.draw(painter.canvas, text, place, look);
}

}  // namespace engine
