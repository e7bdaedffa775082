/*
 * Shows a long list with few row objects. `setCount` gives the content the height of the whole
 * list and marks the rows as outdated; `lateFrame` then moves rows to the lines in sight and fills
 * those whose line has changed.
 */
#include "engine/interface/recycled_list.h"

#include "engine/core.h"

namespace engine {

static const Registered<RecycledList> recycledList;

void RecycledList::setCount(int count) {
    count_ = count;
    for (Line& line : lines_) line.index = -1;
    object->need<ScrollView>().content->setHeight(float(count) * step);
}

void RecycledList::lateFrame() {
    const ScrollView& view = object->need<ScrollView>();
    const float window = view.rect().size().y, whole = view.content->size().y;
    const float above = (1 - view.position().y) * std::max(0.f, whole - window);
    // One more than fills the window, as rows may be cut off at both ends: 300 with step 112 takes
    // 3 + 1.
    const int rows = int(std::ceil(window / step)) + 1;
    while (int(lines_.size()) < rows) lines_.push_back({device().copy(*row, view.content->object), -1});
    // Line i always uses the same row object, i modulo their number: whatever stays in sight stays as it is.
    const int first = std::max(0, int(above / step));
    for (int i = first; i < first + int(lines_.size()); ++i) {
        Line& line = lines_[std::size_t(i) % lines_.size()];
        line.object->setActive(i < count_);
        if (i >= count_ || line.index == i) continue;
        line.index = i;
        Rect& rect = line.object->need<Rect>();
        rect.anchorMin.y = rect.anchorMax.y = 1;
        rect.at.y = -float(i) * step - (1 - rect.pivot.y) * rect.size().y;
        if (fill) fill(i, *line.object);
    }
}

}  // namespace engine
