// The room, on both phones: the host on the left, his guest on the right. Each changes only his own side.
#pragma once

#include "engine/interface/label.h"
#include "lan/room/room_player.h"
#include "ui/stage/mode_page.h"

namespace TolvanerUI::MainUI {

class VyrMapPickerCtrl;
class VyrPlayerShowCtrl;

class NetworkPatternPageCtrl : public ui::ModePage {
public:
    engine::Ref<engine::Object> _leftWeaponAndSkin, _rightWeaponAndSkin;
    engine::Ref<engine::Object> _objNoPlayer2, _objPlayer2Ready, _objMapHint;
    engine::Ref<engine::Object> _objStartButton, _objGrayStartButton;
    engine::Ref<engine::Label> _txtStartButton;
    engine::Ref<VyrMapPickerCtrl> mapPickerCtrl;
    engine::Ref<VyrPlayerShowCtrl> player1ShowCtrl, player2ShowCtrl;

    void SetNetworkIsServer(bool isServer);
    /// The host starts the match; the guest says that he is ready, or takes it back.
    void go() override;
    void chooseWeaponEvent(bool isLeft, int index) override;
    void chooseSkinEvent(bool isLeft, int index) override;

private:
    VyrPlayerShowCtrl& PanelOf(int playerIndex) const {
        return *(playerIndex == 0 ? player1ShowCtrl : player2ShowCtrl);
    }
    void ShowPlayer(const NetworkDuelRoomPlayer&);
    void ShowReadiness();
    void ShowMap();
    void OnColourChosen(int colour);

    bool isServer = false;
    std::array<std::optional<NetworkPlayerData>, 2> shown_;
};
BOOST_DESCRIBE_STRUCT(NetworkPatternPageCtrl, (ui::ModePage),
                      (_leftWeaponAndSkin, _rightWeaponAndSkin, _objNoPlayer2, _objPlayer2Ready, _objMapHint,
                       _objStartButton, _objGrayStartButton, _txtStartButton, mapPickerCtrl, player1ShowCtrl,
                       player2ShowCtrl))

}  // namespace TolvanerUI::MainUI
