/*
 * Drives the platform component's banner stack and checks which show and close requests reach
 * Java. The fixture plays the Java side: it answers readiness from `ready` and writes other
 * requests to `sent`, which take() empties, so each expectation covers only what was sent since
 * the last. Status reports travel the other way, through Receive().
 */
#include "platform/platform_test.h"

namespace {

constexpr AdsType bottom = AdsType::AT_Banner_Bottom;
constexpr AdsType native = AdsType::AT_NativeBanner;

class Banners : public PlatformTest {
protected:
    Banners() {
        stack.SetChangeBannerCpPlaceId("bottom", "native");
        phone.side.script = [this](const platform::JavaCall& call) -> std::optional<platform::JavaValue> {
            if (call.arguments.empty()) return std::nullopt;
            const auto ad = VyrModelBase::Create<AdParam>(std::get<std::string>(call.arguments[0]));
            // Readiness questions are answered but not recorded, so the expected lists hold shows
            // and closes alone.
            if (call.method == "CheckConfigAd") return ready.contains(ad->mType);
            const bool isShow = call.method == "ShowConfigAd";
            sent.push_back(isShow ? "show " + ad->mCpPlaceId + " " + std::to_string(ad->mStage)
                                  : "close " + ad->mCpPlaceId);
            return platform::JavaValue();
        };
    }

    /// The form's id is also its stage, so a show tells for whom it was sent.
    void open(int form, AdsType kind) { stack.ShowBottomBanner(form, kind, "scene", 0, 0, form); }
    Texts take() { return std::exchange(sent, {}); }
    void report(AdsType kind, CallBackStatus status) {
        stack.Receive("AdStatusListen", VyrModelBase::Serialization(VyrAdData::Of(kind, status)));
    }

    // The game's own component drops the banners' status.
    PlatformComponentBase& stack = device.provide<PlatformComponentBase>();
    std::set<AdsType> ready{bottom, native};
    Texts sent;
};

}  // namespace

TEST_F(Banners, ClosingAFormRestoresTheBannerBelow) {
    open(1, bottom);
    open(2, bottom);
    open(3, native);
    EXPECT_THAT(take(), ElementsAre("show bottom 1", "close bottom", "show native 3"));
    // Form 3 is on top, so closing form 1 sends nothing and leaves its entry in the list.
    stack.CloseBottomBanner(1);
    EXPECT_THAT(stack.ShowBannerFormList, SizeIs(3));
    // Closing 2 sends nothing because form 1 wants the same kind, and the second close of 1 is
    // ignored.
    for (const int form : {3, 2, 1, 1}) stack.CloseBottomBanner(form);
    EXPECT_THAT(take(), ElementsAre("close native", "show bottom 2", "close bottom"));
}

TEST_F(Banners, TheOtherKindStandsInUntilTheWantedOneIsReady) {
    ready = {native};
    open(1, bottom);
    open(2, native);
    stack.CloseBottomBanner(2);
    EXPECT_THAT(take(), ElementsAre("show native 1"));
    EXPECT_EQ(stack.ShowBannerFormList.back().ShowAdsType, native);

    ready = {native, bottom};
    open(2, native);
    stack.CloseBottomBanner(2);
    EXPECT_THAT(take(), ElementsAre("close native", "show bottom 1"));
}

TEST_F(Banners, AFormWithoutBannerAlsoClosesOneThatArrivesLate) {
    open(1, bottom);
    EXPECT_TRUE(stack.DoShowBanner);
    // The banner of form 1 is still under way here: DoShowBanner only drops once its show status
    // arrives.
    stack.NotShowBanner(2);
    report(bottom, CallBackStatus::CALL_AD_SHOW);
    EXPECT_TRUE(stack.BannerIsShowed && !stack.DoShowBanner);
    report(bottom, CallBackStatus::CALL_CLOSE);
    EXPECT_FALSE(stack.BannerIsShowed);
    EXPECT_THAT(take(), ElementsAre("show bottom 1", "close bottom", "close bottom"));

    open(3, native);
    stack.CloseBottomBanner(3);
    // Form 2 wanted no banner, so form 1 gets its own back only when form 2 closes too.
    stack.CloseBottomBanner(2);
    EXPECT_THAT(take(), ElementsAre("show native 3", "close native", "show bottom 1"));
}
