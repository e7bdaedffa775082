/*
 * Draws world things onto a page, scaled from metres to the sheet's units.
 */
#include "engine/interface/world_view.h"

#include "engine/core.h"
#include "engine/visual/painter.h"
#include "engine/visual/view.h"

namespace engine {

static const Registered<WorldView> registered;

void WorldView::paint(const Paint& paint) {
    const Vec2 pivot = rect().pivot;
    // Pivots count from below but the canvas from above: 0.25 lies three quarters down.
    const draw::Matrix origin = paint.place.moved(paint.size.x * pivot.x, paint.size.y * (1 - pivot.y));
    drawTree(paint.canvas, *object, origin.scaled(metre / unitsPerMetre), colour);
}

}  // namespace engine
