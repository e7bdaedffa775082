// The sheet of paper that slides in from one side and carries that side's two panels.
#pragma once

#include "engine/core/tween.h"
#include "engine/interface/label.h"

namespace Pack {

class SideBoard : public engine::Behaviour {
public:
    engine::Ref<engine::Rect> sheet;
    engine::Ref<engine::Label> title;
    float hiddenAt = 0;  // how far the sheet lies to the right of its place while it is out of sight
    engine::Event<> onClose;

    void SlideIn();
    void SlideOut();
    void SetTitle(const std::string& key);
    void OnCloseClick() { onClose(); }

    void disabled() override;

private:
    engine::Tween SlideTo(float x);
};
BOOST_DESCRIBE_STRUCT(SideBoard, (), (sheet, title, hiddenAt, onClose, OnCloseClick))

}  // namespace Pack
