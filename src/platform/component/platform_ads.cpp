/*
 * Sends ad requests to the platform and routes results back to the callers. Both ShowAd and
 * ShowConfigAd pass through admit, which guards the lock on full-screen ads and stores the
 * callback by placement. OnVideoAdReward later frees the lock and runs the stored callback. Checks
 * and loads bypass the lock.
 */
#include "platform/component/platform_ads.h"

#include "framework/log/vyr_debug.h"
#include "framework/util/dates.h"

using enum AdsType;

namespace VyrFramework::Runtime {
namespace {

bool takesLock(AdsType type) {
    return type == AT_Interstitial || type == AT_RewardVideo || type == AT_FullScreenVideo ||
           type == AT_Reward_IntVideo;
}

// What a check carries: no place on the screen and no size.
AdParam checkedPartOf(const AdParamStruct& request) {
    AdParam param = AdParam::CreateParam(request.mType, request.mCpPlaceId);
    param.mValue = request.mValue;
    param.mGameCount = request.mGameCount;
    param.mRoundCount = request.mRoundCount;
    param.mStage = request.mStage;
    return param;
}

}  // namespace

void PlatformAds::ShowAd(AdsType type, Text placeId, AdCallBack callBack, int px, int py) {
    const char* const line =
        "Ad has been locked! More than {0} seconds have passed, forcing unlock! Locked duration: {1}";
    if (admit(type, placeId, std::move(callBack), line)) Platform().ShowAd(type, placeId, px, py);
}

bool PlatformAds::CheckConfigAd(const AdParamStruct& request) { return CheckConfigAd(checkedPartOf(request)); }

void PlatformAds::LoadConfigAd(AdsType type, int paramIdx) {
    AdParam param = AdParam::CreateParam(type);
    param.mParamIdx = paramIdx;
    Platform().LoadConfigAd(param);
}

void PlatformAds::ShowConfigAd(const AdParam& param, AdCallBack callBack) {
    const char* const line =
        "Ad has been locked! More than {0}  seconds have passed, forcing unlock! Locked duration: {1}";
    if (admit(param.mType, param.mCpPlaceId, std::move(callBack), line)) Platform().ShowConfigAd(param);
}

void PlatformAds::ShowConfigAd(const AdParamStruct& request, AdCallBack callBack) {
    AdParam param = checkedPartOf(request);
    param.mPosX = request.mPosX;
    param.mPosY = request.mPosY;
    param.mHeight = request.mHeight;
    param.mWidth = request.mWidth;
    ShowConfigAd(param, std::move(callBack));
}

void PlatformAds::ShowConfigAd(AdsType type, Text placeId, AdCallBack callBack, int px, int py, int w, int h) {
    // Designated initialisers must follow the order of the struct's fields, so the height comes
    // before the width here, unlike in the parameter list.
    const AdParamStruct request{
        .mCpPlaceId = placeId, .mType = type, .mPosX = px, .mPosY = py, .mHeight = h, .mWidth = w};
    ShowConfigAd(request, std::move(callBack));
}

// Types outside takesLock skip the lock but still have their callbacks stored. For the others,
// with a lock taken at 10,000 ms, a request at 35,000 ms is refused after 25 seconds, while one at
// 40,000 ms reaches the limit of 30, is admitted and restarts the clock.
bool PlatformAds::admit(AdsType type, Text placeId, AdCallBack callBack, const char* forcedOpenLine) {
    if (takesLock(type)) {
        const std::int64_t now = VyrTimeUtils::CurrentTimeMillis();
        const float lockedSeconds = float(now - mShowAdTime) / 1000;
        if (mIsShowingAd && lockedSeconds < mUnlockShowTime) {
            VyrDebug::LogD("Ad has been locked! Locked duration: {0}", lockedSeconds);
            // A refused callback is answered here and not stored, so the one waiting for the
            // running ad stays untouched.
            if (callBack) callBack(VyrAdData::Of(type, CallBackStatus::CALL_FALIED, placeId));
            return false;
        }
        if (mIsShowingAd) VyrDebug::LogD(forcedOpenLine, mUnlockShowTime, lockedSeconds);
        mIsShowingAd = true;
        mShowAdTime = now;
    }
    // Without a callback, one already waiting for this placement stays and will get the next
    // result.
    if (callBack) mCallBacks[placeId] = std::move(callBack);
    return true;
}

void PlatformAds::OnVideoAdReward(Text dataStr) {
    const std::optional<VyrAdData> data = VyrModelBase::Create<VyrAdData>(dataStr);
    // A show or a click comes while the ad is still running, so neither frees the lock nor uses up
    // the callback. Any other status does count as the result.
    if (!data || data->mStatus == CallBackStatus::CALL_AD_SHOW || data->mStatus == CallBackStatus::CALL_AD_CLICK)
        return;
    // Freed before the callback runs; otherwise a full-screen ad requested from inside it would be
    // refused.
    if (resultFreesLock(data->mType)) mIsShowingAd = false;
    // Taken out before it runs, so that it can ask for the next ad of the same placement.
    if (const auto waiting = mCallBacks.extract(data->mPlaceId)) waiting.mapped()(*data);
}

// In this class a result for AT_Reward_IntVideo leaves the lock held, until another locking type's
// result or the time limit ends it. A subclass may decide otherwise.
bool PlatformAds::resultFreesLock(AdsType type) const { return takesLock(type) && type != AT_Reward_IntVideo; }

}  // namespace VyrFramework::Runtime
