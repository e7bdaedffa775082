// The start scene as it ships, with every room behind it.
#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "engine/draw/canvas.h"
#include "engine/sound/sound.h"
#include "engine/visual/pictures.h"
#include "engine/window/snapshot.h"
#include "platform/ads/ad_manager_max.h"
#include "support/device_test.h"
#include "support/phone.h"
#include "ui/rehearsal/rehearsal.h"

using engine::the;
using testing::ElementsAre;

namespace {

struct StartUp : DeviceTest {
    Phone phone;
    UserDataManager& user = UserDataManager::GetInstance();
};

TEST_F(StartUp, TheSavedVolumesAndSwitchesHoldFromTheTitleOn) {
    struct Case {
        bool music;
        bool effects;
        float musicVolume;
        float effectVolume;
    };
    // A saved step of 3 becomes a volume of 0.3 and 8 becomes 0.8. A switch that is off gives 0
    // and leaves the saved step alone.
    for (const Case& saved : {Case{true, true, 0.3f, 0.8f}, {false, true, 0, 0.8f}, {true, false, 0.3f, 0}}) {
        // Each case gets its own device, and the settings are fetched after it exists, so nothing
        // carries over from the case before.
        TestDevice launch;
        Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
        settings.bgmVolume = 3;
        settings.audioVolume = 8;
        settings.bgmOn = saved.music;
        settings.audioOn = saved.effects;
        the<engine::Scenes>().loadNow("Start");
        launch.run(0.1f);
        EXPECT_FLOAT_EQ(the<engine::Sound>().musicVolume, saved.musicVolume);
        EXPECT_FLOAT_EQ(the<engine::Sound>().effectVolume, saved.effectVolume);
    }
}

TEST_F(StartUp, ANewPlayerLandsInTheTutorial) {
    ui::runStartUp();
    EXPECT_EQ(the<engine::Scenes>().name(), "Guide");
    // The list is exact: an extra event, a missing one or another order fails.
    EXPECT_THAT(phone.eventNames(), ElementsAre("gt_1_startup", "SupportASTC", "language_type", "gt_5_loadingclose"));
}

TEST_F(StartUp, TheTitleWarmsTheHomePageWithoutWakingIt) {
    the<engine::Scenes>().loadNow("Start");
    engine::draw::Canvas canvas;
    // The first frame loads what the title itself draws, so growth after this point comes from
    // something else.
    engine::composeFrame(canvas);
    const std::size_t forTitle = the<engine::Pictures>().bytes();
    const auto events = phone.eventNames();
    const auto behaviours = the<engine::Scenes>().findAll<engine::Behaviour>();

    // Frames are composed without running the device. Pictures of the home page may load
    // meanwhile, but no event may be sent and no behaviour may join the scene, as would happen if
    // the page were really opened.
    for (int frame = 0; frame < 5; ++frame) engine::composeFrame(canvas);
    EXPECT_GT(the<engine::Pictures>().bytes(), forTitle);
    EXPECT_EQ(phone.eventNames(), events);
    EXPECT_EQ(the<engine::Scenes>().findAll<engine::Behaviour>(), behaviours);
}

TEST_F(StartUp, WhoeverKnowsTheGameLandsInTheMenusWithMapsAndAdsReady) {
    // This flag alone decides between the tutorial and the menus in these tests.
    user.isGuideFinished = true;
    ui::runStartUp();
    EXPECT_EQ(the<engine::Scenes>().name(), "Main");
    EXPECT_EQ(phone.eventNames().back(), "gt_7_homepagefinish");

    ui::loadEmptyMenus();  // so that no page asks for the maps first
    device.run(0.1f);
    // With empty menus on screen, the maps and the advertisement can only have been made ready by
    // the start-up itself.
    EXPECT_THAT(user.unlockMapList, testing::Not(testing::IsEmpty()));
    EXPECT_TRUE(Ad::AdManagerMax::getInstance().interstitialAdDisplayCondition);
}

}  // namespace
