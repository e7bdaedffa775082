/*
 * Shows a countdown, asks for the interstitial when it reaches zero, and passes the result to the
 * caller. The dialog stays open until the answer comes, and is then reported as closed and
 * destroyed.
 */
#include "ui/home/dialogs/play_ads_dialog.h"

#include "platform/ads/ad_manager_max.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"

static const engine::Registered<VyrPlayAdsDialog> registered;

void VyrPlayAdsDialog::OnShow(float time, std::string adID, std::string sceneID, std::function<void(bool)> callback,
                              int type, int pos) {
    _startTime = time;
    _adID = std::move(adID);
    _sceneID = std::move(sceneID);
    _closeCallback = std::move(callback);
    enterType = type;
    position = pos;
    _txtTime->setText(std::to_string(int(time)));
    repeat(1, 1, &VyrPlayAdsDialog::CountDown, engine::Clock::real);
    StatUtilEvent::OnPlayAdsEvent("break_show", type, pos);
}

void VyrPlayAdsDialog::CountDown() {
    // The fraction is cut off for display: 2.5 shows as 2, and the third tick, at -0.5, asks for
    // the video.
    _txtTime->setText(std::to_string(int(--_startTime)));
    if (_startTime > 0) return;
    // Without this the dialog, still open behind the video, would ask again a second later.
    cancel(&VyrPlayAdsDialog::CountDown);
    // The callback is copied and the dialog held by `Ref`, so the caller gets its answer even if
    // the dialog has gone.
    const auto answer = [dialog = engine::Ref(this), callback = _closeCallback](bool isShow) {
        ui::run(callback, isShow);
        if (dialog) dialog->OnClose();
    };
    Ad::AdManagerMax::getInstance().shownFullScreenVideo(_adID, answer, _sceneID);
}

void VyrPlayAdsDialog::OnClose() {
    StatUtilEvent::OnPlayAdsEvent("break_close", enterType, position);
    object->destroy();
}
