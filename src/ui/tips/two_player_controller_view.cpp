/*
 * Stops time when the page starts; its button lets time run again, closes the page and passes 0 to
 * the callback, as there is nothing to choose.
 */
#include "ui/tips/two_player_controller_view.h"

#include "ui/common.h"
#include "ui/tips/openers.h"

static const engine::Registered<VyrTwoPlayerControllerView> registered;

void UIHandler::ShowTwoPlayerControllerView(IntCallback callback) {
    ui::openPage<VyrTwoPlayerControllerView>("UI/TwoPlayerControllerView")->closeCallback = std::move(callback);
}

void VyrTwoPlayerControllerView::start() { engine::device().timeScale = 0; }

void VyrTwoPlayerControllerView::OnButtonClick() {
    engine::device().timeScale = 1;
    object->destroy();
    ui::run(closeCallback, 0);
}
