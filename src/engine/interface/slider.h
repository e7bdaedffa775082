// A value set by sliding. The whole rectangle takes the finger, not the knob alone.
#pragma once

#include "engine/interface/control.h"

namespace engine {

struct Slider : Control {
    float value = 0, min = 0, max = 1;
    bool whole = false;     // steps of 1
    Ref<Rect> fill, knob;   // the fill ends under the knob's middle
    float inset = 30;       // the knob's middle stops this far from both ends
    float fillStart = 4;    // where the fill begins
    Event<float> onChange;  // only when the value really changes

    void set(float);
    void setQuietly(float);

    void pointerDown(Pointer&) override;
    void drag(Pointer&) override;

protected:
    void refresh() override;
};
BOOST_DESCRIBE_STRUCT(Slider, (Control), (value, min, max, whole, fill, knob, inset, fillStart, onChange, set))

}  // namespace engine
