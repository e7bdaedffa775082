// The openers that have no screen of their own.
#include "ui/common/opening/ui_handler.h"

#include "platform/ads/ad_manager_max.h"
#include "ui/common/opening/screens.h"

namespace UIHandler {

void ShowPlayAdsView(Text adID, std::function<void(bool)> callback, Text sceneID, int, int) {
    Ad::AdManagerMax::getInstance().shownFullScreenVideo(adID, std::move(callback), sceneID);
}

}  // namespace UIHandler
