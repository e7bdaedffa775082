/*
 * Scales the panel from 0.2 to full size and fades the dimmer in, both on real time, so they also
 * run in a pause.
 */
#include "ui/common/widgets/pop_in.h"

#include "engine/core.h"
#include "engine/interface/graphic.h"

using namespace engine;

static const Registered<VyrShowLayerEffect> registered;

void VyrShowLayerEffect::start() {
    constexpr float firstScale = 0.2f, seconds = 0.2f;
    pannel->setScale({firstScale, firstScale});
    play(tween::scale(*pannel, {1, 1}, seconds).eased(Ease::inSine).realTime());
    if (!blackBlock) return;

    blackBlock->setActive(true);
    // `std::exchange` hands the template's alpha to the tween as its goal and leaves 0 as the
    // start: 0.6 fades from 0 to 0.6.
    if (Plain* const dimmer = blackBlock->get<Plain>())
        play(tween::part(*dimmer, &Plain::colour, &Colour::a, std::exchange(dimmer->colour.a, 0), seconds).realTime());
}
