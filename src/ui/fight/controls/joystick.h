// An on-screen stick: the finger's way from where it came down is the vector, wherever in the area that was.
#pragma once

#include "battle/fighter/steering/stick_input.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"

class Fighter;
namespace engine {
struct KeyStick;
class WorldText;
}  // namespace engine

class Joystick : public engine::Behaviour {
public:
    engine::Ref<Fighter> steered;
    engine::Ref<engine::Rect> joystickKnobImage;
    engine::Ref<engine::Label> number;
    std::vector<engine::Ref<engine::Image>> tinted;
    engine::Ref<engine::KeyStick> ownKeys, allKeys;  // beside another player, and alone
    int joystickHandleDistance = 3;                  // the area's size over this is the knob's way for a vector of 1

    /// Without a fighter it is hidden.
    void Steer(Fighter*, engine::Colour, bool alone);

    /// Puts this number on the knob and over the fighter, for two people of one colour. 0 takes it off.
    void ShowNumber(int);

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
    engine::Ref<engine::WorldText> numberOnFighter_;
};
BOOST_DESCRIBE_STRUCT(Joystick, (),
                      (steered, joystickKnobImage, number, tinted, ownKeys, allKeys, joystickHandleDistance))

class LeftJoystick : public Joystick {};
BOOST_DESCRIBE_STRUCT(LeftJoystick, (Joystick), ())

class RightJoystick : public Joystick {};
BOOST_DESCRIBE_STRUCT(RightJoystick, (Joystick), ())
