// The room, before and between matches. It keeps nothing of its own: each frame it shows what the session holds.
#pragma once

#include "data/duel/pattern_duel_data.h"
#include "online/room/game_setting.h"
#include "online/room/player_show.h"

class OnlineEmojiView;
namespace Pack {
class WeaponAndSkinPack;
}
namespace TolvanerUI::MainUI {
class VyrMapPickerCtrl;
}

/// The host is player 1, on the left, on both devices.
class FusionOnlinePatternPage : public engine::Behaviour {
public:
    engine::Ref<OnlinePlayerShowUI> player1ShowCtrl, player2ShowCtrl;
    engine::Ref<engine::Object> _objNoPlayer2;
    engine::Ref<engine::Label> _txtRoomCode, _txtVersion, _txtServer;

    engine::Ref<Pack::WeaponAndSkinPack> weaponAndSkinPack;
    // One of the two is on: the left for the host, the right for the guest.
    engine::Ref<engine::Object> _leftWeaponAndSkin, _rightWeaponAndSkin;
    // By seat, the host's first. RefeshView looks up the player's own with at(), so each seat
    // needs an entry.
    std::vector<engine::Ref<OnlineEmojiView>> emojiViews;

    engine::Ref<TolvanerUI::MainUI::VyrMapPickerCtrl> mapPickerCtrl;
    engine::Ref<engine::Object> mapHint;
    engine::Ref<FusionGameSetting> _weaponSetting, _mapSetting;

    // The host sees Start or its grey twin, and Kickout once a guest is there. The guest sees
    // Ready.
    engine::Ref<engine::Object> _objStartButton, _objGrayStartButton, _objKickoutButton, _objReadyButton;
    engine::Ref<engine::Label> _txtReadyButton, txtWaiting;
    engine::Ref<engine::Image> _imgReadyButton;
    std::string _readySprite, _cancelSprite;

    // To be called right after the page is opened, since the refresh relies on what it sets up.
    void Init();

    void Go();
    void OnReadyBtnClick();
    void OnKickoutBtnClick();
    void OnHomeBtnClick();
    void OnCopyBtnClick();
    void OnShareBtnClick();

    void frame() override { RefeshView(); }
    void disabled() override;

private:
    void InitBoard();
    void RefeshView();
    void ShowPlayers();
    void ShowButtons();
    void CloseOtherScreens() const;
    void AutoLeaveRoom();

    // Asked of the matchmaker once, in Init, so a page serves one role for as long as it stands.
    bool isServer = false;
    // Empty before the first ShowButtons, so that pass sets the button's text and picture even if
    // the guest is not ready. A plain false would skip it.
    std::optional<bool> shownReady_;
    // Filled from the player's own card, for both seats alike.
    Duel::FunPatternDuelData choices_;  // as the board reads them
};
// Boost.Describe knows only the members named here, so a new widget or handler has to be added to
// the list.
BOOST_DESCRIBE_STRUCT(FusionOnlinePatternPage, (),
                      (player1ShowCtrl, player2ShowCtrl, _objNoPlayer2, _txtRoomCode, _txtVersion, _txtServer,
                       weaponAndSkinPack, _leftWeaponAndSkin, _rightWeaponAndSkin, emojiViews, mapPickerCtrl, mapHint,
                       _weaponSetting, _mapSetting, _objStartButton, _objGrayStartButton, _objKickoutButton,
                       _objReadyButton, _txtReadyButton, txtWaiting, _imgReadyButton, _readySprite, _cancelSprite, Go,
                       OnReadyBtnClick, OnKickoutBtnClick, OnHomeBtnClick, OnCopyBtnClick, OnShareBtnClick))
