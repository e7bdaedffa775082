// Asks for a room's password. Only the host knows it, so this stays open until he has said yes.
#pragma once

#include "engine/interface/text_field.h"

class NetworkRoomPasswordView : public engine::Behaviour {
public:
    engine::Ref<engine::TextField> _inputPassword;
    std::string uri;

    void OnEnterClick();
};
BOOST_DESCRIBE_STRUCT(NetworkRoomPasswordView, (), (_inputPassword, OnEnterClick))
