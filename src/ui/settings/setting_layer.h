// The settings, in the menus and over a fight. Every change is in effect and saved at once.
#pragma once

#include "data/controller_type.h"
#include "engine/interface/label.h"
#include "engine/interface/slider.h"
#include "engine/interface/toggle.h"

class VyrSettingLayer : public engine::Behaviour {
public:
    engine::Ref<engine::Slider> bgm, audioToggle;
    engine::Ref<engine::Label> bgmText, audioText;
    std::vector<std::string> _audioclip;                // samples, of which one is heard with each new effect volume
    engine::Ref<engine::Object> languages, frameRates;  // their toggles are called as the language or the rate is
    engine::Ref<engine::Toggle> left, right, twohand, ads;
    std::vector<engine::Ref<engine::Object>> _objTabPages;
    engine::Ref<engine::Object> _objControlsTab, _objYoutubeBtn, _objDiscordBtn;
    engine::Ref<engine::Object> testView;
    engine::Ref<engine::Label> configView, _txtVersion;

    /// With `setTimeScale`, time runs again once the dialog has closed.
    static void Show(bool setTimeScale);
    void init();

    void OnClickTab(int index);
    void toggleBGM(float volume);
    void toggleAudio(float volume);
    void toggleLanguage(const std::string& name);
    void ToggleFrameRate(int rate);
    void toggleLeft(ControllerType type);
    void toggleADS(bool on);
    void OnYoutubeBtnClick();
    void OnDisCordBtnClick();
    void OnLogoClick();
    /// The remote configuration, for whoever helps a player with a problem.
    void ShowTestView();
    /// Closes the dialog; after a change of language it asks to rebuild the menus instead.
    void btnSave();
    /// There is nothing to take back, so the cross does the same.
    void btnClose() { btnSave(); }

private:
    void WireChoices();
    void refreshLanguage();
    void AskForRestart();
    void Restart();
    void DestroyStatUtilEvent() const;

    bool setTimeScale = false;
    int logoTaps = 0;
    std::string tmpLanguage;  // the one in which the menus were built
};
BOOST_DESCRIBE_STRUCT(VyrSettingLayer, (),
                      (bgm, audioToggle, bgmText, audioText, _audioclip, languages, frameRates, left, right, twohand,
                       ads, _objTabPages, _objControlsTab, _objYoutubeBtn, _objDiscordBtn, testView, configView,
                       _txtVersion, init, OnClickTab, toggleBGM, toggleAudio, ToggleFrameRate, toggleADS,
                       OnYoutubeBtnClick, OnDisCordBtnClick, OnLogoClick, ShowTestView, btnSave, btnClose))
