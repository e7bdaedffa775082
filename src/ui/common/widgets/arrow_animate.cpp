/*
 * Moves the rectangle between its starting height and `distance` above it, turning at both ends.
 */
#include "ui/common/widgets/arrow_animate.h"

#include "engine/core.h"
#include "engine/interface/rect.h"

using engine::Rect;

static const engine::Registered<ArrowAnimate> registered;

void ArrowAnimate::start() { baseY = object->need<Rect>().at.y; }

void ArrowAnimate::frame() {
    currY += speed * engine::device().frameSeconds();
    // The offset is clamped before the turn, so the next step starts from the limit: 20.4 becomes
    // 20, and the speed -20.
    if (currY > distance || currY < 0) {
        currY = std::max(0.f, std::min(currY, distance));
        speed = -speed;
    }
    object->need<Rect>().at.y = baseY + currY;
}
