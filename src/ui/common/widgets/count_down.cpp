/*
 * Counts towards a fixed end on the wall clock, so slow frames cause no drift; the frame timer
 * only decides when to redraw.
 */
#include "ui/common/widgets/count_down.h"

#include "engine/core.h"
#include "engine/services/format.h"
#include "engine/services/wall_clock.h"
#include "ui/common/opening/screens.h"

using namespace engine;

static const Registered<VyrCountDownUI> registered;

void VyrCountDownUI::SetTime(std::int64_t ticks, std::function<void()> overCallback) {
    _endTime = the<WallClock>().utcNow() + TimeSpan{ticks};
    _overCallback = std::move(overCallback);
    _frameTime = 0;
    // With zero or negative `ticks` the callback already runs inside this call.
    Show({ticks});
}

void VyrCountDownUI::frame() {
    if (_isTimeOver) return;
    _frameTime += device().frameSeconds();
    if (_frameTime < 1) return;
    // Keeps the remainder: 1.3 s leaves 0.3.
    _frameTime = std::fmod(_frameTime, 1.f);
    Show(_endTime - the<WallClock>().utcNow());
}

void VyrCountDownUI::Show(TimeSpan left) {
    _isTimeOver = left.ticks <= 0;
    if (_isTimeOver) left = {};
    _txtTime->setText(format("{0:00}:{1:00}:{2:00}", left.hours(), left.minutes(), left.seconds()));
    // Comes last, so that the callback may start a new countdown with `SetTime`.
    if (_isTimeOver) ui::run(_overCallback);
}
