// The click bounce with which nearly every button answers: ui::rebound(yesBtn, [this] { Close(); }).
#pragma once

#include "engine/core/object.h"

namespace TolvanerUI::Common::Effect {

/// Bounces for 0.2 s, also in a pause, and then runs the action. The action is dropped if the object is still bouncing
/// from another press, is destroyed meanwhile, or has a `VyrSafeButton` that is locked.
void rebound(engine::Object* transform, std::function<void()> action = {});
void rebound(const engine::Component* button, std::function<void()> action = {});

}  // namespace TolvanerUI::Common::Effect

namespace ui {
using TolvanerUI::Common::Effect::rebound;
}
