/*
 * Registers the marker component with the engine; it adds no behaviour.
 */
#include "ui/rewards/prize_on_show.h"

#include "engine/core.h"

static const engine::Registered<ui::PrizeOnShow> registered;
