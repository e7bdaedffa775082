// An on-screen stick: the finger's way from where it came down is the vector, wherever in the area that was.
#pragma once

#include "battle/fighter/steering/stick_input.h"
#include "engine/interface/image.h"

class Fighter;
namespace engine {
struct KeyStick;
}

class Joystick : public engine::Behaviour {
public:
    engine::Ref<Fighter> steered;
    engine::Ref<engine::Rect> joystickKnobImage;
    std::vector<engine::Ref<engine::Image>> tinted;
    engine::Ref<engine::KeyStick> ownKeys, allKeys;  // beside another player, and alone
    int joystickHandleDistance = 3;                  // the area's size over this is the knob's way for a vector of 1

    /// Without a fighter it is hidden.
    void Steer(Fighter*, engine::Colour, bool alone);

    void disabled() override { tilt({}, false); }
    /// A new round has wiped the fighter's input, also under a finger that has not moved since.
    void frame() override { tilt(inputVector, IsTouching); }
    void pointerDown(engine::Pointer&) override { tilt({}, true); }
    void drag(engine::Pointer&) override;
    void pointerUp(engine::Pointer&) override { tilt({}, false); }

private:
    void tilt(engine::Vec2 vector, bool touching);

    engine::Vec2 inputVector;
    bool IsTouching = false;
};
BOOST_DESCRIBE_STRUCT(Joystick, (), (steered, joystickKnobImage, tinted, ownKeys, allKeys, joystickHandleDistance))

class LeftJoystick : public Joystick {};
BOOST_DESCRIBE_STRUCT(LeftJoystick, (Joystick), ())

class RightJoystick : public Joystick {};
BOOST_DESCRIBE_STRUCT(RightJoystick, (Joystick), ())
