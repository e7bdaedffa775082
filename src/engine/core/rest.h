// The moments at which nothing is half done: a frame, a pause or the quitting is over, with all of its hooks.
#pragma once

#include "engine/core/event.h"

namespace engine {

/// `the<Rest>()`
struct Rest {
    Event<> onReached;
};

}  // namespace engine
