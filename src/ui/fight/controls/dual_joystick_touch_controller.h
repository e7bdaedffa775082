// The sticks and buttons of a fight: which of them are shown and for whom, and the editor that moves them.
#pragma once

#include "engine/core/object.h"

class Joystick;
class JoyStickMove;
class TwoHandUI;
struct Lineup;

class DualJoystickTouchContoller : public engine::Behaviour {
public:
    engine::Ref<Joystick> leftJoystick, rightJoystick;
    engine::Ref<TwoHandUI> twoHandUI;
    std::vector<engine::Ref<JoyStickMove>> stickHandles, buttonHandles;
    std::vector<engine::Ref<engine::Object>> editorParts;  // shown while editing
    engine::Ref<engine::Object> topBar;                    // hidden meanwhile; may be missing

    /// A stick for each person of the lineup, and the buttons for one who plays with two hands.
    void SetJoystick(const Lineup&);

    void SetEditorModelState(bool isEnter);
    void ResetJoyStick();
    void OnSaveButtonClick();

    void created() override;

private:
    std::vector<engine::Ref<JoyStickMove>> handles() const;
};
BOOST_DESCRIBE_STRUCT(DualJoystickTouchContoller, (),
                      (leftJoystick, rightJoystick, twoHandUI, stickHandles, buttonHandles, editorParts, topBar,
                       SetEditorModelState, ResetJoyStick, OnSaveButtonClick))
