// The screen that ads open. Filled by ui.
#pragma once

#include "platform/ads/ad_manager_max.h"

namespace platform {

class Screens {
public:
    virtual ~Screens() = default;

    /// Unfilled, there is no screen before the interstitial.
    virtual void showPlayAdsView(const std::string& adID, Ad::InterstitialCallback callback, const std::string& sceneID,
                                 int /*enterType*/, int /*position*/) {
        Ad::AdManagerMax::getInstance().shownFullScreenVideo(adID, std::move(callback), sceneID);
    }
};

}  // namespace platform
