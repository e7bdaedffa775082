// A button: its pressed look, its bounce, its click.
#pragma once

#include "engine/interface/control.h"
#include "engine/interface/image.h"

namespace engine {

struct Button : Control {
    Ref<Image> face;  // shows "<picture>_down" while pressed, where there is one, and `off` while not interactable
    std::string off = "pieces/btn_off";
    Ref<Rect> content;  // label and icon: lower by `sink` while pressed
    float sink = 5;
    bool bounces = false;  // tells after a bounce, 0.2 s later: for handlers that do not bounce it themselves
    Event<> onClick;

    /// As if clicked.
    void press();

    void disabled() override { showDown(false); }
    void pointerDown(Pointer&) override;
    void pointerUp(Pointer&) override { showDown(false); }
    void click(Pointer&) override { press(); }

protected:
    void refresh() override;

private:
    void showDown(bool);

    std::string own_, worn_;  // the face's own picture, while it wears another one
    bool down_ = false;
};
BOOST_DESCRIBE_STRUCT(Button, (Control), (face, off, content, sink, bounces, onClick, press))

}  // namespace engine
