// The platform component's ads: requests, the lock that allows one full-screen ad at a time, and results.
#pragma once

#include <map>

#include "platform/component/platform_link.h"

namespace VyrFramework::Runtime {

class PlatformAds : public virtual PlatformLink {
public:
    /// Seconds after which the next request breaks the lock: a result that never comes must not bar all further ads.
    static constexpr float mUnlockShowTime = 30;

    bool CheckAd(AdsType type, Text placeId) { return Platform().CheckAd(type, placeId); }
    virtual void ShowAd(AdsType type, Text placeId, AdCallBack callBack, int px = 0, int py = 0);
    void CloseAd(AdsType type) { Platform().CloseAd(type); }

    bool CheckConfigAd(const AdParam& param) { return Platform().CheckConfigAd(param); }
    bool CheckConfigAd(AdsType type, Text placeId) { return CheckConfigAd(AdParam::CreateParam(type, placeId)); }
    bool CheckConfigAd(const AdParamStruct& request);
    void LoadConfigAd(AdsType type, int paramIdx);
    /// The callback replaces one that waits for the same placement. A refusal by the lock answers inside the call.
    void ShowConfigAd(const AdParam& param, AdCallBack callBack);
    void ShowConfigAd(const AdParamStruct& request, AdCallBack callBack);
    void ShowConfigAd(AdsType type, Text placeId, AdCallBack callBack, int px = 0, int py = 0, int w = 0, int h = 0);
    void CloseConfigAd(AdsType type, Text placeId) { Platform().CloseConfigAd(AdParam::CreateParam(type, placeId)); }

    /// From the Java side: a VyrAdData.
    void OnVideoAdReward(Text dataStr);

protected:
    virtual bool resultFreesLock(AdsType type) const;

    bool mIsShowingAd = false;

private:
    /// False if the lock refuses the request, which the callback has then been told.
    bool admit(AdsType type, Text placeId, AdCallBack callBack, const char* forcedOpenLine);

    std::map<std::string, AdCallBack> mCallBacks;  // by placement
    std::int64_t mShowAdTime = 0;                  // milliseconds
};

}  // namespace VyrFramework::Runtime
