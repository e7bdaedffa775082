// The windows in which a room is opened.
#pragma once

#include "engine/interface/text_field.h"

/// Only that.
class NetworkRoomSettingView : public engine::Behaviour {
public:
    engine::Ref<engine::TextField> _inputRoomName, _inputPassword;

    void OnCreateClick();
    void OnCloseClick();

    void created() override;
};
BOOST_DESCRIBE_STRUCT(NetworkRoomSettingView, (), (_inputRoomName, _inputPassword, OnCreateClick, OnCloseClick))

/// The same beside the list of the rooms that are open already.
class NetworkTypeSelectView : public NetworkRoomSettingView {
public:
    std::function<void()> _onCloseEvent;  // when a room has led away from the home page

    void Hide();
    void OnLeaveClick();

    void created() override;
};
BOOST_DESCRIBE_STRUCT(NetworkTypeSelectView, (NetworkRoomSettingView), (OnLeaveClick))
