/*
 * Takes the player home by one of two ways. In the menus the home page is rebuilt at once and the
 * level pass follows the ad; elsewhere a flag is set and the Main scene is loaded. The flag is
 * kept by the engine, not by a scene's object.
 */
#include "lan/screens/way_out.h"

#include "data/player/user_data_manager.h"
#include "lan/screens/openers.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/ads/interstitial.h"
#include "ui/common.h"
#include "ui/home/homecoming.h"
#include "ui/home/openers.h"
#include "ui/toolbar/way_home.h"

namespace lan {
namespace {

struct LevelPassWish {
    bool isMade = false;
};

void afterAd(std::function<void()> goOn) {
    ui::offerInterstitial(
        "int_main_show", [] { return "main_show"; }, std::move(goOn));
}

void ShowLevelPass() {
    // Asked again once the ad is over, as the player may have moved on meanwhile.
    if (way_home::inMenus()) ui::showLevelPassIfDue();
}

void goHome() {
    if (way_home::inMenus()) return ShowLevelPass();
    showLevelPass() = true;
    engine::the<engine::Scenes>().load("Main");
}

/// The room's page goes, with whatever page was opened over it.
void showHome() {
    ui::pageLayer()->destroyChildren();
    UIHandler::ShowHomePageView();
}

}  // namespace

bool& showLevelPass() { return engine::the<LevelPassWish>().isMade; }

void leaveByChoice(bool wasHost) {
    if (way_home::inMenus()) showHome();
    afterAd(goHome);
    StatUtilEvent::OnEventPkClose("pk_wifi_backtomain", wasHost ? 3 : 2);
}

void leaveForLostLine() {
    if (way_home::inMenus()) {
        showHome();
        UIHandler::ShowNetworkLoseTip([] {
            // Without ads the pass is left out too, since it comes only as the ad's sequel.
            if (!UserDataManager::GetInstance().banAds.get()) afterAd(ShowLevelPass);
        });
    } else {
        UIHandler::ShowNetworkLoseTip([] { afterAd(goHome); });
    }
    StatUtilEvent::OnEventPkClose("pk_wifi_backtomain", 1);
}

}  // namespace lan
