#include "ui/ads/interstitial.h"

#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "platform/ads/ad_config.h"
#include "platform/ads/ad_manager_extend.h"
#include "platform/ads/ad_manager_max.h"
#include "platform/analytics/business_track_event.h"
#include "platform/analytics/stat_util_event.h"

using Duel::DuelType;

namespace ui {
namespace {

void reportInterstitial(const std::string& place) {
    BusinessTrackEvent::instance().OnEventShowAds();
    StatUtilEvent::OnEventAdInt(place);
}

const char* placeAfter(DuelType type) {
    switch (type) {
        case DuelType::Two: return "pk_over";
        case DuelType::Rank: return "rank_over";
        case DuelType::Level: return "level_over";
        case DuelType::TeamBattle: return "team_over";
        default: return "solo_over";
    }
}

}  // namespace

void offerInterstitial(const std::string& sceneTag, std::function<std::string()> place) {
    if (UserDataManager::GetInstance().banAds.get()) return;
    const auto report = [place = std::move(place)](bool wasShown) {
        if (wasShown) reportInterstitial(place());
    };
    Ad::AdManagerMax::getInstance().shownFullScreenVideo(Ad::AdConfig::AD_ID_FULL_SCREEN, report, sceneTag);
}

void showGameEndInterstitial(std::function<void()> goOn) {
    const DuelType type = GameManager::Instance().duelType;
    if (type == DuelType::NetworkTwo) return goOn();
    Ad::AdManagerExtend::shownFullScreenVideoWithGameEnd([type, goOn = std::move(goOn)](bool wasShown) {
        if (wasShown) reportInterstitial(placeAfter(type));
        goOn();
    });
}

}  // namespace ui
