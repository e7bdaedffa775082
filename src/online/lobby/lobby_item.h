// One room in the lobby's list.
#pragma once

#include "engine/interface.h"
#include "hub/protocol.h"

// Rows are reused: SetData turns one on and fills it for another room, Hide turns it off but
// leaves its old contents.
class OnlineLobbyItem : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _txtRoomName, _txtRoomPeople, _txtStatus;
    engine::Ref<engine::Image> statusIcon;
    engine::Ref<engine::Object> _objJoinButton, _objGrayJoinButton;

    void SetData(const hub::Listing& info);
    void Hide() { object->setActive(false); }
    void OnJoinBtnClick();

private:
    // Of the room last set; 0 before the first SetData.
    int code_ = 0;
};
BOOST_DESCRIBE_STRUCT(OnlineLobbyItem, (),
                      (_txtRoomName, _txtRoomPeople, _txtStatus, statusIcon, _objJoinButton, _objGrayJoinButton,
                       OnJoinBtnClick))
