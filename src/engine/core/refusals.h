// What was asked for and cannot be had, since its file is missing or damaged. The log says it once, these each time.
#pragma once

#include <string>

#include "engine/core/event.h"

namespace engine {

/// `the<Refusals>()`
struct Refusals {
    Event<const std::string&> onTemplate;  // its file, below the assets
};

}  // namespace engine
