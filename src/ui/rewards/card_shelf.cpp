/*
 * Fits the dialog's width to its cards once, at the start, and centres a row that leaves room.
 */
#include "ui/rewards/card_shelf.h"

#include "engine/core.h"

using namespace engine;

namespace ui {

static const Registered<CardShelf> registered;

void CardShelf::start() {
    row->arrange();
    const Rect& window = object->need<Rect>();
    const float needed = row->object->need<Rect>().size().x;
    const float missing = std::max(needed - window.size().x, 0.f);
    // Cards of 1000 in a window of 800 widen a panel of 900 to 1100; beyond widest, the row
    // scrolls.
    panel->setWidth(std::min(panel->size().x + missing, widest));
    row->before += std::max(window.size().x - needed, 0.f) / 2;
    row->arrange();
}

}  // namespace ui
