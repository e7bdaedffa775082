/*
 * Turns the finger's offset into a vector, shows it on the knob and writes it into the steered
 * fighter's input. Presses, drags, releases, the repeat in each frame and hiding all go through
 * tilt, so these stay in agreement. Steer has to come before ShowNumber, which labels the fighter
 * steered at that moment.
 */
#include "ui/fight/controls/joystick.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/look/fighter_pointer.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/input/key_touch.h"
#include "engine/visual/world_text.h"
#include "ui/common.h"

using namespace engine;

static const Registered<Joystick> registered;
static const Registered<LeftJoystick> left;
static const Registered<RightJoystick> right;

void Joystick::Steer(Fighter* fighter, Colour colour, bool alone) {
    // Hiding runs disabled, which zeroes the input while steered still names the old fighter.
    // After the assignment it would be too late, and the old one would keep its last vector.
    if (fighter != steered.get()) object->setActive(false);  // lets go of the last one
    steered = fighter;
    for (Image* const image : tinted) image->colour = {colour.r, colour.g, colour.b, image->colour.a};
    ownKeys->setOn(!alone);
    allKeys->setOn(alone);
    object->setActive(fighter != nullptr);
}

void Joystick::ShowNumber(int which) {
    number->setText(which == 0 ? "" : std::to_string(which));
    // Cleared first, because the stick may steer another fighter by now.
    if (numberOnFighter_) numberOnFighter_->text.clear();
    if (!steered) return;
    numberOnFighter_ = steered->object->below<FighterPointer>()->number;
    numberOnFighter_->text = number->text;
}

void Joystick::drag(Pointer& pointer) {
    const float halfSize = object->need<Rect>().size().x / 2;
    // In an area 200 wide, a finger 50 to the right gives 0.5.
    tilt(((pointer.at - pointer.start) / halfSize).limited(StickInput::fullLength), true);
}

void Joystick::tilt(Vec2 vector, bool touching) {
    inputVector = vector;
    IsTouching = touching;
    joystickKnobImage->at = vector * (object->need<Rect>().size().x / float(joystickHandleDistance));
    if (!steered) return;
    steered->playerDirection->input.stick = vector;
    steered->playerDirection->input.touching = touching;
}
