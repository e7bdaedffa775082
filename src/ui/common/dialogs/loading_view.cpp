/*
 * Opens a spinner, turns it each frame and closes it when its time has run out.
 */
#include "ui/common/dialogs/loading_view.h"

#include "ui/common.h"

static const engine::Registered<VyrCommonLoadingView> registered;

VyrCommonLoadingView* UIHandler::ShowCommonLoadingView(float autoCloseTime) {
    const auto view = ui::openDialog<VyrCommonLoadingView>("UI/Common/CommonLoadingView");
    view->OnShow(autoCloseTime);
    return view;
}

void VyrCommonLoadingView::OnShow(float autoCloseTime) {
    // The largest float serves as never: subtracting a frame's seconds from it leaves it
    // unchanged.
    _autoCloseTime = autoCloseTime < 0 ? std::numeric_limits<float>::max() : autoCloseTime;
}

void VyrCommonLoadingView::frame() {
    const float seconds = engine::device().frameSeconds();
    _rectTransLoading->setLocalAngle(_rectTransLoading->localAngle() + seconds * float(_autoRotateSpeed));
    _autoCloseTime -= seconds;
    // Exactly zero doesn't close it yet; the next frame that takes time does.
    if (_autoCloseTime < 0) OnHide();
}
