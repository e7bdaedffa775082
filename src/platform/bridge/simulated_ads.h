// The ads of a platform without a Java side: objects on the screen, reported through the same callbacks as real ones.
#pragma once

#include <map>
#include <string>

#include "engine/core/object.h"
#include "platform/records/ad_records.h"

namespace VyrFramework::Runtime {

class SimulatedAds : public engine::Thing {
public:
    void setUp();
    bool CheckAdByEdit(AdsType type) const;
    void show(AdsType type, const std::string& placeId);
    void CloseAdAdByEdit(AdsType type);

private:
    void ShowAdByUI(VyrAdData data);
    void showVideo(const VyrAdData& data);
    /// None for other kinds, and where banners are not to be seen.
    engine::Object* bannerNode(AdsType type) const;

    engine::Ref<engine::Object> mBottomBannerNode;
    engine::Ref<engine::Object> mTopBannerNode;
    engine::Ref<engine::Object> mVideoNode;
    std::map<AdsType, engine::Pending> mDoAdShowTimers;  // of banners that were asked for before they were ready
    bool mBannersAreReady = false;
    bool CanShowVideoView = false;
};

}  // namespace VyrFramework::Runtime
