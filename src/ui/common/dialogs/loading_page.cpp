/*
 * Opens the loading picture, whose `start` runs a routine that loads the fight's scene and then
 * lets it take over.
 */
#include "ui/common/dialogs/loading_page.h"

#include "engine/core.h"
#include "ui/common/opening/view_manager.h"

namespace TolvanerUI {

static const engine::Registered<VyrLoadingPage> registered;

void VyrLoadingPage::loadDuel() { ViewManager::OnShow("UI/LoadingPage"); }

void VyrLoadingPage::start() { run(LoadScene()); }

engine::Routine VyrLoadingPage::LoadScene() {
    constexpr float ready = 0.9f;  // where the progress stops while the activation is held
    engine::Scenes& scenes = engine::the<engine::Scenes>();
    scenes.beginLoading("duel");
    // The first wait comes before the first check, so at least one frame passes before the scene
    // may activate.
    do {
        co_await engine::nextFrame();
    } while (scenes.progress() < ready);
    scenes.allowActivation();
}

}  // namespace TolvanerUI
