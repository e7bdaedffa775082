/*
 * Passes interstitial requests on to the ad view of the screens. One call forwards what its caller
 * chose; the other, for the end of a game, takes scene and position from the mode in the saved
 * state, and may answer the callback itself without opening the view.
 */
#include "platform/ads/ad_manager_extend.h"

#include "engine/core/device.h"
#include "platform/game/saved_state.h"
#include "platform/game/screens.h"

namespace Ad::AdManagerExtend {
namespace {

constexpr int firstRoundWithAds = 2;
constexpr int gameEndEnterType = 2;

struct Place {
    const char* scene;
    int position;
};

// A mode without a case, such as Lead, gets an empty scene and position 0; its request still goes
// out.
Place placeAfter(Duel::DuelType type) {
    switch (type) {
        case Duel::DuelType::One: return {"int_1player_over", 1};
        case Duel::DuelType::Two: return {"int_2player_over", 2};
        case Duel::DuelType::Level: return {"int_level_over", 3};
        case Duel::DuelType::Rank: return {"int_rank_over", 4};
        case Duel::DuelType::TeamBattle: return {"int_team_over", 5};
        default: return {"", 0};
    }
}

}  // namespace

void shownFullScreenVideoWithOutTypeTwo(const std::string& adID, InterstitialCallback callback,
                                        const std::string& sceneID, int type, int position) {
    engine::the<platform::Screens>().showPlayAdsView(adID, std::move(callback), sceneID, type, position);
}

void shownFullScreenVideoWithGameEnd(InterstitialCallback callback) {
    const auto& saved = engine::the<platform::SavedState>();
    const platform::CurrentGame game = saved.currentGame();
    // Round 1 is below the limit of 2 and is answered false here; round 2 is the first to reach
    // the ad view.
    if (saved.banAds() || game.round < firstRoundWithAds) {
        if (callback) callback(false);
        return;
    }
    const auto [scene, position] = placeAfter(game.type);
    engine::the<platform::Screens>().showPlayAdsView(AdConfig::AD_ID_FULL_SCREEN, std::move(callback), scene,
                                                     gameEndEnterType, position);
}

}  // namespace Ad::AdManagerExtend
