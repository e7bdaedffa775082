/*
 * A press holds the button down for 0.3 seconds and ignores further presses meanwhile. `goEvent`
 * comes once for it, either at once or when `Go` lets the button up. Apart from that, the button
 * swells a little every four seconds on the real clock.
 */
#include "ui/stage/start_button.h"

#include "ui/common.h"

static const engine::Registered<VyrStartButton> registered;

void VyrStartButton::start() {
    constexpr float every = 4;
    repeat(every, every, &VyrStartButton::Beckon, engine::Clock::real);
}

void VyrStartButton::btnGo() {
    constexpr float downSeconds = 0.3f;
    if (_isClicked) return;
    ShowPressed(true);
    after(downSeconds, &VyrStartButton::Go);
    if (_immediateTrigger) goEvent();
}

void VyrStartButton::Go() {
    ShowPressed(false);
    if (!_immediateTrigger) goEvent();
}

void VyrStartButton::ShowPressed(bool isPressed) {
    constexpr float sink = 5;
    // Returning on an unchanged state keeps the text from being shifted by 5 twice, since the
    // shift is relative.
    if (std::exchange(_isClicked, isPressed) == isPressed) return;
    imgClick->setOn(!isPressed);
    imgClicked->setOn(isPressed);
    _tranText->at.y += isPressed ? -sink : sink;
}

void VyrStartButton::Beckon() {
    constexpr float growth = 0.03f, seconds = 0.25f;
    const auto show = [this](float share) { object->setScale(engine::Vec2{1, 1} * (1 + growth * share)); };
    // Two yoyo loops grow it to 1.03 and bring it back, in half a second altogether.
    play(engine::Tween{.seconds = seconds, .show = show, .ease = engine::Ease::inOutSine}
             .looped(2, engine::Loop::yoyo)
             .realTime());
}
