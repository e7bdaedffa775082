/*
 * Runs one endless tween, a full turn each round: at speed 12 that takes 360 / 12 = 30 s.
 */
#include "ui/common/widgets/turning.h"

#include "engine/core.h"

using namespace engine;

static const Registered<Turning> registered;

void Turning::start() {
    constexpr float fullTurn = 360;
    play(tween::turnLocal(*object, object->localAngle() - fullTurn, fullTurn / speed)
             .eased(Ease::linear)
             .looped()
             .realTime());
}
