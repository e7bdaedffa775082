/*
 * Remembers a cell and scrolls to it after a short delay. Of two calls within the delay, the later
 * cell wins.
 */
#include "ui/common/widgets/grid_layout_scroll.h"

#include "engine/core.h"

namespace TolvanerUI::Common {

static const engine::Registered<VyrGridLayoutScroll> registered;

void VyrGridLayoutScroll::scrollToByLeftUp(engine::Object* cell) {
    constexpr float delay = 0.05f;
    target = cell;
    after(delay, &VyrGridLayoutScroll::scroll);
}

void VyrGridLayoutScroll::scroll() {
    if (!target) return;
    const float cellY = target->need<engine::Rect>().inParent().y;
    // A cell at y = -300 with an `extra.y` of 400 puts the content at 300 - 200 = 100.
    content->setInParent({content->inParent().x, -cellY - viewPort->extra.y / 2});
    target = nullptr;
}

}  // namespace TolvanerUI::Common
