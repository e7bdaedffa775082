// All of the core, for a .cpp of the game. Headers include only what they need, mostly core/component.h.
#pragma once

#include "engine/core/device.h"
#include "engine/core/routine.h"
#include "engine/core/scenes.h"
#include "engine/core/tween.h"
#include "engine/core/type.h"
