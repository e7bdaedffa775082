// The short dip with which pressed things answer.
#pragma once

#include "engine/core/object.h"

namespace engine {

/// To 0.95 of the present scale and back, 0.1 s each, also while the game is paused or the object hidden; then
/// "click_up" sounds, and `done` follows. False, and no `done`, while the object is still bouncing.
/// The bounce ends silently with its object.
bool bounce(Object&, std::function<void()> done = {});
bool bouncing(const Object&);
/// Some bounce has its `done` still before it.
bool answerIsDue();

}  // namespace engine
