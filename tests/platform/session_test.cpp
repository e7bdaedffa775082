/*
 * Plays stretches of a session on the fake phone and checks what the phone, the saved state and
 * the progress have recorded afterwards. Three tests first load a reduced start scene through
 * startGame; the others build a single component or call the managers directly. Time passes in two
 * ways: device.run goes through frames, so that ads and callbacks can proceed, while wait skips
 * minutes or days in one frame. Errors logged on purpose have to be taken from the device before
 * the test ends.
 */
#include "engine/services/http.h"
#include "engine/services/language.h"
#include "framework/components/fps_display.h"
#include "framework/start/game_entry.h"
#include "platform/account/cloud_account.h"
#include "platform/account/comment_manager.h"
#include "platform/ads/ad_manager_extend.h"
#include "platform/analytics/business_track_event.h"
#include "platform/analytics/stat_util.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/config/configuration.h"
#include "platform/developer/gm_manager.h"
#include "platform/platform_test.h"

namespace CommentManager = Common::CommentManager;

namespace {

class Session : public PlatformTest {
protected:
    /// With the start scene as it ships, less the objects of higher rooms.
    void startGame() {
        const std::set<std::string> own{"GameEntry", "GMManager", "Init"};
        const engine::Json shipped = engine::Json::fromFile(device.assetFile("Scenes/Start.json"));
        engine::Json children;
        // Looks at the direct children of the scene alone; one that is kept comes along whole,
        // with its own subtree and in the shipped order.
        for (const engine::Json& child : shipped.at("children").items()) {
            if (own.contains(platform::textOf(child.find("name")))) children.push(child);
        }
        // Has to come before loadNow, so that the scene is built from the reduced text.
        the<engine::Templates>().define("Scenes/Start",
                                        engine::Json().set("name", "Start").set("children", children).dump());
        the<engine::Scenes>().loadNow("Start");
        // After these 3.1 seconds of frames, whatever the scene does at its start is already on
        // record when the test goes on.
        device.run(3.1f);
    }
};

}  // namespace

TEST_F(Session, ThePhoneHasAllEventsOfAPlayedSessionInOrder) {
    // Installed before the game starts, so that requests made during the start count as well.
    // ADD_FAILURE lets the lambda go on to return a value, which the fatal assertions would not
    // allow here.
    the<engine::Http>().replace([](const engine::HttpRequest& request) {
        ADD_FAILURE() << "contacted " << request.url;
        return engine::HttpResponse();
    });
    phone.ads = Phone::Ad::picture;
    auto& ads = Ad::AdManagerMax::getInstance();
    auto& milestones = BusinessTrackEvent::instance();
    startGame();
    platform::configuration().AddCustomData("StandInInterstitials", true);
    milestones.OnInit();
    EXPECT_EQ(Common::StatUtil::firstLauch(), 1);

    // Free gold for a video, a weapon for the gold, and twenty minutes of duels until an interstitial comes.
    ads.onAdRewarded.add(&listening, [&] {
        // The name given here comes back as enter_type in the gt_ad_reward event below.
        StatUtilEvent::OnEventAdReward("chest_freecoin");
        milestones.OnEventGetGoldByAds();
    });
    // Fatal, because the reward events expected later depend on this video. Its reward arrives
    // during the four seconds of frames that follow.
    ASSERT_TRUE(ads.showRewardVideo(Ad::AdConfig::AD_ID_REWARD));
    device.run(4);
    StatUtilEvent::OnEventWeaponBuy(8, true);
    milestones.OnEventBuyWeaponByGold();
    // The play time is reported before the ad is asked for, which is why TF_playtime_20 stands
    // ahead of the interstitial's events in the list.
    const auto endRound = [&] {
        milestones.OnEventPlayTime();
        Ad::AdManagerExtend::shownFullScreenVideoWithGameEnd([&](bool shown) {
            // The first endRound, a few seconds into the session, ends here: the list below holds
            // the events of one interstitial, although two rounds are finished.
            if (!shown) return;
            StatUtilEvent::OnEventAdInt("solo_over");
            milestones.OnEventShowAds();
        });
        device.run(4);
    };
    endRound();
    // One frame of 1200 seconds, which is the twenty minutes that TF_playtime_20 reports.
    wait(20 * 60);
    endRound();
    component().GotoReview(5);

    // ElementsAre also fails on an extra event, so the list is complete. The figures l_7, exp_40,
    // g_300 and weapon_num=12 come from FakeProgress, and W_8 from the weapon bought above.
    EXPECT_THAT(phone.events(),
                ElementsAre("gt_1_startup", "SupportASTC", "gt_ad_showreward ad_type=banner",
                            "gt_ad_reward weapon_num=12 enter_type=chest_freecoin param1=p_200", "TF_adreward_freecoin",
                            "weapon_buy grade_num=l_7 exp_num=exp_40 gold_num=g_300 enter_type=e_1 weapon_num=W_8",
                            "TF_weaponbuy_1", "TF_playtime_20", "hp_sdk_ad_toshow ad_type=fullScreenVideo",
                            "ad_int weapon_num=12 enter_type=solo_over param1=p_200", "TF_adintcompleted_1"));
    EXPECT_THAT(phone.actions(), ElementsAre("GotoReview 5"));
}

TEST_F(Session, AnErrorIsReportedOnceAlsoWhileTheLogGateIsOpen) {
    startGame();
    VyrGameEntryBase::VyrConfig()->AddCustomData("ShowAllLog", true);
    // Drops what the start has sent, so that takeCalls below shows just the calls caused by the
    // error.
    phone.forget();
    engine::logError("Broken: badly");
    device.run(0.1f);
    // The error was intended; left in the device, it would fail the test when the device is
    // destroyed.
    device.takeErrors();
    // With the gate open the error also passes as an ordinary log call, yet there is a single
    // logException.
    EXPECT_THAT(takeCalls(), ElementsAre(EndsWith(".customMethod('LogNormal', '')"),
                                         "org/limberjacks/game/BaseBridge.logException(object)"));
}

TEST_F(Session, TheDeveloperSwitchesShipOff) {
    // Starts as true, so that a switch which wrote its own "off" into the saved state would be
    // noticed.
    saved.noAds = true;
    startGame();
    // Without the component in the scene, the checks for missing effects would prove nothing.
    ASSERT_TRUE(the<engine::Scenes>().findFirst<GMManager>());
    EXPECT_THAT(progress.grants, IsEmpty());
    EXPECT_THAT(fight.settings, IsEmpty());
    EXPECT_TRUE(saved.noAds);
}

TEST_F(Session, TheDeveloperSwitchesSetUpATester) {
    device.build(R"({"name": "GM", "components": [{"type": "GMManager", "isTest": true, "level": 9, "allSkin": true,
        "allMap": true, "allWeapon": true, "AllFrameAndPendant": true, "money": 500, "passLevel": 3, "isMap": true,
        "langue": 4, "FPS": true, "banADS": true}]})");
    device.run(0.1f);
    // The order is that of the component's own calls and not that of the JSON above, where the
    // frames come before the money.
    EXPECT_THAT(progress.grants,
                ElementsAre("grade 9", "skins", "maps", "weapons", "gold 500", "chapters 3", "frames"));
    using enum GameSettingType;
    // Gravity and Hurt are not mentioned in the JSON and are still written, as false.
    EXPECT_THAT(fight.settings, ElementsAre(Pair(Gravity, false), Pair(Map, true), Pair(Hurt, false)));
    EXPECT_EQ(the<engine::Language>().name(), "Japanese");
    EXPECT_TRUE(the<engine::Scenes>().kept().below<FPSDisplay>());
    EXPECT_TRUE(saved.noAds);
}

TEST_F(Session, TheRatingPromptWaitsAfterAWinAndAfterLater) {
    device.run(1);
    EXPECT_TRUE(CommentManager::canComment());
    // winTime gives a reference, so this assignment moves the last win to the present moment.
    CommentManager::winTime() = float(device.time());
    // At 29 seconds after the win the prompt is still held back and at 30.1 it is free, which puts
    // the limit between the two.
    device.run(29);
    EXPECT_FALSE(CommentManager::canComment());
    device.run(1.1f);
    EXPECT_TRUE(CommentManager::canComment());

    constexpr float threeDays = 3 * 24 * 60 * 60;
    // Each pass postpones once and then checks both sides of the three days, 259200 seconds: at
    // 259199 the prompt is refused, and two seconds later the next pass expects it again. The
    // third postponement counts as having commented.
    for (int choice = 1; choice <= 3; ++choice) {
        EXPECT_TRUE(CommentManager::canShowComment());
        CommentManager::laterComment();
        EXPECT_EQ(CommentManager::hasCommented(), choice == 3);
        wait(threeDays - 1);
        EXPECT_FALSE(CommentManager::canShowComment());
        wait(2);
    }
}

TEST_F(Session, SigningInSucceedsButSignsNobodyIn) {
    Texts heard;
    auto& account = ServerManagerEditor::Instance();
    account.Authenticate([&](bool success) { heard.push_back(success ? "yes" : "no"); },
                         [&] { heard.push_back("loaded"); }, [] { FAIL(); });
    // Missing callbacks have to be accepted; the list checked below shows that this call adds
    // nothing to it.
    account.Authenticate(nullptr, nullptr, nullptr);
    EXPECT_THAT(heard, ElementsAre("yes", "loaded"));
    EXPECT_FALSE(account.Authenticated());
}
