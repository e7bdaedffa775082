/*
 * Checks on a screen how ads, sharing and signing in behave where no real service answers. The
 * fixture writes the outcome of each ad into one list, so that the tests can check both results
 * and their order. One group of tests uses the component that the device has by default; the other
 * puts in a component with a plain platform interface, where ads are either watched at once or
 * shown as a view that the configuration offers. Such a view has to be offered before InitSdk is
 * called.
 */
#include "engine/services/desktop.h"
#include "platform/ads/ad_manager_max.h"
#include "platform/bridge/handset.h"
#include "platform/component/platform_component_base.h"
#include "platform/config/configuration.h"
#include "platform/reachability.h"
#include "support/screen_test.h"

using namespace VyrFramework::Runtime;
using namespace testing;
using Ad::AdConfig::AD_ID_FULL_SCREEN;
using Ad::AdConfig::AD_ID_REWARD;
using engine::the;

namespace {

class AdsOnScreen : public ScreenTest {
protected:
    AdsOnScreen() {
        Ad::AdManagerMax::getInstance().onAdRewarded.add(nullptr, [this] { heard.push_back("rewarded"); });
        Ad::AdManagerMax::getInstance().onAdRewardFail.add(nullptr, [this] { heard.push_back("failed"); });
    }

    static bool askForVideo() { return Ad::AdManagerMax::getInstance().showRewardVideo(AD_ID_REWARD); }
    // The outcome is told twice: the returned value says whether the ad was accepted, and the
    // callback notes whether it was shown. A refusal calls back too, with false.
    bool askForInterstitial() {
        const auto note = [this](bool wasShown) { heard.push_back(wasShown ? "shown" : "not shown"); };
        return Ad::AdManagerMax::getInstance().shownFullScreenVideo(AD_ID_FULL_SCREEN, note);
    }

    std::vector<std::string> heard;
};

using StandIn = AdsOnScreen;

// Replaces the platform object alone; the rest of the component's behaviour is that of the base
// class.
struct ComponentWithoutJava : PlatformComponentBase {
    std::unique_ptr<VyrPlatformInterface> InitPlatform() override { return std::make_unique<VyrPlatformInterface>(); }
};

class WithoutJava : public AdsOnScreen {
protected:
    // Adds a switched-on entry to the shared ad configuration. The tests call this before InitSdk.
    static void offerNode(const std::string& flag) {
        platform::configuration().adConfig.push_back({.m_Name = flag, .mBoolValue = true});
    }

    // The base constructor has already attached its listeners to the ad manager by the time this
    // component is put in place.
    PlatformComponentBase& gateway = device.provide<PlatformComponentBase, ComponentWithoutJava>();
};

}  // namespace

TEST_F(StandIn, AVideoPaysAtItsEndAlsoInAPauseAndAcrossScenes) {
    // Stops the game's time, so the video can end only if it counts real time.
    device.timeScale = 0;
    ASSERT_TRUE(askForVideo());
    wait(1);
    // Changes the scene in the middle of the video; the title and hint checked below have to
    // survive that.
    the<engine::Scenes>().loadNow("");
    // After 2.5 seconds in all the video is still unpaid, and one second later it has paid, so its
    // end lies between 2.5 and 3.5 seconds.
    wait(1.5f);
    EXPECT_EQ(text("Title"), "Advertisement");
    EXPECT_TRUE(shown("RewardHint"));
    EXPECT_THAT(heard, IsEmpty());
    wait(1);
    EXPECT_THAT(heard, ElementsAre("rewarded"));
    EXPECT_FALSE(shown("AdPicture"));
}

TEST_F(StandIn, AVideoCoversTheScreenAndPaysNothingWhenClosed) {
    // A page over the whole screen with a button in its middle. The button is renamed to "Beneath"
    // so that the tap on "Close" finds the one that belongs to the ad.
    device.build(
        R"({"name": "Page", "rect": {"left": 0, "right": 0, "top": 0, "bottom": 0}, "components": [{"type": "Canvas"}],
        "children": [{"template": "UI/Piece/CloseButton", "name": "Beneath", "rect": {"x": 0, "y": 0}}]})");
    askForVideo();
    wait();
    EXPECT_FALSE(reachable("Beneath"));
    tap("Close", 4);
    // Closing early reports a failure and no reward.
    EXPECT_THAT(heard, ElementsAre("failed"));
    EXPECT_TRUE(reachable("Beneath"));
}

TEST_F(StandIn, HasNoInterstitialsUnlessItIsAskedTo) {
    // A long time without ads, so that the distance between interstitials cannot be the reason for
    // the refusal.
    device.frame(1000);
    EXPECT_FALSE(askForInterstitial());
    EXPECT_TRUE(askForVideo());
}

TEST_F(StandIn, InterstitialsKeepTheirDistanceAndCountAsShownWhenClosed) {
    platform::configuration().AddCustomData("StandInInterstitials", true);
    // Refused after 89 seconds and accepted after 91, so the first interstitial becomes due in
    // between.
    device.frame(89);
    EXPECT_FALSE(askForInterstitial());
    device.frame(2);
    ASSERT_TRUE(askForInterstitial());
    wait();
    EXPECT_FALSE(shown("RewardHint"));
    tap("Close");
    // The distance counts afresh from the interstitial just shown, so asking again straight away
    // is refused.
    EXPECT_FALSE(askForInterstitial());
    EXPECT_THAT(heard, ElementsAre("not shown", "shown", "not shown"));
}

TEST_F(StandIn, OfflineThereAreNoAds) {
    device.frame(100);
    the<platform::Reachability>().kind = platform::Reachability::Kind::none;
    EXPECT_FALSE(askForVideo() || askForInterstitial());
}

TEST_F(StandIn, SharingAndSigningInAnswerLater) {
    the<platform::Handset>().share(
        "join me", [this](platform::ShareResult, const std::string& target) { heard.push_back(target); });
    PlatformComponentBase::Instance().Login(
        [this](const VyrNetLoginData* user) { heard.push_back(user ? "somebody" : "nobody"); }, 1);
    // Neither callback may run inside the call that was given it; both come with the frames of the
    // wait.
    EXPECT_THAT(heard, IsEmpty());
    wait();
    EXPECT_THAT(heard, ElementsAre("clipboard", "nobody"));
    EXPECT_EQ(the<engine::Clipboard>().text(), "join me");
}

TEST_F(WithoutJava, AVideoWithoutAViewIsWatchedAtOnceAndTheDeviceSignsIn) {
    ASSERT_TRUE(askForVideo());
    // Far shorter than the roughly three seconds of the video with a picture.
    wait(0.04f);
    // There is no wait after this call, so the callback has to run inside it. It reads the user
    // without a check, since here a user is expected, with the device's id as openid.
    gateway.Login([this](const VyrNetLoginData* user) { heard.push_back(user->openid); }, 1);
    EXPECT_THAT(heard, ElementsAre("rewarded", gateway.IDFV()));
}

TEST_F(WithoutJava, AVideoViewWaitsForItsButtonEachTime) {
    offerNode("CanShowVideoView");
    gateway.InitSdk(0);
    // The counter is also the number of rewards expected before the tap: none in the first pass,
    // one in the second. Each tap adds one.
    for (std::size_t watched = 0; watched < 2; ++watched) {
        askForVideo();
        wait();
        EXPECT_EQ(text("Node/Text"), "AT_RewardVideo");
        EXPECT_THAT(heard, SizeIs(watched));
        tap("CloseButton");
    }
    EXPECT_THAT(heard, ElementsAre("rewarded", "rewarded"));
    EXPECT_FALSE(shown("Node"));
}

TEST_F(WithoutJava, ABannerAskedForTooEarlyCanStillBeCalledOff) {
    constexpr AdsType banner = AdsType::AT_Banner_Bottom;
    offerNode("CanShowBannerView");
    gateway.InitSdk(0);
    EXPECT_FALSE(gateway.CheckConfigAd(banner, "bn_001"));
    // Asked for twice while the banner is not ready. The single close that follows has to cancel
    // both requests, or the banner would appear during the wait.
    gateway.ShowConfigAd(banner, "bn_001", nullptr);
    gateway.ShowConfigAd(banner, "bn_001", nullptr);
    gateway.CloseConfigAd(banner, "bn_001");
    wait();
    EXPECT_FALSE(shown("Node") || gateway.BannerIsShowed);

    gateway.ShowConfigAd(banner, "bn_001", [this](const VyrAdData& result) { heard.push_back(result.mPlaceId); });
    wait();
    EXPECT_TRUE(shown("Node") && gateway.BannerIsShowed);
    EXPECT_THAT(heard, ElementsAre("bn_001"));
    // With 0 as its argument this call takes a visible banner away again.
    gateway.LoadConfigAd(banner, 0);
    EXPECT_FALSE(shown("Node") || gateway.BannerIsShowed);
}
