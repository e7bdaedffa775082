#include "meta/common/rewarded_video.h"

#include "meta/screens.h"
#include "platform/ads/ad_manager_max.h"

namespace meta {

bool RewardedVideo::Show(Callback onPaid, Callback onMissed, const std::string& scene, const std::string& placement) {
    if (_waiting) return false;
    _waiting = true;
    Ad::AdManagerMax& ads = Ad::AdManagerMax::adMgr();
    ads.onAdRewarded.add(this, [this, onPaid] { Finish(onPaid); });
    ads.onAdRewardFail.add(this, [this, onMissed] { Finish(onMissed); });
    if (ads.showRewardVideo(placement, scene)) return true;
    Screens::Instance().ShowNotice("UI/VideoLoading");
    Finish(onMissed);
    return false;
}

void RewardedVideo::Cancel() {
    _waiting = false;
    Ad::AdManagerMax::adMgr().onAdRewarded.remove(this);
    Ad::AdManagerMax::adMgr().onAdRewardFail.remove(this);
}

void RewardedVideo::Finish(const Callback& outcome) {
    const Callback kept = outcome;  // the listener that holds it is about to go
    Cancel();
    if (kept) kept();
}

}  // namespace meta
