#include "ui/packs/scroll_tour.h"

#include "engine/core.h"

using namespace engine;

namespace Pack {

static const Registered<ScrollTour> registered;

void ScrollTour::Play() {
    constexpr float delay = 0.8f, seconds = 2;
    object->setActive(true);
    list->setVertical(0);
    play(Tween{.seconds = seconds, .show = [this](float share) { list->setVertical(share); }}
             .eased(Ease::inQuad)
             .delayed(delay)
             .realTime()
             .then([this] { object->setActive(false); }));
}

void ScrollTour::disabled() {
    cancelTweens();
    object->setActive(false);  // also when it is only the board that has closed
}

}  // namespace Pack
