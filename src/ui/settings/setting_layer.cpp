/*
 * Fills the settings dialog from the saved values, then passes each change to the service it
 * concerns as soon as the player makes it. Language is the one choice that can still be taken
 * back: tmpLanguage keeps the one in use at opening, and btnSave compares it with the current one.
 * If they are equal the dialog closes; if not, a question leads either to Restart, which loads a
 * scene anew, or back to the old language with the dialog still open.
 */
#include "ui/settings/setting_layer.h"

#include "battle/settings/mode_traits.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/services/desktop.h"
#include "engine/services/language.h"
#include "engine/services/random.h"
#include "framework/audio/audio_manager.h"
#include "framework/start/frame_rate_manager.h"
#include "platform/analytics/stat_util.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/bridge/handset.h"
#include "platform/config/remote_config_manager.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/settings/control_choice.h"
#include "ui/settings/version_check.h"
#include "ui/toolbar/pause.h"

using namespace engine;

namespace {

const Registered<VyrSettingLayer> registered;

Common::SettingSaveData& Settings() { return UserDataManager::GetInstance().settingSaveData; }
void Save() { UserDataManager::GetInstance().SaveSettingSaveData(); }
const Common::RemoteConfigManager& Remote() { return Common::RemoteConfigManager::GetInstance(); }

// Volumes run in tenths, so 7 is shown as 70%.
std::string Percent(float volume) { return format("{0}%", volume * 10); }

// Two people on one device have a stick each, whatever is chosen here.
bool IsFightWithFixedControls() { return the<Scenes>().name() != "Main" && !GameManager::Instance().isOnePlayer(); }

// Whoever has not learnt the controls yet gets no menus, but the tutorial anew.
bool IsLearning() { return the<Scenes>().name() == "Guide" && !UserDataManager::GetInstance().isGuideFinished; }

}  // namespace

void VyrSettingLayer::Show(bool setTimeScale) {
    const auto layer = ui::openDialog<VyrSettingLayer>("UI/Setting Layer");
    layer->init();
    // Only btnSave reads this, so it can be set after init.
    layer->setTimeScale = setTimeScale;
}

void VyrSettingLayer::init() {
    const Common::SettingSaveData& saved = Settings();
    bgm->setQuietly(saved.bgmVolume);
    bgmText->setText(Percent(saved.bgmVolume));
    audioToggle->setQuietly(saved.audioVolume);
    audioText->setText(Percent(saved.audioVolume));
    ads->set(saved.adsOn);
    // A rate of 60 looks for the toggle "60"; if there is none, nothing is marked here.
    if (const Object* const rate = frameRates->find(std::to_string(FrameRateManager::GetInstance().targetFrameRate())))
        rate->need<Toggle>().setQuietly(true);
    // Wired before refreshLanguage, so a toggle switched there already has its listener. Storing
    // the current language again changes nothing.
    WireChoices();
    tmpLanguage = the<Language>().name();
    refreshLanguage();

    _objControlsTab->setActive(!IsFightWithFixedControls());
    // With no address configured the button is hidden, so that a click can't try to open an empty
    // link.
    _objYoutubeBtn->setActive(!Remote().GetYoutubeUrl().empty());
    _objDiscordBtn->setActive(!Remote().GetDiscordUrl().empty());
    _txtVersion->setText(ui::versionText());
}

void VyrSettingLayer::WireChoices() {
    for (Object* const choice : languages->children()) {
        choice->need<Toggle>().onChange.add(this, [this, name = choice->name](bool on) {
            // When one choice replaces another, the toggle going off may report as well; only the
            // one switched on counts.
            if (on) toggleLanguage(name);
        });
    }
    const std::pair<Toggle*, ControllerType> layouts[] = {
        {left, ControllerType::LeftHand}, {right, ControllerType::RightHand}, {twohand, ControllerType::TwoHand}};
    for (const auto& [toggle, layout] : layouts) {
        // Marked quietly and before its listener is added. Otherwise merely opening the dialog
        // would run chooseControls, which resets the controller of a running fight.
        if (layout == Settings().controllerType) toggle->setQuietly(true);
        toggle->onChange.add(this, [this, type = layout](bool on) {
            if (on) toggleLeft(type);
        });
    }
}

// Uses set, not setQuietly, so that toggleLanguage hears of it. After a Cancel this is how the old
// name gets back into the save data.
void VyrSettingLayer::refreshLanguage() { languages->find(the<Language>().name())->need<Toggle>().set(true); }

void VyrSettingLayer::OnClickTab(int index) {
    // An index outside the list hides all the pages.
    for (int i = 0; i < int(_objTabPages.size()); ++i) _objTabPages[i]->setActive(i == index);
}

void VyrSettingLayer::toggleBGM(float volume) {
    bgmText->setText(Percent(volume));
    Audio::AudioManager::Instance().SetBgmVolume(volume);
    Settings().bgmVolume = volume;
    Save();
}

void VyrSettingLayer::toggleAudio(float volume) {
    Audio::AudioManager& audio = Audio::AudioManager::Instance();
    audioText->setText(Percent(volume));
    audio.SetAudioVolume(volume);
    Settings().audioVolume = volume;
    Save();
    // Played after the new volume is set, so the player hears the effect at that loudness. Without
    // a sample to pick, nothing sounds.
    if (const std::string* const sample = the<LooksRandom>().pick(_audioclip)) audio.PlayAudioEffect(*sample);
}

void VyrSettingLayer::toggleLanguage(const std::string& name) {
    the<Language>().set(name);
    Settings().language = name;
    Save();
}

// Unlike the other choices, the rate is not written to the setting data here; it is left wholly to
// the manager.
void VyrSettingLayer::ToggleFrameRate(int rate) { FrameRateManager::GetInstance().SetFrameRate(rate); }

void VyrSettingLayer::toggleLeft(ControllerType type) { ui::chooseControls(type); }

void VyrSettingLayer::toggleADS(bool on) {
    Settings().adsOn = on;
    Save();
}

void VyrSettingLayer::OnYoutubeBtnClick() { the<Links>().open(Remote().GetYoutubeUrl()); }

void VyrSettingLayer::OnDisCordBtnClick() { the<Links>().open(Remote().GetDiscordUrl()); }

void VyrSettingLayer::OnLogoClick() {
    constexpr int tapsThatNobodyMakesByChance = 7;
    // Equality lets the seventh tap open the view once; an eighth does nothing. The count belongs
    // to this dialog and starts at 0 with a new one.
    if (++logoTaps == tapsThatNobodyMakesByChance) ShowTestView();
}

void VyrSettingLayer::ShowTestView() {
    const Common::RemoteConfigManager& remote = Remote();
    // The brackets hold raw values, with 30, 1 and 30 as fallbacks. After them come the results of
    // the getters, so the two can be compared.
    configView->setText(format(
        "RemoteConfig:[{0},{1},{2}],IntAdsCd:{3}, ABtest506:{4}, EnergyNum:{5}, MainLayout:{6}  TowOrTeamAds:{7} {8}",
        remote.GetIntValue("IntAdsCd", 30), remote.GetIntValue("ABtest506", 1), remote.GetIntValue("EnergyNum", 30),
        remote.GetIntAdsCd(), remote.GetAbTestConfig(), remote.GetEnergyNum(), remote.GetMainLayOut(),
        remote.GetTowOrTeamAds(), remote.GetVersion()));
    testView->setActive(true);
}

void VyrSettingLayer::btnSave() {
    // Only the language at closing matters: switching away and back again needs no restart.
    const bool needsRestart = the<Language>().name() != tmpLanguage;
    // Alone, the fight waits behind the question. Another player is not kept waiting for it.
    if (setTimeScale && (!needsRestart || !ModeTraits::current().timeMayStop)) ui::resumeGame();
    // The dialog is not destroyed here, because Cancel returns to it and the answer's listener
    // uses its members.
    if (needsRestart) return AskForRestart();
    // Reads the sliders for the report, so it must come before the dialog is destroyed.
    DestroyStatUtilEvent();
    object->destroy();
}

void VyrSettingLayer::AskForRestart() {
    const Language& language = the<Language>();
    // Read after btnSave may have resumed the fight. If time is still held, this is false and the
    // question is told to leave the clock alone.
    const bool wasRunning = device().timeScale == 1;
    const Ref<VyrAlertDialog> question = VyrAlertDialog::Load();
    question->init(language.text("UI/Tips"), language.text(IsLearning() ? "UI/RestartGuide" : "UI/RestartText"),
                   language.text("UI/RestartGame"), language.text("UI/Cancel"));
    question->changeTimeScale = wasRunning;
    question->alertEvent.add(this, [this](VyrAlertDialog::AlertSelect answer) {
        if (answer == VyrAlertDialog::AlertSelect::Yes) return Restart();
        // The language was already switched when it was picked, so Cancel has to switch it back
        // before the toggles are refreshed from it.
        the<Language>().set(tmpLanguage);
        refreshLanguage();
    });
}

void VyrSettingLayer::Restart() {
    Common::StatUtil::onEvent("language_type", {{"language_id", "L_" + the<Language>().name()},
                                                {"enter_type", the<platform::Handset>().systemLanguage()}});
    DestroyStatUtilEvent();
    // The room is left before the scene that belongs to it goes.
    if (ModeTraits::current().inRoom) the<ui::LanHooks>().OnRoomBackHome();
    // btnSave may have left the fight paused behind the question; the next scene must not begin
    // with time held.
    device().timeScale = 1;
    the<Scenes>().load(IsLearning() ? "Guide" : "Main");
}

void VyrSettingLayer::DestroyStatUtilEvent() const {
    // Effects come first, then music: 7 and 3 are sent as "7,3".
    StatUtilEvent::OnCloseSoundSet("Sound_set", format("{0},{1}", audioToggle->value, bgm->value));
}
