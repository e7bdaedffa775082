/*
 * Checks the ad manager against a simulated phone whose answer a test chooses through phone.ads or
 * sends itself with endAd. Results come back as short texts in heard: reward videos through the
 * two listeners of the fixture, interstitials through the callback made by note(). Answers arrive
 * when the device runs, so take() lets a little time pass before it hands over the list and
 * empties it. Where a test reads heard directly, the result has to come within the call itself.
 */
#include "engine/storage/preferences.h"
#include "platform/ads/ad_manager_extend.h"
#include "platform/game/screens.h"
#include "platform/platform_test.h"

using enum CallBackStatus;
using Ad::AdConfig::AD_ID_FULL_SCREEN;
using Ad::AdConfig::AD_ID_REWARD;

namespace {

class Ads : public PlatformTest {
protected:
    Ads() {
        ads.onAdRewarded.add(&listening, [this](const auto& e) { heard.push_back("rewarded " + e.placementId); });
        ads.onAdRewardFail.add(&listening, [this](const auto& e) { heard.push_back("failed " + e.placementId); });
    }

    Ad::InterstitialCallback note(std::string who) {
        return [this, who](bool shown) { heard.push_back(who + (shown ? " shown" : " not shown")); };
    }

    Texts take() {
        device.run(0.1f);
        return std::exchange(heard, {});
    }

    Ad::AdManagerMax& ads = Ad::AdManagerMax::getInstance();
    Texts heard;
};

}  // namespace

TEST_F(Ads, EachAnswerOfThePhoneReachesWhoAsked) {
    // An ad that is not ready leaves no event, and only the interstitial's callback hears of it;
    // for the video the returned false is the whole answer.
    const struct {
        Phone::Ad answer;
        bool accepted;
        Texts video, interstitial;
    } cases[] = {
        {Phone::Ad::watched, true, {"rewarded rv_02"}, {"a shown"}},
        {Phone::Ad::closed, true, {"failed rv_02"}, {"a not shown"}},
        {Phone::Ad::failed, true, {"failed rv_02"}, {"a not shown"}},
        {Phone::Ad::notReady, false, {}, {"a not shown"}},
    };
    for (const auto& one : cases) {
        phone.ads = one.answer;
        phone.forget();
        EXPECT_EQ(ads.showRewardVideo(AD_ID_REWARD), one.accepted);
        EXPECT_EQ(take(), one.video);
        EXPECT_EQ(ads.shownFullScreenVideo(AD_ID_FULL_SCREEN, note("a")), one.accepted);
        EXPECT_EQ(take(), one.interstitial);
        const Texts events{"gt_ad_showreward ad_type=banner", "hp_sdk_ad_toshow ad_type=fullScreenVideo"};
        EXPECT_EQ(phone.events(), one.accepted ? events : Texts());
    }
}

TEST_F(Ads, WithoutAdsEverythingSucceedsAtOnceAndThePhoneHearsNothing) {
    saved.noAds = true;
    EXPECT_TRUE(ads.showRewardVideo(AD_ID_REWARD));
    EXPECT_TRUE(ads.shownFullScreenVideo(AD_ID_FULL_SCREEN, note("a")));
    Ad::AdManagerExtend::shownFullScreenVideoWithGameEnd(note("end"));
    EXPECT_THAT(heard, ElementsAre("rewarded rv_02", "a shown", "end not shown"));
    EXPECT_THAT(takeCalls(), IsEmpty());
}

TEST_F(Ads, ALateAnswerStillPaysAndWrongOnesDoNot) {
    // 45 seconds outlast the 30 for which a pending ad locks the others; the reward is still paid,
    // and only once.
    phone.adSeconds = 45;
    ads.showRewardVideo(AD_ID_REWARD);
    // None of these four is a result: shown, clicked, another placement, and a status sent as text
    // instead of as a number.
    phone.endAd(CALL_AD_SHOW);
    phone.endAd(CALL_AD_CLICK);
    phone.side.send("OnVideoAdReward", R"({"mType":4,"mStatus":1,"mPlaceId":"another"})");
    phone.side.send("OnVideoAdReward", R"({"mType":4,"mStatus":"1","mPlaceId":"rv_02"})");
    EXPECT_THAT(take(), IsEmpty());
    wait(45);
    phone.endAd();
    EXPECT_THAT(take(), ElementsAre("rewarded rv_02"));
}

TEST_F(Ads, AMissingAnswerLocksAdsForThirtySeconds) {
    phone.ads = Phone::Ad::silent;
    ads.shownFullScreenVideo(AD_ID_FULL_SCREEN, note("old"));
    wait(29);
    // Still locked after 29 seconds, so this fails without reaching the phone, where shownAds
    // stays at 1. The banner further down ignores the lock.
    ads.showRewardVideo(AD_ID_REWARD);
    EXPECT_THAT(take(), ElementsAre("failed rv_02"));
    EXPECT_THAT(phone.shownAds, SizeIs(1));

    component().ShowConfigAd(AdsType::AT_Banner_Bottom, "bn_001", nullptr);
    EXPECT_THAT(phone.shownAds, SizeIs(2));
    wait(1);
    // 29 seconds, 0.1 from take() and 1 more are past 30, so the lock is gone. The old callback is
    // kept nonetheless, and one answer serves both, newest first.
    ads.shownFullScreenVideo(AD_ID_FULL_SCREEN, note("new"));
    phone.endAd();
    EXPECT_THAT(take(), ElementsAre("new shown", "old shown"));
}

TEST_F(Ads, ARefusedSecondInterstitialAnswersBothRequests) {
    ads.shownFullScreenVideo(AD_ID_FULL_SCREEN, note("first"));
    ads.shownFullScreenVideo(AD_ID_FULL_SCREEN, note("second"));
    EXPECT_THAT(take(), ElementsAre("second not shown", "first not shown"));
}

TEST_F(Ads, AResultCallbackCanAskForTheNextVideo) {
    ads.onAdRewarded.add(&listening, [this] {
        // The fixture's listener has run before this one, so the size is 1 after the first reward
        // and 2 after the second, which ends the chain.
        if (heard.size() == 1) ads.showRewardVideo(AD_ID_REWARD);
    });
    ads.showRewardVideo(AD_ID_REWARD);
    EXPECT_THAT(take(), ElementsAre("rewarded rv_02", "rewarded rv_02"));
}

TEST_F(Ads, AnInterstitialCallbackThatAsksAgainWaitsForItsOwnAd) {
    phone.ads = Phone::Ad::silent;
    ads.shownFullScreenVideo(AD_ID_FULL_SCREEN, note("old"));
    wait(31);
    ads.shownFullScreenVideo(AD_ID_FULL_SCREEN,
                             [this](bool) { ads.shownFullScreenVideo(AD_ID_FULL_SCREEN, note("again")); });
    // This answer runs the waiting callbacks. The one that asks again must not have its new
    // callback used up by the same answer, so "again" is heard only after the next endAd.
    phone.endAd(CALL_FALIED);
    EXPECT_THAT(take(), ElementsAre("old not shown"));
    phone.endAd();
    EXPECT_THAT(take(), ElementsAre("again shown"));
}

TEST_F(Ads, TheGameEndInterstitialSparesTheFirstRoundAndNamesItsMode) {
    struct Recording : platform::Screens {
        Texts opened;
        // The callback is dropped, which is why "later" is never heard.
        void showPlayAdsView(Text id, Ad::InterstitialCallback, Text scene, int enterType, int position) override {
            opened.push_back(id + " " + scene + " " + std::to_string(enterType) + " " + std::to_string(position));
        }
    };
    auto& screens = device.provide<platform::Screens, Recording>();
    using enum Duel::DuelType;
    for (const auto type : {One, Two, Level, Rank, TeamBattle, Fusion}) {
        saved.game.type = type;
        Ad::AdManagerExtend::shownFullScreenVideoWithGameEnd(note("later"));
    }
    // In the first round no view opens and the callback gets false at once.
    saved.game.round = 1;
    Ad::AdManagerExtend::shownFullScreenVideoWithGameEnd(note("first"));
    EXPECT_THAT(heard, ElementsAre("first not shown"));
    EXPECT_THAT(screens.opened,
                ElementsAre("cp_001 int_1player_over 2 1", "cp_001 int_2player_over 2 2", "cp_001 int_level_over 2 3",
                            "cp_001 int_rank_over 2 4", "cp_001 int_team_over 2 5", "cp_001  2 0"));
}

TEST_F(Ads, ThePacingRecordKnowsTheFirstLaunchAndWatchedVideos) {
    ads.init();
    EXPECT_EQ(ads.interstitialAdDisplayCondition->ToString(), "Ads conditions set to: 0/90/3");
    ads.init();
    EXPECT_EQ(ads.interstitialAdDisplayCondition->ToString(), "Ads conditions set to: 90/90/3");

    const std::int64_t started = ads.interstitialAdDisplayCondition->lastInterstitialTime();
    wait(10);
    ads.shownFullScreenVideo(AD_ID_FULL_SCREEN, nullptr);
    take();
    EXPECT_FALSE(the<engine::Preferences>().has("Tolvaner.Interstitial.FirstAppLaunch"));
    // An interstitial leaves the key unset; a watched video is what writes it.
    ads.showRewardVideo(AD_ID_REWARD);
    take();
    EXPECT_TRUE(the<engine::Preferences>().has("Tolvaner.Interstitial.FirstAppLaunch"));
    // Only 0.1 seconds passed between the two ads, which whole seconds do not show, so both stamps
    // are ten after init().
    EXPECT_EQ(ads.interstitialAdDisplayCondition->lastInterstitialTime(), started + 10);
    EXPECT_EQ(ads.interstitialAdDisplayCondition->lastRewardedVideoTime(), started + 10);
}
