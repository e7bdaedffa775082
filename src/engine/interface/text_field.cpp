/*
 * Edits one line of UTF-8 text with a cursor, a selection, the clipboard and signs still being
 * composed. One shared `Editing` names the field that is written in, so starting in one field ends
 * the other. Keys, typing and touches work through `moveTo` and `replaceSelection`, which end in
 * `refresh`, where the sideways shift is worked out. While a field is edited its label is empty
 * and `paint` draws the line; afterwards the label shows it again. Cursor and anchor are byte
 * offsets that must lie between whole signs.
 */
#include "engine/interface/text_field.h"

#include "engine/core.h"
#include "engine/interface/button.h"
#include "engine/interface/sheet.h"
#include "engine/services/desktop.h"
#include "engine/services/utf8.h"
#include "engine/visual/fonts.h"

namespace engine {
namespace {

const Registered<TextField> registered;

constexpr float cursorWidth = 3, cursorRoom = 4, cursorHalfHeight = 0.62f;
constexpr Colour selection = Colour::hex(0x3C6CF0, 0.3f);

struct Editing {
    Ref<TextField> field;
};

}  // namespace

TextField* TextField::edited() { return the<Editing>().field; }

void TextField::start() {
    if (asked) edit();
}

void TextField::edit() {
    if (locked || isEdited() || !isEnabled()) return;
    // The other field must end before `Editing` changes: afterwards its `stopEditing` would return
    // at once, and it would keep its writing picture and never tell `onEnd`.
    if (TextField* const other = edited()) other->stopEditing();
    the<Editing>().field = this;
    if (face) restingPicture_ = std::exchange(face->picture, facePicture);
    moveTo(text.size(), false);
    if (asked) shortcut("A");  // typing replaces what is proposed, or was refused
}

void TextField::stopEditing() {
    if (!isEdited()) return;
    // Cleared first, so that the `refresh` within `moveTo` gives the text back to the label, and a
    // call from an `onEnd` listener does nothing.
    the<Editing>().field = {};
    if (face) face->picture = restingPicture_;
    composed_.clear();
    moveTo(0, false);
    onEnd(text);
}

void TextField::set(std::string to) {
    if (to == text) return;
    setQuietly(std::move(to));
    onChange(text);
}

void TextField::setQuietly(std::string to) {
    // The size is read before the move takes the string away. Old offsets could lie beyond the new
    // text, so the cursor goes to its end; the same text leaves it alone.
    if (to != text) cursor_ = anchor_ = to.size();
    text = std::move(to);
    refresh();
}

std::string TextField::shown() const { return text.substr(0, cursor_) + composed_ + text.substr(cursor_); }

// `place` counts bytes of `shown()`, composed signs included, so places behind the cursor fit
// `text` only while nothing is composed.
float TextField::widthTo(std::size_t place) const {
    return the<Fonts>().face().drawn(shown().substr(0, place), label->size, the<Sheet>().density);
}

void TextField::refresh() {
    if (placeholder) placeholder->setActive(text.empty() && composed_.empty());
    if (!label) return;
    label->tags = false;
    label->setText(isEdited() ? "" : text);  // while writing, `paint` shows it
    shift_ = isEdited() ? shiftFor(label->rect().size().x) : 0;
}

/// The line may be longer than its box: then it is cut at both ends and follows the cursor.
float TextField::shiftFor(float room) const {
    const float cursor = widthTo(cursor_ + composed_.size()), end = widthTo(std::string::npos) + cursorRoom;
    // Keeps the old shift while the cursor stays in sight. With room 100, cursor 200, end 250 and
    // no shift yet, it becomes 200 + 4 - 100 = 104; if the cursor then goes back to 150, 104
    // remains.
    return std::max({0.f, cursor + cursorRoom - room, std::min({shift_, cursor, end - room})});
}

void TextField::replaceSelection(std::string_view with) {
    const std::size_t first = std::min(cursor_, anchor_), last = std::max(cursor_, anchor_);
    const std::string before = std::exchange(text, text.substr(0, first) + std::string(with) + text.substr(last));
    moveTo(first + with.size(), false);
    if (text != before) onChange(text);
}

void TextField::type(std::string_view typed) {
    composed_.clear();
    std::string taken;
    // Selected signs don't count, as they are about to be replaced: with a limit of 5 and two of
    // five signs selected, two new ones fit.
    int signs = utf8::length(text) - utf8::length(selected());
    for (std::size_t at = 0; at < typed.size() && (limit == 0 || signs < limit);) {
        const std::size_t start = at;
        // Moves `at` past the sign, so a refused one is skipped without using up the limit.
        const char32_t sign = utf8::next(typed, at);
        if (sign < ' ' || !the<Fonts>().face().has(sign)) continue;  // no line feeds, and nothing that would be a box
        taken += typed.substr(start, at - start);
        ++signs;
    }
    replaceSelection(taken);
}

void TextField::compose(std::string_view signs) {
    // `shown` puts composed signs in at the cursor and leaves the selected ones standing, so the
    // selection has to go first.
    if (cursor_ != anchor_ && !signs.empty()) replaceSelection("");
    composed_ = signs;
    refresh();
}

std::string TextField::selected() const {
    const auto [first, last] = std::minmax(cursor_, anchor_);
    return text.substr(first, last - first);
}

void TextField::moveTo(std::size_t place, bool select) {
    cursor_ = place;
    if (!select) anchor_ = place;
    // Restarts the blinking, so the cursor is visible right after each move.
    blinkStart_ = device().time(Clock::real);
    refresh();
}

void TextField::key(std::string_view name, Modifiers held) {
    if (!composed_.empty()) return;  // the keys belong to whoever puts the sign together
    // Without shift, an arrow key goes to the selection's edge on its side, not one sign on from
    // the cursor.
    const bool some = cursor_ != anchor_, collapses = some && !held.shift;
    if (name == "Left") {
        moveTo(collapses ? std::min(cursor_, anchor_) : utf8::before(text, cursor_), held.shift);
    } else if (name == "Right") {
        moveTo(collapses ? std::max(cursor_, anchor_) : utf8::after(text, cursor_), held.shift);
    } else if (name == "Home" || name == "End") {
        moveTo(name == "Home" ? 0 : text.size(), held.shift);
    } else if (name == "Backspace" || name == "Delete") {
        // With nothing selected, the neighbouring sign is selected first, so both cases delete in
        // the same way.
        if (!some) anchor_ = name == "Delete" ? utf8::after(text, cursor_) : utf8::before(text, cursor_);
        replaceSelection("");
    } else if (name == "Return" || name == "Keypad Enter" || name == "Escape") {
        // Listeners of `onEnd` have the text before the dialog's button is pressed.
        stopEditing();
        if (asked) Button::pressByKey(name);
    } else if (held.control) {
        shortcut(name);
    }
}

void TextField::shortcut(std::string_view letter) {
    if (letter == "A") {
        anchor_ = 0;
        moveTo(text.size(), true);
    } else if (letter == "V") {
        type(the<Clipboard>().text());
    } else if ((letter == "C" || letter == "X") && cursor_ != anchor_) {
        the<Clipboard>().setText(selected());
        if (letter == "X") replaceSelection("");
    }
}

std::size_t TextField::placeUnder(const Pointer& pointer) const {
    const float x = label->rect().local(pointer.at).x + shift_;
    std::size_t place = 0;
    // Each sign is split at its middle: if one reaches from 20 to 30, x = 24 puts the cursor
    // before it and 26 behind it.
    while (place < text.size() && x > (widthTo(place) + widthTo(utf8::after(text, place))) / 2)
        place = utf8::after(text, place);
    return place;
}

void TextField::pointerDown(Pointer& pointer) {
    if (!interactable) return;
    edit();
    // `edit` may have declined, for instance because the field is locked.
    if (isEdited() && composed_.empty()) moveTo(placeUnder(pointer), false);
}

void TextField::drag(Pointer& pointer) {
    if (isEdited() && composed_.empty()) moveTo(placeUnder(pointer), true);
}

void TextField::paint(const Paint& paint) {
    if (!isEdited() || !label) return;
    const Paint line{paint.canvas, label->rect().onScreen(), label->rect().size()};
    const float height = 2 * cursorHalfHeight * label->size, top = (line.size.y - height) / 2;
    const auto xOf = [this](std::size_t place) { return widthTo(place) - shift_; };
    const float cursor = xOf(cursor_), anchor = xOf(anchor_), end = xOf(cursor_ + composed_.size());

    // The clip reaches `cursorRoom` beyond both sides, so that a cursor at the very edge isn't cut
    // off.
    paint.canvas.clip({-cursorRoom, 0, line.size.x + 2 * cursorRoom, line.size.y}, line.place);
    if (cursor_ != anchor_) line.area({std::min(cursor, anchor), top, std::fabs(cursor - anchor), height}, selection);
    const draw::TextLook look{
        .size = Face::whole(label->size, line.place.size()), .colour = label->colour, .tags = false};
    const float baseline = line.size.y / 2 + baselineBelowMiddle * label->size;
    the<Fonts>().face().text.draw(paint.canvas, shown(), line.place.moved(-shift_, baseline), look);
    if (!composed_.empty()) line.area({cursor, top + height - cursorWidth, end - cursor, cursorWidth}, label->colour);
    // Seen in the first half of every second since the last move.
    if (std::fmod(device().time(Clock::real) - blinkStart_, 1.0) < 0.5)
        line.area({end, top, cursorWidth, height}, label->colour);
    paint.canvas.unclip();
}

}  // namespace engine
