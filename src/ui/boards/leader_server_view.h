// Asks for a server. The boards know only one, so no screen opens it.
#pragma once

#include "engine/interface/button.h"
#include "engine/interface/toggle.h"

class VyrLeaderServerView : public engine::Behaviour {
public:
    engine::Ref<engine::ToggleGroup> toggleGroup;
    engine::Ref<engine::Button> objEnterButton;
    int serverIndex = 0;

    void OnServerSelect(int index);
    void OnEnterButtonClick() { object->setActive(false); }

    void start() override { toggleGroup->allowNone = true; }
};
BOOST_DESCRIBE_STRUCT(VyrLeaderServerView, (), (toggleGroup, objEnterButton, OnServerSelect, OnEnterButtonClick))
