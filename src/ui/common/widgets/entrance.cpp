/*
 * Slides the contents from an offset back to their home place, on real time.
 */
#include "ui/common/widgets/entrance.h"

#include "engine/core.h"

namespace ui {

static const engine::Registered<Entrance> registered;

void Entrance::created() {
    if (!contents) contents = &object->need<engine::Rect>();
    // Read once, before any slide, so a replay that interrupts another still ends at the true
    // place.
    _home = contents->at.x;
}

void Entrance::Play(float from) {
    constexpr float seconds = 0.25f;
    cancelTweens();
    contents->at.x = _home + from;
    play(engine::tween::part(*contents, &engine::Rect::at, &engine::Vec2::x, _home, seconds)
             .eased(engine::Ease::outCubic)
             .realTime());
}

}  // namespace ui
