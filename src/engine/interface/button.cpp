#include "engine/interface/button.h"

#include "engine/core.h"
#include "engine/interface/bounce.h"
#include "engine/visual/pictures.h"

namespace engine {

static const Registered<Button> registered;

void Button::refresh() {
    if (!face) return;
    // Code may set another picture at any time: that is the face's own from then on.
    if (!worn_.empty() && face->picture == worn_) face->picture = own_;
    own_ = face->picture;
    worn_.clear();
    if (!interactable) worn_ = off;
    else if (down_ && the<Pictures>().exists(own_ + "_down")) worn_ = own_ + "_down";
    if (!worn_.empty()) face->picture = worn_;
}

void Button::showDown(bool down) {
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
    if (bounces) bounce(*object, [this] { onClick(); });
    else onClick();
}

}  // namespace engine
