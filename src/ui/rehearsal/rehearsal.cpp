/*
 * Brings the game to a known scene, so that one screen can be shown by itself.
 */
#include "ui/rehearsal/rehearsal.h"

#include "engine/core.h"
#include "ui/common/opening/router.h"

namespace ui {

using engine::Scenes;
using engine::the;

void runStartUp() {
    constexpr double patience = 10;
    engine::Device& device = engine::device();
    // After ten real seconds the loop ends without an error, even if "Start" is still the current
    // scene.
    const double end = device.time(engine::Clock::real) + patience;
    the<Scenes>().loadNow("Start");
    while (the<Scenes>().name() == "Start" && device.time(engine::Clock::real) < end) device.run(engine::stepSeconds);
}

void loadEmptyMenus() {
    the<Scenes>().loadNow("Main");
    // Switched off straight after loading, before the device runs another step.
    if (auto* const router = TolvanerUI::VyrMainRouteCtrl::GetMainRouteCtrl()) router->setOn(false);
}

}  // namespace ui
