// Remembers in which modes the player has fought before, so that the controls are explained only once.
#pragma once

#include <functional>

#include "platform/game/duel_type.h"

namespace Game {

class ControlModeManger {
public:
    static ControlModeManger& mgr();

    /// Closes the control view while that is open; the pause and settings buttons run it.
    std::function<void()> closeViewCallback;

    /// False once for each local mode.
    bool IsShowed(Duel::DuelType type);
    bool IsShowedNotChange(Duel::DuelType type) const;
};

}  // namespace Game
