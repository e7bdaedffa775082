// The framework's configuration, also where no entry object has started.
#pragma once

#include "framework/start/game_entry.h"

namespace platform {

/// That of the start scene; in tests and tools that skip that scene, a blank one.
inline VyrConfigComponent& configuration() {
    VyrConfigComponent* const started = VyrGameEntryBase::VyrConfig();
    return started ? *started : engine::the<VyrConfigComponent>();
}

}  // namespace platform
