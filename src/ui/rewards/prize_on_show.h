// Marks a screen that shows what was just won. Whatever only wants attention waits until it has closed.
#pragma once

#include "engine/core/component.h"

namespace ui {

struct PrizeOnShow : engine::Component {};
BOOST_DESCRIBE_STRUCT(PrizeOnShow, (), ())

}  // namespace ui
