/*
 * Listens for its kind of dot, and shows the present state at once without waiting for an event.
 */
#include "ui/common/widgets/red_dot.h"

#include "engine/core.h"

static const engine::Registered<RedDot> registered;

void RedDot::created() {
    RedDotManager& dots = RedDotManager::Instance();
    dots.listeners(kind).add(this, &RedDot::Show);
    Show(dots.GetRedDotState(kind));
}
