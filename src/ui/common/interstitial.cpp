/*
 * Requests a full-screen ad unless the player has ads banned, and reports it to two analytics
 * services only if it was shown.
 */
#include "ui/common/interstitial.h"

#include "data/player/user_data_manager.h"
#include "platform/ads/ad_config.h"
#include "platform/ads/ad_manager_max.h"
#include "platform/analytics/business_track_event.h"
#include "platform/analytics/stat_util_event.h"

namespace ui {

void offerInterstitial(const std::string& sceneTag, std::function<std::string()> place) {
    if (UserDataManager::GetInstance().banAds.get()) return;
    // `place` is kept and called only after the ad, so whatever it captures must still be valid
    // then.
    const auto report = [place = std::move(place)](bool wasShown) {
        if (!wasShown) return;
        BusinessTrackEvent::instance().OnEventShowAds();
        StatUtilEvent::OnEventAdInt(place());
    };
    Ad::AdManagerMax::getInstance().shownFullScreenVideo(Ad::AdConfig::AD_ID_FULL_SCREEN, report, sceneTag);
}

}  // namespace ui
