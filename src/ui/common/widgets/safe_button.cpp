/*
 * Locks the button at a touch and unlocks it by a real-time timer, which a new touch restarts.
 */
#include "ui/common/widgets/safe_button.h"

#include "engine/core.h"

static const engine::Registered<VyrSafeButton> registered;

void VyrSafeButton::touch() {
    constexpr float lockSeconds = 0.5f;
    isTouching = true;
    cancel(&VyrSafeButton::Unlock);
    after(lockSeconds, &VyrSafeButton::Unlock, engine::Clock::real);
}
