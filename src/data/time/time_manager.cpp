/*
 * Reads the local clock and, on `RefeshTime`, writes that time to the preference store through a
 * temporary `Stored`.
 */
#include "data/time/time_manager.h"

#include "data/player/stored.h"
#include "engine/core/device.h"
#include "engine/services/wall_clock.h"

TimeManager& TimeManager::Instance() { return engine::the<TimeManager>(); }

engine::DateTime TimeManager::CurrentTime() const { return engine::the<engine::WallClock>().now(); }

void TimeManager::RefeshTime() { Stored<engine::DateTime>("LASTCACHEDTIME_KEY").set(CurrentTime()); }
