/*
 * Leads pointers and keys to onClick and keeps the face's picture in step with the button's state.
 * pointerDown lowers the button and sounds; press calls onClick, after the bounce where there is
 * one. pressByKey looks for a button by its role and goes through the same press, without lowering
 * it.
 */
#include "engine/interface/button.h"

#include <ranges>

#include "engine/core.h"
#include "engine/interface/bounce.h"
#include "engine/interface/interface.h"
#include "engine/visual/pictures.h"

namespace engine {

namespace {

const Registered<Button> registered;

Button* uppermostWith(Button::Role role) {
    const std::vector<Button*> shown = the<Scenes>().findAll<Button>();
    for (Button* const button : std::views::reverse(shown)) {
        if (button->role != role || !button->isEnabled() || !button->interactable) continue;
        // The hit test passes over buttons that something else covers, such as one behind a
        // dialog.
        const Object* const hit = the<Interface>().hit(button->rect().middleOnScreen());
        if (hit && hit->isWithin(*button->object)) return button;
    }
    return nullptr;
}

// In order of preference: Escape takes a `cross` before a `back`, whichever lies higher.
std::vector<Button::Role> rolesOf(std::string_view key) {
    using enum Button::Role;
    if (key == "Escape") return {cross, back, only};
    if (key == "Return" || key == "Keypad Enter") return {main, only};
    return {};
}

}  // namespace

void Button::refresh() {
    if (!face) return;
    // Code may set another picture at any time: that is the face's own from then on.
    if (!worn_.empty() && face->picture == worn_) face->picture = own_;
    // With "play" as its own and "play_down" worn, "play" is back by now; had code set "stop"
    // meanwhile, "stop" would become the own one.
    own_ = face->picture;
    worn_.clear();
    if (!interactable) worn_ = off;
    else if (down_ && the<Pictures>().exists(own_ + "_down")) worn_ = own_ + "_down";
    if (!worn_.empty()) face->picture = worn_;
}

void Button::showDown(bool down) {
    // A repeated state must stop here, or the content would sink twice and rise once.
    if (std::exchange(down_, down) == down) return;
    if (content) content->at.y += down ? -sink : sink;
    refresh();
}

void Button::pointerDown(Pointer&) {
    if (!interactable) return;
    showDown(true);
    makeSound();
}

void Button::press() {
    if (!interactable) return;
    // A press during the bounce is dropped, as bounce then refuses and `onClick` is not called
    // again.
    if (bounces) bounce(*object, [this] { onClick(); });
    else onClick();
}

void Button::pressByKey(std::string_view key) {
    // Keeps a second key from setting off another button before the first has answered.
    if (answerIsDue()) return;
    for (const Role role : rolesOf(key)) {
        if (Button* const button = uppermostWith(role)) {
            button->makeSound();
            return button->press();
        }
    }
}

}  // namespace engine
