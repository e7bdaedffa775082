/*
 * Moves the strip by its content's x alone: in each frame it is held by a finger, glides to a
 * target page, or rests on the current one. Every glide and every jump ends in Settle, which also
 * writes the page's number to the wheels' manager, where the odds button of a wheel page reads it.
 */
#include "ui/wheels/center_scroll_rect.h"

#include "engine/core.h"
#include "meta/wheels/turn_table_manager.h"

using namespace engine;

namespace {

const Registered<VyrCenterScrollRect> registered;

constexpr float leastMove = 0.1f;  // turns the page
constexpr float glideRate = 20;    // shares of the remaining way a second
constexpr float snapDistance = 5;

}  // namespace

// Measures the first page for all of them, so the strip needs at least one.
float VyrCenterScrollRect::PanelWidth() const {
    return contentPanel->object->children().front()->need<Rect>().size().x;
}

int VyrCenterScrollRect::Nearest(int index) const {
    return std::clamp(index, 0, int(contentPanel->object->children().size()) - 1);
}

// Half of the free width on either side lets the first and the last page reach the middle: a view
// of 1000 and pages of 600 give 200.
void VyrCenterScrollRect::KeepMargins() {
    contentPanel->before = contentPanel->after = (scrollRect->rect().size().x - PanelWidth()) / 2;
}

void VyrCenterScrollRect::StartMovePanel(int tableID) {
    KeepMargins();
    contentPanel->arrange();
    Settle(Nearest(tableID - 1));
}

void VyrCenterScrollRect::Settle(int index) {
    minPanelIndex = index;
    _target.reset();
    scrollRect->content->at.x = RestOf(index);
    VyrTurnTableManager::GetInstance().curTableId = index + 1;
}

// Past either end Nearest gives the current page again, so the strip stays where it is.
void VyrCenterScrollRect::click(Pointer& pointer) {
    const float fromMiddle = scrollRect->rect().local(pointer.at).x - scrollRect->rect().size().x / 2;
    if (std::abs(fromMiddle) > PanelWidth() / 2) _target = Nearest(minPanelIndex + (fromMiddle > 0 ? 1 : -1));
}

void VyrCenterScrollRect::frame() {
    KeepMargins();
    if (scrollRect->isDragged()) {
        // A finger that catches the strip goes on from the page that it was gliding to.
        minPanelIndex = std::exchange(_target, {}).value_or(minPanelIndex);
        return;
    }
    float& x = scrollRect->content->at.x;
    if (!_target) {
        // Content that has moved left shows more of the next page, so a negative way counts up.
        // However far the drag went, it turns one page.
        const float moved = x - RestOf(minPanelIndex);
        if (std::abs(moved) <= leastMove) return Settle(minPanelIndex);
        _target = Nearest(minPanelIndex + (moved < 0 ? 1 : -1));
    }
    // At 60 frames a second this covers a third of the remaining way; a frame of 0.05 s or longer
    // lands on the target at once.
    x = std::lerp(x, RestOf(*_target), std::min(1.f, glideRate * device().frameSeconds(Clock::real)));
    if (std::abs(x - RestOf(*_target)) < snapDistance) Settle(*_target);
}
