/*
 * Counts a shield down in steps. Each showing sets the count, colour and clip anew; `step` starts
 * the vanishing shortly before the end and hides the object at 0, ready to be shown again.
 */
#include "battle/fighter/steering/shield_bubble.h"

#include "battle/fighter/look/fighter_look.h"
#include "engine/core.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_source.h"
#include "engine/visual/clips.h"
#include "engine/visual/sprite.h"

using namespace engine;

namespace {

const Registered<ShieldBubble> registered;

constexpr int vanishingSteps = 5;

}  // namespace

void ShieldBubble::struck() {
    // A blow during the last steps must not replace the "off" clip.
    if (stepsLeft_ > vanishingSteps) object->need<Clips>().play("struck");
}

void ShieldBubble::enabled() {
    // Rounded, as a quotient just below a whole number would otherwise lose a step.
    stepsLeft_ = int(std::lround(seconds / stepSeconds));
    bubble->colour = object->above<FighterLook>()->colour();
    object->need<Clips>().play("up");
}

void ShieldBubble::step() {
    if (--stepsLeft_ == vanishingSteps) {
        object->need<Clips>().play("off");
        the<Sound>().play("shield_break", {.side = sideOnScreen(object->position())});
    }
    if (stepsLeft_ <= 0) object->setActive(false);
}

void ShieldBubble::frame() {
    bubble->object->setAngle(0);  // its light comes from above, however the fighter lies
}
