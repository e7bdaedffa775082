/*
 * Works the settings dialog over a stopped game and checks that a choice takes effect at once, is
 * stored, and is shown again on reopening. Tests tap tabs, sliders and toggles, then compare the
 * live services, such as sound, language and frame rate, with what saved() returns. Time is the
 * state they share: open() stops it, and leaving the dialog must start it again unless the player
 * had paused.
 */
#include "ui/settings/setting_layer.h"

#include "battle/controls/two_hand_controller.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/services/desktop.h"
#include "engine/sound/sound.h"
#include "framework/audio/audio_manager.h"
#include "framework/start/frame_rate_manager.h"
#include "platform/config/remote_config_manager.h"
#include "support/look_checks.h"
#include "support/menu_test.h"
#include "support/phone.h"

using namespace engine;
using namespace testing;

namespace {

class Settings : public MenuTest {
protected:
    /// As the toolbar does.
    void open(bool resumes = true) {
        // Stopped before the layer is shown, so a later time scale of 1 can only have been set by
        // the layer.
        device.timeScale = 0;
        VyrSettingLayer::Show(resumes);
        wait();
    }
    /// Read from the store, not from memory.
    static Common::SettingSaveData saved() { return UserDataManager().settingSaveData; }
    // Taps the track at a share from 0 to 1 of its length. The inset at both ends is not part of
    // the track and is taken off first; the offset counts from the middle, so on a track 200 wide
    // a share of 0.7 lands 40 right of centre.
    static void slide(std::string_view slider, float share) {
        const float width = component<Rect>(slider).size().x - 2 * component<Slider>(slider).inset;
        hand::tap(middle(slider) + Vec2{(share - 0.5f) * width, 0});
    }

    Phone phone;
};

// Stands in for a running fight and counts how often its sticks are rebuilt.
struct CountedFight : IGameBegin {
    int rebuilds = 0;
    void SetJoystick() override { ++rebuilds; }
    void ReEnter() override {}
};

}  // namespace

TEST_F(Settings, EveryChangeIsInEffectAndSavedWhileTheDialogIsStillOpen) {
    open();
    slide("Music/Slider", 0.7f);
    EXPECT_EQ(text("Music/Value"), "70%");
    // Drops earlier sounds, so that the one counted below comes from the next slide.
    the<Sound>().forgetPlayed();
    // Volumes are kept in tenths: 0.32 becomes 0.3 in the audio manager, 3 in the store and "30%"
    // on screen.
    slide("Effects/Slider", 0.32f);
    EXPECT_THAT(the<Sound>().played(), SizeIs(1)) << "a sample of the new volume";
    EXPECT_FLOAT_EQ(Audio::AudioManager::Instance().GetAudioVolume(), 0.3f);
    tap("FrameRate/120");
    tap("Tabs/More");
    tap("More/Ads");

    EXPECT_EQ(saved().bgmVolume, 7);
    EXPECT_EQ(saved().audioVolume, 3);
    EXPECT_FALSE(saved().adsOn);
    EXPECT_EQ(FrameRateManager::GetInstance().targetFrameRate(), 120);

    tap("Panel/Main");
    // The event gives the effects volume, 3, before the music volume, 7.
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("Sound_set"), HasSubstr("enter_type=e_3,7"))));
    open();
    EXPECT_EQ(text("Effects/Value"), "30%");
    EXPECT_TRUE(component<Toggle>("FrameRate/120").value);
    tap("Tabs/More");
    EXPECT_TRUE(shown("Ads/Off"));
    EXPECT_FALSE(shown("Ads/On"));
}

TEST_F(Settings, SavingAndClosingBothResumeTimeUnlessThePlayerHadPaused) {
    for (const char* const button : {"Panel/Main", "Panel/Close"}) {
        for (const bool resumes : {true, false}) {
            open(resumes);
            tap(button);
            EXPECT_FALSE(shown("Setting Layer"));
            EXPECT_EQ(device.timeScale, resumes ? 1 : 0) << button;
        }
    }
}

TEST_F(Settings, DecliningTheRestartBringsTheOldLanguageBackAndKeepsTheGameStopped) {
    open();
    tap("Tabs/Language");
    tap("Language/Japanese");
    // The language is stored and shown before the question about the restart is answered, so
    // declining has to undo both.
    EXPECT_EQ(saved().language, "Japanese");
    EXPECT_EQ(text("Panel/Title"), "設定");
    tap("Panel/Close");
    tap("Answers/No");

    EXPECT_EQ(the<Language>().name(), "English");
    EXPECT_EQ(saved().language, "English");
    EXPECT_TRUE(component<Toggle>("Language/English").value);
    // The layer was opened with resumes set, so a time scale of 0 shows that No leads back to the
    // settings instead of leaving them.
    EXPECT_EQ(device.timeScale, 0);
}

TEST_F(Settings, ANewLanguageRebuildsTheMenus) {
    open();
    tap("Tabs/Language");
    tap("Language/Russian");
    tap("Panel/Main");
    tap("Answers/Yes");

    EXPECT_FALSE(shown("Setting Layer"));
    EXPECT_EQ(text("Modes/Fight"), "В бой");
    EXPECT_EQ(device.timeScale, 1);
    EXPECT_THAT(phone.events(), Contains(StartsWith("language_type language_id=L_Russian enter_type=")));
}

TEST_F(Settings, AnotherHandRebuildsTheSticksOfARunningFightOnce) {
    CountedFight fight;
    // The controller is given the address of a local, so it is reset below, before the test ends
    // and the fight goes out of scope.
    TwoHandController::GetInstance().gameBegin = &fight;
    open();
    // Opening the dialog must not rebuild anything; only the changed hand may.
    EXPECT_EQ(fight.rebuilds, 0);
    tap("Tabs/Controls");
    tap("Controls/Right");
    TwoHandController::GetInstance().gameBegin = nullptr;

    EXPECT_EQ(fight.rebuilds, 1);
    EXPECT_EQ(saved().controllerType, ControllerType::RightHand);
    EXPECT_FALSE(saved().isLeftCtrl);
    EXPECT_FALSE(GameManager::Instance().LeftUser);
}

TEST_F(Settings, TwoPeopleInAFightHaveNoControlsToChoose) {
    // The duel type alone does not remove the tab. It goes only when two people are also in the
    // duel scene, so the dialog is opened in both places.
    GameManager::Instance().duelType = Duel::DuelType::Two;
    open();
    EXPECT_TRUE(shown("Tabs/Controls")) << "in the menus";

    the<Scenes>().loadNow("duel");
    wait();
    open();
    EXPECT_FALSE(shown("Tabs/Controls"));
}

TEST_F(Settings, OnlyLinksThatExistHaveAButtonAndEveryTabKeepsTheLook) {
    // Only the video link is delivered, so the community button must be missing while the video
    // button works.
    Common::RemoteConfigManager::GetInstance().delivered["YoutubeUrl"] = "https://example.org/videos";
    open();
    for (const char* const tab : {"Tabs/Language", "Tabs/Controls", "Tabs/More"}) {
        tap(tab);
        EXPECT_THAT(look::problems(object("Setting Layer")), IsEmpty()) << tab;
    }
    EXPECT_FALSE(shown("Links/Community"));
    tap("Links/Videos");
    EXPECT_THAT(the<Links>().opened(), ElementsAre("https://example.org/videos"));
    // The read-out is still hidden after this first tap; the six that follow bring the count to
    // seven and show it.
    tap("More/About");
    EXPECT_FALSE(shown("ReadOut"));
    for (int more = 0; more < 6; ++more) tap("More/About");
    EXPECT_THAT(text("ReadOut"), StartsWith("RemoteConfig:[30,1,30],IntAdsCd:90, "));
}
