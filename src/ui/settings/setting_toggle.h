// Beside a toggle: one object and one event for "on", and others for "off".
#pragma once

#include "engine/core/event.h"
#include "engine/core/object.h"

class VyrSettingToggle : public engine::Behaviour {
public:
    engine::Event<> onEvent, offEvent;
    engine::Ref<engine::Object> onBtn, offBtn;  // either may be missing

    void created() override;

private:
    void Switched(bool isOn);
    void ShowState(bool isOn);
};
BOOST_DESCRIBE_STRUCT(VyrSettingToggle, (), (onEvent, offEvent, onBtn, offBtn))
