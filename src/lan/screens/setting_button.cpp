// One of the room's three switches. Both see it; only the host can flip it.
#include "battle/settings/game_setting_helper.h"
#include "lan/room/room_manager.h"
#include "ui/common.h"

class NetworkUIGameSettingButton : public engine::Behaviour {
public:
    GameSettingType _type = GameSettingType::NetworkGravity;
    engine::Ref<engine::Object> _objBtnOn, _objBtnOff;  // named for what a tap does, so the first is seen while off

    void created() override {
        NetworkDuelRoomManager* const room = NetworkDuelRoomManager::instance();
        if (!room) return;
        object->need<engine::Button>().touch = room->isHost();
        room->onRulesChanged.add(this, &NetworkUIGameSettingButton::OnInit);
        OnInit();
    }

    void OnClick() {
        ui::rebound(object, [this] { NetworkDuelRoomManager::instance()->SetSwitch(_type, !isOn()); });
    }

private:
    bool isOn() const { return GameSettingHelper::Instance().TryGetGameSetting(_type)->IsOpen(); }

    void OnInit() {
        _objBtnOn->setActive(!isOn());
        _objBtnOff->setActive(isOn());
    }
};
BOOST_DESCRIBE_STRUCT(NetworkUIGameSettingButton, (), (_type, _objBtnOn, _objBtnOff, OnClick))

static const engine::Registered<NetworkUIGameSettingButton> registered;
