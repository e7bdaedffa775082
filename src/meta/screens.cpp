/*
 * Gives the managers the one shared Screens object.
 */
#include "meta/screens.h"

#include "engine/core/device.h"

meta::Screens& meta::Screens::Instance() { return engine::the<Screens>(); }
