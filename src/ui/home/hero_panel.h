// The figure on the home page. It shows off a suit or a weapon that the player lacks, beside the way to get it.
#pragma once

#include "data/unlock_item_source.h"
#include "engine/interface/label.h"
#include "meta/common/rewarded_video.h"

class PlayerSpine;

class VyrHeroSuitCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Object> _objGoldBtn, _objAdsBtn, _objGoldWeaponBtn;
    engine::Ref<engine::Object> _objLevelPassBtn, _objDiscordBtn, _objTurnTableBtn, _objMedalBtn;
    engine::Ref<engine::Label> _txtName, _txtGold, _txtAds, _txtGoldWeapon;
    engine::Ref<PlayerSpine> _playerSpine;

    /// Draws a new offer.
    void ShowModel();
    void SetHeroSkin(int skinID);
    void SetGoldWeapon(int weaponID);

    void acceptByGold();
    /// The suit, for a video.
    void accept();
    void AcceptGoldWeapon();
    void OnGoLevelPassButtonClick();
    void OnDiscordButtonClick();
    void OnTurnTable1ButtonClick();
    void OnMedalButtonClick();

    void start() override;
    void frame() override;

private:
    enum class Click { tooPoor = 0, bought = 1, watched = 2, noVideo = 3 };

    /// With `DEFAULT`, nothing is on offer.
    void ShowWays(UnlockItemSource source);
    void RefreshAdsCount(std::string_view priceFormat);
    void handleSkinAccept();
    void PresentSkin();
    void Report(Click) const;
    /// False, and the player is told, when the gold is not enough.
    bool CheckGold(int cost) const;
    /// For the dialogs, which may outlast the page.
    std::function<void()> NextOffer();
    int OfferedId() const { return _isSkin ? _skinID : _weaponID; }

    int _skinID = 0, _weaponID = 0;
    bool _isSkin = false;
    meta::RewardedVideo _video;
};
BOOST_DESCRIBE_STRUCT(VyrHeroSuitCtrl, (),
                      (_objGoldBtn, _objAdsBtn, _objGoldWeaponBtn, _objLevelPassBtn, _objDiscordBtn, _objTurnTableBtn,
                       _objMedalBtn, _txtName, _txtGold, _txtAds, _txtGoldWeapon, _playerSpine, ShowModel, SetHeroSkin,
                       SetGoldWeapon, acceptByGold, accept, AcceptGoldWeapon, OnGoLevelPassButtonClick,
                       OnDiscordButtonClick, OnTurnTable1ButtonClick, OnMedalButtonClick))
