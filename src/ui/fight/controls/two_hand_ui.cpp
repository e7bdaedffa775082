/*
 * Runs the buttons of two-handed play: a press opens a short span of steps in which the action is
 * tried, and each frame paints icon and countdown afresh. TwoHandButton holds this course and asks
 * its subclasses through mayAct, act and waitShare. They keep no fight state themselves but
 * forward to the one TwoHandController.
 */
#include "ui/fight/controls/two_hand_ui.h"

#include "battle/controls/two_hand_controller.h"
#include "framework/audio/audio_manager.h"
#include "ui/common.h"

using namespace engine;

namespace {

const Registered<JumpButton> jump;
const Registered<ShieldButton> shield;
const Registered<SkillButton> skill;
const Registered<TwoHandUI> panel;

constexpr int stepsOfGrace = 8;
constexpr float discAlpha = 0.36f;
constexpr float pressedScale = 0.9f;
constexpr float flashSeconds = 0.3f, flashScale = 1.25f;

TwoHandController& controller() { return TwoHandController::GetInstance(); }

}  // namespace

void TwoHandButton::disabled() {
    face->setScale({1, 1});
    progress->filled = 0;
    // A press still waiting is dropped, so it cannot fire when the button is shown again.
    stepsToTry_ = 0;
}

void TwoHandButton::pointerDown(Pointer&) {
    if (device().timeScaleInForce() == 0) return;  // in the layout editor, keys still reach the buttons
    face->setScale({pressedScale, pressedScale});
    // The press only starts the count; step does the acting. With 8, the action happens if mayAct
    // turns true within the next eight steps, and otherwise the press lapses.
    stepsToTry_ = stepsOfGrace;
}

void TwoHandButton::step() {
    if (stepsToTry_ == 0) return;
    --stepsToTry_;
    if (!mayAct()) return;
    // Cleared before acting, so one press acts once at most.
    stepsToTry_ = 0;
    act();
}

void TwoHandButton::pointerUp(Pointer&) { face->setScale({1, 1}); }

void TwoHandButton::frame() {
    const bool active = mayAct();
    icon->colour = active ? Colour{} : _grayColor;
    // The exchange stores the new share and returns the last frame's. A fall from 0.02 to 0
    // flashes if the action is allowed in that same frame; a frame later the old share is 0 and
    // the chance is gone. A button that keeps the base's waitShare of 0 does not flash.
    const bool waited = std::exchange(progress->filled, waitShare()) > 0;
    if (!waited || !active) return;

    Audio::AudioManager::Instance().PlayAudioEffect(readySound);
    play({.seconds = flashSeconds, .show = [this](float share) {
              flash->object->setScale(Vec2{1, 1} * mix(1.f, flashScale, share));
              flash->colour.a = 1 - share;
          }});
}

bool JumpButton::mayAct() const { return controller().mayJump(); }

void JumpButton::act() { controller().TakeJump(); }

bool ShieldButton::mayAct() const { return controller().mayShield(); }

float ShieldButton::waitShare() const { return controller().shieldWait().share(); }

void ShieldButton::act() { controller().TakeShield(); }

void SkillButton::frame() {
    const std::string own = controller().skillIcon();
    // Read in each frame, so a change of icon in the controller shows without an event.
    icon->picture = own.empty() ? plainIcon : own;
    TwoHandButton::frame();
}

bool SkillButton::mayAct() const { return controller().maySkill(); }

float SkillButton::waitShare() const { return controller().skillWait().share(); }

void SkillButton::act() { controller().TakeSkill(); }

void TwoHandUI::SetButtonColor(Colour colour) {
    for (TwoHandButton* const button : {jumpButton.get(), shieldButton.get(), skillButton.get()})
        button->disc->colour = {colour.r, colour.g, colour.b, discAlpha};
}
