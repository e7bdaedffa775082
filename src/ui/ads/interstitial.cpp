/*
 * Puts an interstitial before the next step of the game and reports it to analytics if it was
 * shown. The next step travels as goOn, which runs at once where no ad is wanted and otherwise
 * from the ad's callback.
 */
#include "ui/ads/interstitial.h"

#include "battle/settings/mode_traits.h"
#include "data/player/user_data_manager.h"
#include "platform/ads/ad_config.h"
#include "platform/ads/ad_manager_extend.h"
#include "platform/ads/ad_manager_max.h"
#include "platform/analytics/business_track_event.h"
#include "platform/analytics/stat_util_event.h"

namespace ui {
namespace {

void reportInterstitial(const std::string& place) {
    BusinessTrackEvent::instance().OnEventShowAds();
    StatUtilEvent::OnEventAdInt(place);
}

}  // namespace

void offerInterstitial(const std::string& sceneTag, std::function<std::string()> place, std::function<void()> goOn) {
    if (UserDataManager::GetInstance().banAds.get()) return goOn();
    const auto report = [place = std::move(place), goOn = std::move(goOn)](bool wasShown) {
        // The place is worked out only now, after an ad was shown, and goOn follows the report.
        if (wasShown) reportInterstitial(place());
        goOn();
    };
    Ad::AdManagerMax::getInstance().shownFullScreenVideo(Ad::AdConfig::AD_ID_FULL_SCREEN, report, sceneTag);
}

void showGameEndInterstitial(std::function<void()> goOn) {
    const char* const place = ModeTraits::current().adPlace;
    // A mode without an ad place gets no ad at its end.
    if (!place) return goOn();
    Ad::AdManagerExtend::shownFullScreenVideoWithGameEnd([place, goOn = std::move(goOn)](bool wasShown) {
        if (wasShown) reportInterstitial(place);
        goOn();
    });
}

}  // namespace ui
