// Asks for the player's name, once, after the tutorial. `UIHandler::ShowPlayerNameView` opens it.
#pragma once

#include "engine/interface/text_field.h"

class VyrPlayerNameView : public engine::Behaviour {
public:
    engine::Ref<engine::TextField> _inputName;

    void OnNameButtonClick();

    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrPlayerNameView, (), (_inputName, OnNameButtonClick))
