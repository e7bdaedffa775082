/*
 * Averages the frame rate over at least half a second of real time and writes it into a copied
 * view that lives from enabled() to disabled().
 */
#include "framework/components/fps_display.h"

#include "engine/core.h"
#include "engine/interface/label.h"
#include "engine/services/format.h"

namespace {

const engine::Registered<FPSDisplay> registered;

constexpr float averagedSeconds = 0.5f;

}  // namespace

void FPSDisplay::enabled() { view_ = engine::device().copy("UI/FPSDisplay", object); }

void FPSDisplay::disabled() {
    if (view_) view_->destroy();
}

void FPSDisplay::frame() {
    ++frames_;
    seconds_ += engine::device().frameSeconds(engine::Clock::real);
    if (seconds_ < averagedSeconds) return;
    // 30 frames in 0.5 seconds read as "60 FPS".
    view_->find("Rate")->need<engine::Label>().setText(engine::format("{0:F0} FPS", float(frames_) / seconds_));
    frames_ = 0;
    seconds_ = 0;
}
