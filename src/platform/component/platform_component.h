// This game's platform component: where it differs from the framework's.
#pragma once

#include "platform/component/platform_component_base.h"

namespace Tolvaner {

class PlatformComponent : public VyrFramework::Runtime::PlatformComponentBase {
public:
    using Text = VyrFramework::Runtime::Text;

    /// The placement of the last ShowAd.
    std::string TestPlaceId;
    std::string mDeepLinkString;
    std::string mAttributionString;

    void Receive(std::string_view method, Text text) override;
    /// The older way to ask, which keeps a minute between interstitials where the dictionary store is loaded.
    void ShowAd(AdsType type, Text placeId, VyrFramework::Runtime::AdCallBack callBack, int px = 0,
                int py = 0) override;

    // The game has no banners, and its leaderboards are not those of the phone's side.
    void AdStatusListen(Text /*dataStr*/) override {}
    void SubmitScore(int /*type*/, std::int64_t /*score*/, Text /*leaderBoardId*/) override {}
    void LeaderboardsData(int /*type*/) override {}

    // From the Java side.
    void OnFromDeepLinkConfig(Text data);
    void OnAttributionConfig(Text data);

    bool IsDeepLink() const { return false; }
    bool IsAttributionB() const { return false; }

protected:
    bool resultFreesLock(AdsType /*type*/) const override { return true; }

private:
    bool admitsPaced(AdsType type, Text placeId);
};

}  // namespace Tolvaner
