/*
 * Lets one asker at a time wait for the ad manager's answer. Show notes the asker and the time in
 * LastRequest, which all RewardedVideo objects share, and adds two listeners. Whichever fires goes
 * through Finish, which removes both before it runs the callback.
 */
#include "meta/common/rewarded_video.h"

#include "engine/core/device.h"
#include "meta/screens.h"
#include "platform/ads/ad_manager_max.h"
#include "platform/component/platform_ads.h"

namespace meta {
namespace {

struct LastRequest {
    engine::AnyRef asker;
    double time = 0;
};

double now() { return engine::device().time(engine::Clock::real); }

bool isOverdue(const LastRequest& request) {
    return now() - request.time >= VyrFramework::Runtime::PlatformAds::mUnlockShowTime;
}

}  // namespace

RewardedVideo* RewardedVideo::Awaited() {
    // The record outlives the answer, so waiting_ decides whether its asker still counts.
    auto* const asker = static_cast<RewardedVideo*>(engine::the<LastRequest>().asker.thing());
    return asker && asker->waiting_ ? asker : nullptr;
}

bool RewardedVideo::Show(Callback onPaid, Callback onMissed, const std::string& scene, const std::string& placement) {
    LastRequest& last = engine::the<LastRequest>();
    if (Awaited() && isOverdue(last)) Awaited()->Cancel();
    // Comes after the overdue check, so that an asker whose own answer is overdue can start again.
    if (waiting_) return false;

    // The ads would refuse a second video with a failure that the first asker takes for its own.
    if (!Awaited()) {
        last = {engine::AnyRef(this), now()};
        waiting_ = true;
        Ad::AdManagerMax& ads = Ad::AdManagerMax::adMgr();
        ads.onAdRewarded.add(this, [this, onPaid] { Finish(onPaid); });
        ads.onAdRewardFail.add(this, [this, onMissed] { Finish(onMissed); });
        if (ads.showRewardVideo(placement, scene)) return true;
    }
    Screens::Instance().ShowNotice("UI/VideoLoading");
    Finish(onMissed);
    return false;
}

// While waiting_ is set, the last request is this object's own: Show replaces the record only when
// nobody is awaited.
bool RewardedVideo::IsWaiting() const { return waiting_ && !isOverdue(engine::the<LastRequest>()); }

void RewardedVideo::Cancel() {
    waiting_ = false;
    Ad::AdManagerMax::adMgr().onAdRewarded.remove(this);
    Ad::AdManagerMax::adMgr().onAdRewardFail.remove(this);
}

void RewardedVideo::Finish(const Callback& outcome) {
    const Callback kept = outcome;  // the listener that holds it is about to go
    Cancel();
    if (kept) kept();
}

}  // namespace meta
