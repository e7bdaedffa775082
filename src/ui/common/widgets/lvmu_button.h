// A button that puts a picture in the place of other things, and back. No template uses it at present.
#pragma once

#include "engine/core/object.h"

class LvmuBtn : public engine::Behaviour {
public:
    std::vector<engine::Ref<engine::Object>> _hideGameobjects;
    engine::Ref<engine::Object> _lvmuImg;
    bool _isShow = false;

    void OnClick();
};
BOOST_DESCRIBE_STRUCT(LvmuBtn, (), (_hideGameobjects, _lvmuImg, _isShow, OnClick))
