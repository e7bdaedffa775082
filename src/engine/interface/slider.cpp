/*
 * Keeps a value within its range and places the knob and the fill by it. Touches go through `drag`
 * to `set`, which clamps and redraws through `setQuietly` and then tells a real change.
 */
#include "engine/interface/slider.h"

#include "engine/core.h"

namespace engine {

static const Registered<Slider> slider;

void Slider::set(float to) {
    const float before = value;
    setQuietly(to);
    if (value != before) onChange(value);
}

void Slider::setQuietly(float to) {
    value = std::clamp(whole ? std::round(to) : to, min, max);
    refresh();
}

/// Hung on shares of the slider, so that they stay right when its width changes.
void Slider::refresh() {
    // The offset runs from +inset to -inset, so share 0.25 with an inset of 30 gives 15. `drag`
    // reverses this.
    const float share = max > min ? (value - min) / (max - min) : 0, offset = inset * (1 - 2 * share);
    if (knob) {
        knob->anchorMin.x = knob->anchorMax.x = share;
        knob->at.x = offset;
    }
    if (fill) {
        fill->anchorMin.x = 0;
        fill->anchorMax.x = share;
        fill->extra.x = offset - fillStart;
        // Adding the pivot's part keeps the left edge at `fillStart`, whatever the pivot is.
        fill->at.x = fillStart + fill->pivot.x * fill->extra.x;
    }
}

void Slider::pointerDown(Pointer& pointer) {
    if (interactable) makeSound();
    drag(pointer);
}

void Slider::drag(Pointer& pointer) {
    if (!interactable) return;
    const float share = (rect().local(pointer.at).x - inset) / (rect().size().x - 2 * inset);
    set(min + std::clamp(share, 0.f, 1.f) * (max - min));
}

}  // namespace engine
