// One of the room's two rules. The host switches it; both see it, and are told when it changes.
#pragma once

#include "engine/interface.h"

class FusionGameSetting : public engine::Behaviour {
public:
    enum class BtnType { Weapon = 0, Map = 1 };
    BOOST_DESCRIBE_NESTED_ENUM(BtnType, Weapon, Map)

    BtnType _btnType = BtnType::Weapon;
    engine::Ref<engine::Image> _image;
    engine::Ref<engine::Label> _text;
    engine::Ref<engine::Object> _btnOn, _btnOff;

    void Init(bool isServer, bool isOn);
    /// Shows the room's flag, with a notice if that is news.
    void SetData(bool isOn);
    void OnButtonClick();

private:
    void SetBtnState(bool isOn);

    bool _isOn = false;
};
BOOST_DESCRIBE_STRUCT(FusionGameSetting, (), (_btnType, _image, _text, _btnOn, _btnOff, OnButtonClick))
