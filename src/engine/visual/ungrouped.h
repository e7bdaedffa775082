// Takes all that is seen here and below out of the sort groups above it: what a fighter has thrown still belongs to
// that fighter, but stands in the world by its own `order`.
#pragma once

#include "engine/core/component.h"

namespace engine {

class Ungrouped : public Component {};
BOOST_DESCRIBE_STRUCT(Ungrouped, (), ())

}  // namespace engine
