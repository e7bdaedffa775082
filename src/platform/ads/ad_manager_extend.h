// The interstitial at the end of a game, and the banner call of screens.
#pragma once

#include "platform/ads/ad_manager_max.h"

namespace Ad::AdManagerExtend {

enum class BannerIndex {
    InActive = 0,
    CommentDialog = 1,
    TreasureBox = 2,
    SettingView = 3,
    GamingPause = 4,
    LevelWeaponChoose = 5,
    LevelRevive = 6,
    LevelSuccessResult = 7,
    CommonResult = 8,
    WeaponRecommend = 9,
};

/// The game shows no banner, and the callback is not called.
inline void ShowBanner(const InterstitialCallback& /*callback*/, BannerIndex /*bannerIndex*/, bool /*isShow*/) {}

void shownFullScreenVideoWithOutTypeTwo(const std::string& adID, InterstitialCallback callback,
                                        const std::string& sceneID, int type, int position);

/// Answers false at once after a first round and in the no-ads state.
void shownFullScreenVideoWithGameEnd(InterstitialCallback callback);

}  // namespace Ad::AdManagerExtend
