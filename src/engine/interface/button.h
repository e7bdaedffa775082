// A button: its pressed look, its bounce, its click.
#pragma once

#include "engine/interface/control.h"
#include "engine/interface/image.h"

namespace engine {

struct Button : Control {
    /// Which key presses it, as long as a finger could.
    enum class Role {
        none,
        main,   // Enter. Never what spends something or starts a video
        cross,  // Escape
        back,   // Escape, where there is no cross
        only,   // both: the one way out of its screen
    };

    Role role = Role::none;
    Ref<Image> face;  // shows "<picture>_down" while pressed, where there is one, and `off` while not interactable
    std::string off = "pieces/btn_off";
    Ref<Rect> content;  // label and icon: lower by `sink` while pressed
    float sink = 5;
    bool bounces = false;  // tells after a bounce, 0.2 s later: for handlers that do not bounce it themselves
    Event<> onClick;

    /// As if clicked.
    void press();
    /// Presses the button that this key means, if it is Enter or Escape and there is one.
    static void pressByKey(std::string_view key);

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
BOOST_DESCRIBE_ENUM(Button::Role, none, main, cross, back, only)
BOOST_DESCRIBE_STRUCT(Button, (Control), (role, face, off, content, sink, bounces, onClick, press))

}  // namespace engine
