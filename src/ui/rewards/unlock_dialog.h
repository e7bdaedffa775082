// Shows one locked weapon or suit, and the ways to get it. `UIHandler::showUnlockDialog` opens it.
#pragma once

#include "engine/interface/button.h"
#include "meta/common/rewarded_video.h"
#include "ui/rewards/card.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/unlockable.h"
#include "ui/stage/preview/player_spine.h"

namespace TolvanerUI {

class VyrUnlockDialogCtrl : public engine::Behaviour {
public:
    static constexpr int _maxMedalUnlockNum = 50;

    // The thing.
    engine::Ref<engine::Label> _titleText, _description;
    engine::Ref<ui::Card> _card;
    engine::Ref<PlayerSpine> _playerSpine;
    engine::Ref<engine::Label> _discordTextName;
    engine::Ref<engine::Object> _discordName;

    // The ways to it. The template hides them all.
    engine::Ref<engine::Label> _decText, _treasureText, _adText, _medalTipText;
    engine::Ref<engine::Object> getButtonGold, _getButton, _treasureGetButton, _objDiscord, _skipButton;
    engine::Ref<engine::Object> _hallowenImg, _dcorTurntableobj;  // pictures on the card
    engine::Ref<engine::Label> _goldNum, _skinNeedAd;
    engine::Ref<engine::Button> _medalGetBtn;

    std::function<void(int)> OnAccepted;  // the thing is owned, and its presentation was accepted ...
    std::function<void()> onClosed;       // ... or closed
    std::function<void()> OnSkipped;

    void Init(UnlockDialogType type, int unlockitemindex);

    /// Watches a video.
    void Accept();
    void AcceptByGold();
    /// For the medals.
    void DirectClaim();
    void GoToTreasurePage();
    void OnDiscordButtonClick();
    void skip();
    void Hide() { object->destroy(); }

private:
    // unlock_dialog_look.cpp
    void ShowItem();
    void ShowWays();
    void ShowTip(const std::string& key);
    /// Tells which chapter gives it, where the thing's own way may be closed to the player.
    void ShowChapter();
    void ShowWheel(const std::string& key);
    void ShowMedals();
    void UpdateAdsAndCost();

    void AskForVideo();
    void HandleWeaponAccept();
    void RefuseForLackOfGold();
    void Buy(engine::Object* button, int cost);
    void Present();
    void OnEventAccept(int enterType) const;

    ui::Unlockable _item;
    meta::RewardedVideo _video;
};
BOOST_DESCRIBE_STRUCT(VyrUnlockDialogCtrl, (),
                      (_titleText, _description, _card, _playerSpine, _discordTextName, _discordName, _decText,
                       _treasureText, _adText, _medalTipText, getButtonGold, _getButton, _treasureGetButton,
                       _objDiscord, _skipButton, _hallowenImg, _dcorTurntableobj, _goldNum, _skinNeedAd, _medalGetBtn,
                       Accept, AcceptByGold, DirectClaim, GoToTreasurePage, OnDiscordButtonClick, skip, Hide))

}  // namespace TolvanerUI
