// The start button of the mode pages. It stays down for a moment, so that one press starts one fight.
#pragma once

#include "engine/core/object.h"

namespace engine {
struct Image;
struct Rect;
}  // namespace engine

class VyrStartButton : public engine::Behaviour {
public:
    engine::Event<> goEvent;
    engine::Ref<engine::Image> imgClick, imgClicked;
    engine::Ref<engine::Rect> _tranText;
    bool _immediateTrigger = false;  // tells at the press, not when the button comes up

    void btnGo();
    void Go();

    void start() override;

private:
    void ShowPressed(bool isPressed);
    void Beckon();

    bool _isClicked = false;
};
BOOST_DESCRIBE_STRUCT(VyrStartButton, (), (goEvent, imgClick, imgClicked, _tranText, _immediateTrigger, btnGo, Go))
