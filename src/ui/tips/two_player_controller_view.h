// Tells two people on one phone who has which stick. The game waits meanwhile.
// `UIHandler::ShowTwoPlayerControllerView` opens it.
#pragma once

#include "engine/core/component.h"

class VyrTwoPlayerControllerView : public engine::Behaviour {
public:
    std::function<void(int)> closeCallback;

    void OnButtonClick();

    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrTwoPlayerControllerView, (), (OnButtonClick))
