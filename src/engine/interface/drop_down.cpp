/*
 * Opening copies the hidden list into a catcher on the raised layer and adds a line for each
 * option; choosing a line or touching beside the list destroys the catcher, and the list inside
 * it. The reference to the catcher is therefore the whole open state. set() and setOptions() both
 * go through setQuietly(), which keeps the value in range and shows it, and set() alone tells.
 */
#include "engine/interface/drop_down.h"

#include "engine/core.h"
#include "engine/interface/button.h"
#include "engine/interface/interface.h"
#include "engine/interface/sheet.h"
#include "engine/interface/toggle.h"

namespace engine {
namespace {

const Registered<DropDown> registered;

constexpr float edgeMargin = 8;

// A list longer than the room starts at the margin and overhangs at the far end, as the outer max
// wins: length 600 in a room of 500 gives 308.
float keptInside(float middle, float length, float room) {
    return std::max(length / 2 + edgeMargin, std::min(middle, room - length / 2 - edgeMargin));
}

}  // namespace

void DropDown::refresh() {
    if (caption && value >= 0 && value < std::ssize(options)) caption->setKey(options[std::size_t(value)]);
}

void DropDown::setQuietly(int to) {
    // Without options the upper bound is -1 and the outer max gives 0; refresh() then leaves the
    // caption as it was.
    value = std::max(0, std::min(to, int(options.size()) - 1));
    refresh();
}

void DropDown::set(int to) {
    const int before = value;
    setQuietly(to);
    if (value != before) onChange(value);
}

void DropDown::setOptions(std::vector<std::string> to) {
    // The open lines hold indices into the old options, so they have to go first.
    close();
    options = std::move(to);
    setQuietly(value);
}

void DropDown::pointerDown(Pointer& pointer) {
    if (interactable) makeSound();
    onPress(&pointer);
}

void DropDown::click(Pointer&) {
    if (interactable) open();
}

/// The list keeps its place on the screen, but lies in a layer above everything that follows in the page.
Object& DropDown::raiseList() {
    catcher_ = &device().make("Open list", the<Interface>().raised());
    catcher_->add<Rect>()->coverParent();
    catcher_->add<Button>([this](Button& catcher) {
        catcher.role = Button::Role::cross;
        catcher.sound.clear();
        catcher.onClick.add(this, &DropDown::close);
    });

    const Rect& hidden = list->need<Rect>();
    Object& raised = *device().copy(*list, catcher_);
    Rect& rect = raised.need<Rect>();
    rect.pivot = {0.5f, 0.5f};
    rect.anchorMin = rect.anchorMax = {0, 0};
    rect.extra = hidden.size();
    rect.at = the<Sheet>().fromPixel(hidden.middleOnScreen());
    return raised;
}

void DropDown::addOption(Object& pattern, int index) {
    Object& line = *device().copy(pattern, pattern.parent());
    line.name = std::to_string(index);
    line.below<Label>(Among::all)->setKey(options[std::size_t(index)]);
    Toggle& toggle = line.need<Toggle>();
    toggle.setQuietly(index == value);
    toggle.onChange.add(this, [this, index] {
        close();
        set(index);
    });
    line.setActive(true);
}

void DropDown::open() {
    if (isOpen()) return;
    Object& raised = raiseList();
    // `option` points into the hidden template, so its twin in the copy is found by the same index
    // among the children.
    Object& pattern = *raised.children().at(std::size_t(option->index()));
    for (int i = 0; i < std::ssize(options); ++i) addOption(pattern, i);

    // A list that fits itself to its options hangs from where its upper edge was.
    Rect& rect = raised.need<Rect>();
    // Taken before the copy is shown, when it still has the template's size. Growing from 100 to
    // 300 with its middle at 400 moves the middle to 300, and the upper edge stays at 450.
    const Vec2 middle = rect.at, before = rect.size(), room = the<Sheet>().size;
    raised.setActive(true);
    const Vec2 size = rect.size();
    rect.at = {keptInside(middle.x, size.x, room.x), keptInside(middle.y + (before.y - size.y) / 2, size.y, room.y)};
}

void DropDown::close() {
    if (catcher_) catcher_->destroy();
}

}  // namespace engine
