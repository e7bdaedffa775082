/*
 * Places children through their anchors and offsets, depth first. `shown` first settles the widths
 * of hugging labels and runs the inner layouts, since `arrangeAlong` and `Grid::arrange` add up
 * the sizes that result. With `fit` a layout then resizes its own rectangle, which the layout
 * around it measures next.
 */
#include "engine/interface/layout.h"

#include "engine/core.h"
#include "engine/interface/label.h"

namespace engine {
namespace {

const Registered<Row> row;
const Registered<Column> column;
const Registered<Grid> grid;

// Where both anchors meet, `extra` is the size but for growth, which `Rect::pivotIn` adds itself.
// Start 10, length 100 and pivot 0.5 give at.x = 60, or at.y = -60 downwards.
void place(Rect& rect, bool down, float start) {  // from the left, or from the top
    if (down) {
        rect.anchorMin.y = rect.anchorMax.y = 1;
        rect.at.y = -start - (1 - rect.pivot.y) * rect.extra.y;
    } else {
        rect.anchorMin.x = rect.anchorMax.x = 0;
        rect.at.x = start + rect.pivot.x * rect.extra.x;
    }
}

}  // namespace

std::vector<Rect*> Layout::shown() const {
    std::vector<Rect*> rects;
    for (Object* const child : object->children()) {
        Rect* const rect = child->active() ? child->get<Rect>() : nullptr;
        if (!rect) continue;
        if (Label* const label = child->get<Label>(); label && label->hug) rect->setWidth(label->preferredWidth());
        if (Layout* const inner = child->get<Layout>(); inner && inner->on()) inner->arrange();
        rects.push_back(rect);
    }
    return rects;
}

void Row::arrange() { arrangeAlong(false); }

void Row::arrangeAlong(bool down) {
    const std::vector<Rect*> rects = shown();
    const auto along = [down](Vec2 size) { return down ? size.y : size.x; };
    // An empty list is asked for first: its size() - 1 would wrap round to a huge number.
    float length = before + after + gap * float(rects.empty() ? 0 : rects.size() - 1);
    for (Rect* const rect : rects) length += along(rect->size());
    Rect& own = object->need<Rect>();
    if (fit && down) own.setHeight(length);
    else if (fit) own.setWidth(length);
    // `align` shares out the room left over: 300 wide with a length of 166 starts 67 in at 0.5.
    float at = before + (fit ? 0 : (along(own.size()) - length) * align);
    for (Rect* const rect : rects) {
        place(*rect, down, at);
        at += along(rect->size()) + gap;
    }
}

void Grid::arrange() {
    const std::vector<Rect*> rects = shown();
    Rect& own = object->need<Rect>();
    const float width = cell.x > 0 ? cell.x : (own.size().x - gap * float(columns - 1)) / float(columns);
    // Rounded up: 7 children in 3 columns need (7 + 2) / 3 = 3 lines.
    const int lines = (int(rects.size()) + columns - 1) / columns;
    if (fit) own.setHeight(before + after + float(lines) * (cell.y + lineGap) - (lines ? lineGap : 0));
    for (std::size_t i = 0; i < rects.size(); ++i) {
        Rect& rect = *rects[i];
        rect.anchorMin = rect.anchorMax = {0, 1};
        rect.extra = {width, cell.y};
        place(rect, false, float(int(i) % columns) * (width + gap));
        place(rect, true, before + float(int(i) / columns) * (cell.y + lineGap));
    }
}

}  // namespace engine
