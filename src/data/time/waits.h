// What waits for a time of the wall clock: the next day, a cool-down, a boost's last minute.
#pragma once

#include <functional>

#include "data/player/stored.h"
#include "engine/services/date_time.h"

namespace waits {

/// When it began, by what was stored. A beginning that lies ahead was stored while the clock was ahead, and nobody
/// should wait until that date returns: so the wait begins now, and `store` keeps that, or it would begin with every
/// look.
engine::DateTime begin(engine::DateTime stored, engine::DateTime now,
                       const std::function<void(engine::DateTime)>& store);
/// By the local clock.
engine::DateTime begin(Stored<engine::DateTime>& stored);
/// Whether another local day has come since; then this one is stored.
bool isOverMidnight(Stored<engine::DateTime>& stored);

}  // namespace waits
