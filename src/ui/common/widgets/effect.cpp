/*
 * Puts the click lock and the caller's action behind the engine's bounce.
 */
#include "ui/common/widgets/effect.h"

#include "engine/interface/bounce.h"
#include "ui/common/widgets/safe_button.h"

namespace TolvanerUI::Common::Effect {

void rebound(engine::Object* transform, std::function<void()> action) {
    if (!transform) return engine::logError("there is no button to bounce");
    engine::bounce(*transform, [lock = engine::Ref(transform->get<VyrSafeButton>()), action = std::move(action)] {
        // The lock is asked when the bounce ends, not at the press, and is renewed before the
        // action runs, so it already holds while the action works.
        if (lock && !lock->canTouch()) return;
        if (lock) lock->touch();
        if (action) action();
    });
}

void rebound(const engine::Component* button, std::function<void()> action) {
    rebound(button ? button->object : nullptr, std::move(action));
}

}  // namespace TolvanerUI::Common::Effect
